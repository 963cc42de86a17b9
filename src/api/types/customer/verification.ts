import type { VideoVerificationStatus } from '@/api/enums/verification'
import type { Sparse } from '@/api/types/common'

export type VerificationReason = Sparse<{ id: string; localizedName: string }>

export type VerifyData = Sparse<{
  /** File extensions, without the dot. */
  supportedFormats: string[]
  /** Shaped like a JSON object from extension to megabytes; "*" stands for the others. */
  maxExtensionSize: string
  maxFilesNumber: number
  documentReasons: VerificationReason[]
}>

/** What the outside verification service is started with. */
export type VerificationToken = Sparse<{ token: string; purseMask: string }>

export interface MeetingSlot {
  id: number
  startTime: number
  endTime: number
  roomUrl?: string | null
}

export type UpcomingMeetingResult = Sparse<{ meetingSlot: MeetingSlot; isTimeChangeAvailable: boolean }>

export interface ScheduleMeetingInput {
  meetingSlotId: number
  /** The booked slot that the new one replaces. */
  rescheduledMeetingSlotId?: number
}

export type ScheduleMeetingResult = Sparse<{ roomUrl: string; status: VideoVerificationStatus }>

export interface UploadResponse {
  /** "OK" for a stored file. */
  result: string
  uploadResult?: string | null
  errorStatus?: string | null
  msg?: string | null
}
