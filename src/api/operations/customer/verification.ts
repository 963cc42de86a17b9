import { defineMutation, defineQuery, type EmptyInput, type NoInput } from '@/api/documents/defineOperation'
import { verificationTokenFields } from '@/api/fragments/verification'
import type { Acknowledgement, Sparse } from '@/api/types/common'
import type {
  MeetingSlot,
  ScheduleMeetingInput,
  ScheduleMeetingResult,
  UpcomingMeetingResult,
  VerificationReason,
  VerificationToken,
  VerifyData,
} from '@/api/types/customer/verification'

/** The formats, sizes and reasons allowed for uploaded documents. */
export const getCustomerVerifyData = defineQuery<NoInput, Sparse<{ verifyData: VerifyData }>>({
  name: 'getCustomerVerifyData',
  path: 'customer.getDocVerifyData',
  select: `
    verifyData { supportedFormats maxExtensionSize maxFilesNumber documentReasons { id localizedName } }
  `,
})

/** The reasons for which a customer may ask to be verified. */
export const getVerificationReasons = defineQuery<EmptyInput, Sparse<{ reasons: VerificationReason[] }>>({
  name: 'getVerificationReasons',
  path: 'verification.getReasons',
  input: 'EmptyQueryRequest!',
  select: 'reasons { id localizedName }',
})

/** A token for the outside verification service; empty when none is issued. */
export const getVerificationToken = defineQuery<unknown, unknown>({
  name: 'getVerificationToken',
  path: 'verification.getTokenV2',
  input: 'GetTokenRequest!',
  select: '... on VerificationGetTokenResponse { ...VerificationTokenFields }',
  fragments: [verificationTokenFields],
})

/** A fresh token for a verification under way; empty when none is issued. */
export const getVerificationRefreshToken = defineQuery<NoInput, unknown>({
  name: 'getVerificationRefreshToken',
  path: 'verification.getRefreshToken',
  select: '... on VerificationGetTokenResponse { ...VerificationTokenFields }',
  fragments: [verificationTokenFields],
})

/** Starts a verification at the customer's own wish. */
export const makeCustomerVerification = defineMutation<{ reasonId: string }, VerificationToken>({
  name: 'makeCustomerVerification',
  path: 'verification.makeCustomerVerification',
  input: 'CustVerifFromCustomerRequest!',
  select: '... on VerificationGetTokenResponse { ...VerificationTokenFields }',
  fragments: [verificationTokenFields],
  sendOnce: false,
})

/** Starts the verification step of the fast track to VIP. */
export const makeVipFastTrackVerification = defineMutation<EmptyInput, VerificationToken>({
  name: 'makeVipFastTrackVerification',
  path: 'verification.makeVipFastTrackVerification',
  input: 'EmptyMutationRequest!',
  select: '... on VerificationGetTokenResponse { ...VerificationTokenFields }',
  fragments: [verificationTokenFields],
  sendOnce: false,
})

/** The free times for a video verification. */
export const getAvailableMeetingSlots = defineQuery<
  { toChangeTime: boolean },
  Sparse<{ availableMeetingSlots: MeetingSlot[] }>
>({
  name: 'getAvailableMeetingSlots',
  path: 'verification.getAvailableMeetingSlots',
  input: 'AvailableMeetingSlotsRequest',
  select: 'availableMeetingSlots { id endTime startTime roomUrl }',
})

/** The booked video verification, and whether it can be moved. */
export const getUpcomingMeeting = defineQuery<NoInput, UpcomingMeetingResult>({
  name: 'getUpcomingMeeting',
  path: 'verification.getUpcomingMeeting',
  select: 'meetingSlot { id startTime endTime roomUrl } isTimeChangeAvailable',
})

/** Books a video verification, or moves the booked one. */
export const doScheduleMeeting = defineMutation<ScheduleMeetingInput, ScheduleMeetingResult>({
  name: 'doScheduleMeeting',
  path: 'verification.scheduleMeeting',
  input: 'ScheduleMeetingRequest!',
  select: 'roomUrl status',
  sendOnce: true,
})

/** Declines the video verification. */
export const doRefuseMeeting = defineMutation<EmptyInput, Acknowledgement>({
  name: 'doRefuseMeeting',
  path: 'verification.refuse',
  input: 'EmptyMutationRequest!',
  select: 'result',
  sendOnce: true,
})
