/*
 * Loads the booked call during setup and again every minute, and combines it with the notice for
 * the customer's video status. A refusal is confirmed first, then sent, and then both the customer
 * and the meeting are loaded anew, so that the page shows what the server holds.
 */
import { computed, onBeforeUnmount } from 'vue'
import { repeatLoad } from '@/kernel/load/repeatLoad'
import { useLoad } from '@/kernel/load/useLoad'
import { MINUTE_MS } from '@/kernel/time/durations'
import { Timer } from '@/kernel/time/Timer'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { askToConfirm } from '@/stores/dialogs/askDialog'
import { ModalWidth } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import { useUserStore } from '@/stores/user/useUserStore'
import { useVideoVerificationStore } from './useVideoVerificationStore'
import { getVideoNotice } from './videoNotices'

export function useVideoVerification() {
  const { $t } = useI18n()
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const video = useVideoVerificationStore()

  const meeting = useLoad(() => video.syncUpcomingMeeting())
  const notice = computed(() => getVideoNotice(customer.videoVerificationStatus))

  const { press: refuse, isPending: isRefusing } = usePress(video.refuseMeeting, {
    // Also after a failure: the server may have taken the refusal although its answer was lost.
    onSettled: () => Promise.all([user.loadCustomerData(true), meeting.refresh()]),
  })

  // Without a yes nothing is sent or reloaded.
  async function confirmRefusal() {
    const isMeant = await askToConfirm({
      title: $t('TOVU_VIDEO_VERIFY_REFUSE_TITLE'),
      confirmMessage: $t('TOVU_VIDEO_VERIFY_REFUSE_TEXT'),
      width: ModalWidth.SMALL,
      buttons: [{ label: $t('TOVU_VIDEO_VERIFY_REFUSE') }],
    })
    if (isMeant) await refuse()
  }

  void meeting.load()
  // Only a fresh load tells that the call has come near.
  const timer = Timer.setInterval(() => void repeatLoad(meeting), MINUTE_MS)
  // Without this the interval would go on loading the meeting after the page is gone.
  onBeforeUnmount(() => Timer.clearInterval(timer))

  // `isBooked` needs an open notice as well as a meeting whose time is still available, so a
  // meeting left in the store does not show under a status that has no open notice.
  return {
    status: meeting.status,
    retry: meeting.retry,
    notice,
    isBooked: computed(() => Boolean(notice.value.isOpen) && video.isMeetingTimeStillAvailable),
    isRefusing,
    confirmRefusal,
  }
}
