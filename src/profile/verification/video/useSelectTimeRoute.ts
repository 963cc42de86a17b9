/*
 * Lets the customer pick a day and a slot and books it. A load fills the store's slots, from which
 * the days, the day shown, its slots and the chosen slot are computed in a chain. `confirm` books
 * that slot and leaves, or reloads the times and shows the failure.
 */
import { computed, ref } from 'vue'
import { useLoad } from '@/kernel/load/useLoad'
import { showFailure } from '@/profile/showFailure'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { waitForPageChange } from '@/routing/waitForPageChange'
import { useI18n } from '@/stores/i18n/useI18n'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { nameDayWithDate } from './meetingDays'
import { useVideoVerificationStore } from './useVideoVerificationStore'

export function useSelectTimeRoute() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const video = useVideoVerificationStore()

  // Which slots are offered depends on whether a booked call is being moved.
  const times = useLoad(() => video.syncUpcomingMeeting().then(video.syncSlots))
  const chosenDay = ref<string>()
  const chosenSlotId = ref<number>()
  const isSaving = ref(false)

  const days = computed(() => Object.keys(video.availableSlots).map((id) => ({ id, label: nameDayWithDate(id, $t) })))
  // Falls back to the first day while none is chosen or when a reload has removed the chosen one;
  // undefined if no day is offered.
  const day = computed(() => (days.value.find(({ id }) => id === chosenDay.value) ?? days.value[0])?.id)
  const slots = computed(() => video.availableSlots[day.value ?? ''] ?? [])
  // The id counts only within the day shown, so `confirm` does nothing for a slot of another day.
  const slot = computed(() => slots.value.find(({ id }) => id === chosenSlotId.value))

  function leave() {
    // The customer may have left while the booking was in flight, and must not be moved off
    // another page.
    if (router.getName() !== RouteName.CUSTOMER_VERIFICATION_SELECT_TIME) return
    if (routerStore.isBackButtonInTopBar) router.back()
    else void router.replace({ name: RouteName.CUSTOMER_VERIFICATION })
  }

  async function confirm() {
    const id = slot.value?.id
    if (id === undefined || isSaving.value) return
    isSaving.value = true
    try {
      await video.saveScheduleMeeting(id).finally(waitForPageChange)
      leave()
    } catch (error) {
      // The slot may have been taken meanwhile.
      await times.refresh()
      showFailure(error)
    } finally {
      isSaving.value = false
    }
  }

  void times.load()

  return {
    status: times.status,
    retry: times.retry,
    days,
    day,
    chosenDay,
    slots,
    slot,
    chosenSlotId,
    isSaving,
    confirm,
  }
}
