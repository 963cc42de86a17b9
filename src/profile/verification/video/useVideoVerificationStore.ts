/*
 * Keeps the customer's free video-call slots and the booked meeting, and derives from them the
 * values that screens show. Two loaders hold the raw answers, and the computed fields follow
 * whichever answer came last. Booking goes through `saveScheduleMeeting`, which reloads the
 * meeting as its check and then writes the new status into the customer store. The hint for the
 * profile depends on that customer status and a site flag, not on the loaded meeting.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { VideoVerificationStatus } from '@/api/enums/verification'
import type { MeetingSlot } from '@/api/types/customer/verification'
import { DateTime } from '@/kernel/time/DateTime'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import { IDLE_VIDEO_STATUSES } from '@/profile/verification/useVerification'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { mapTimesArrayByDay, toClockTime } from './meetingDays'
import { fetchAvailableMeetingSlots, fetchUpcomingMeeting, refuseMeeting, scheduleMeeting } from './meetingRequests'

/**
 * The limit is inclusive, and a start already past counts too: ten minutes after it the difference
 * is negative, so the flag stays true while the meeting is loaded.
 */
const SOON = 30 * MINUTE_MS

/** The verification by a video call: the free times and the booked one. Failures are the screens' to show. */
export const useVideoVerificationStore = defineStore('video-verification', () => {
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const unlessLoggedOut = useUnlessLoggedOut()

  const slots = useCustomerLoad(fetchAvailableMeetingSlots, { rejects: true })
  const upcoming = useCustomerLoad(fetchUpcomingMeeting, { rejects: true })
  const isMeetingJustScheduled = ref(false)

  const meeting = computed(() => upcoming.data.value?.meetingSlot ?? undefined)
  const isTimeChangeAvailable = computed(() => upcoming.data.value?.isTimeChangeAvailable ?? undefined)
  /** Worked out when the meeting is loaded: a screen that needs a fresh value loads it again. */
  const ofMeeting = <Value>(read: (slot: MeetingSlot) => Value, otherwise: Value) =>
    computed(() => (meeting.value ? read(meeting.value) : otherwise))

  async function saveScheduleMeeting(meetingSlotId: number) {
    // The currently loaded meeting, if there is one, is sent as the slot being replaced. The check
    // yields true when the reloaded meeting has the requested id and otherwise undefined, never
    // false.
    const booking = sendAndCheck(
      () => scheduleMeeting({ meetingSlotId, rescheduledMeetingSlotId: meeting.value?.id }),
      async () => (await upcoming.refresh())?.meetingSlot?.id === meetingSlotId || undefined,
    )
    const answer = await unlessLoggedOut(booking)
    // Without a status in the answer, neither the customer's data nor the just-scheduled flag
    // changes.
    if (!answer?.status) return
    customer.updateLocalCustomerData({ videoVerificationStatus: answer.status })
    isMeetingJustScheduled.value = true
  }

  // The flag is a plain ref outside both loaders, so it needs its own reset for the next customer.
  onLogout(() => (isMeetingJustScheduled.value = false))

  return {
    availableSlots: computed(() => mapTimesArrayByDay(slots.data.value)),
    getUpcomingMeeting: meeting,
    isTimeChangeAvailable,
    isMeetingJustScheduled,
    getUpcomingMeetingTime: ofMeeting(({ startTime }) => toClockTime(startTime), ''),
    getUpcomingMeetingDate: ofMeeting(
      ({ startTime }) => DateTime.formatTimeStamp(startTime, TimeFormats.dayMonthYear),
      '',
    ),
    getUpcomingMeetingRoomUrl: computed(() => meeting.value?.roomUrl ?? undefined),
    isTimeToMeetingLessThirtyMinutes: ofMeeting(({ startTime }) => startTime - ServerDate.now() <= SOON, false),
    isMeetingTimeStillAvailable: ofMeeting(({ endTime }) => endTime > ServerDate.now(), false),
    isShowHintVideoVerificationProfile: computed(() => {
      const status = customer.videoVerificationStatus
      // A missing status counts as not open, so the hint stays hidden until one is known.
      const isOpen = Boolean(status) && status !== VideoVerificationStatus.PASSED
      return Boolean(siteConfig.isVideoVerificationFeatureEnabled) && isOpen && !IDLE_VIDEO_STATUSES.includes(status)
    }),
    // The argument comes from the loaded meeting and is false before that, so load the meeting
    // first when a change of time matters.
    syncSlots: () => slots.refresh(Boolean(isTimeChangeAvailable.value)),
    syncUpcomingMeeting: upcoming.refresh,
    saveScheduleMeeting,
    refuseMeeting,
  }
})
