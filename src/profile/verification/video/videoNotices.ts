/*
 * Maps a video verification status to the icon, tone and translation keys of the notice to show.
 * Three base notices are shared or spread into variants, so an edit to one reaches the statuses
 * built on it. `getVideoNotice` is the way in, and it falls back to the invitation.
 */
import { VideoVerificationStatus } from '@/api/enums/verification'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

export interface VideoNotice {
  icon: IconName
  tone: 'quiet' | 'success' | 'warning' | 'danger'
  /** Translation keys. */
  heading: string
  text: string
  /** The customer may still book a call, or refuse it. */
  isOpen?: boolean
  /** Only support can help from here. */
  needsSupport?: boolean
}

const INVITED: VideoNotice = {
  icon: CommonIconName.VIDEO_CALL,
  tone: 'warning',
  heading: 'TOVU_VIDEO_VERIFY_INVITED_TITLE',
  text: 'TOVU_VIDEO_VERIFY_INVITED_TEXT',
  isOpen: true,
}

/**
 * Tone and `isOpen` come from the invitation, so a customer who missed a call may still book
 * another.
 */
const MISSED: VideoNotice = {
  ...INVITED,
  icon: CommonIconName.VIDEO_CAMERA_OFF,
  heading: 'TOVU_VIDEO_VERIFY_MISSED_TITLE',
  text: 'TOVU_VIDEO_VERIFY_MISSED_TEXT',
}

const CLOSED: VideoNotice = {
  icon: CommonIconName.VIDEO_CAMERA_OFF,
  tone: 'quiet',
  heading: 'TOVU_VIDEO_VERIFY_CLOSED_TITLE',
  text: 'TOVU_VIDEO_VERIFY_CLOSED_TEXT',
  needsSupport: true,
}

/**
 * Partial on purpose of the lookup: a status without an entry compiles and gets the invitation, so
 * a new status that needs other words must be added here.
 */
const NOTICES: Partial<Record<VideoVerificationStatus, VideoNotice>> = {
  // Shown only when the booked time has passed.
  [VideoVerificationStatus.SCHEDULED]: MISSED,
  [VideoVerificationStatus.MISSED]: MISSED,
  [VideoVerificationStatus.NO_ANSWER]: MISSED,
  [VideoVerificationStatus.REFUSED]: CLOSED,
  [VideoVerificationStatus.ACCEPT_REFUSAL]: CLOSED,
  [VideoVerificationStatus.ACCEPT_IGNORE]: CLOSED,
  [VideoVerificationStatus.NOT_PASSED]: { ...CLOSED, tone: 'danger', heading: 'TOVU_VIDEO_VERIFY_NOT_PASSED_TITLE' },
  [VideoVerificationStatus.ON_REVIEW]: {
    icon: CommonIconName.HOURGLASS,
    tone: 'warning',
    heading: 'TOVU_VIDEO_VERIFY_ON_REVIEW_TITLE',
    text: 'TOVU_VERIFY_IN_PROCESS_TEXT',
  },
  [VideoVerificationStatus.PASSED]: {
    icon: CommonIconName.VERIFICATION,
    tone: 'success',
    heading: 'TOVU_VERIFY_SUCCESS_TITLE',
    text: 'TOVU_VERIFY_SUCCESS_TEXT',
  },
}

export function getVideoNotice(status: VideoVerificationStatus | null): VideoNotice {
  // A null status and an unlisted one both end in `??` and give the invitation.
  return (status && NOTICES[status]) ?? INVITED
}
