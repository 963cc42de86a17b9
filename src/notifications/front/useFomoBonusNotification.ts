/*
 * Joins the bonus notices of the notifications store with a server clock, and turns the passing of
 * time into calls of `dismiss`. The store owns the list, so a dismissal shows here through
 * `fomoBonusNotifications`.
 */
import { storeToRefs } from 'pinia'
import { computed, onMounted, watch } from 'vue'
import { useServerClock } from '@/kernel/countdown/useServerClock'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useFrontNotificationsStore } from './useFrontNotificationsStore'

/** The notices of a bonus that is about to go. While the caller is mounted, each is dropped when it runs out. */
export function useFomoBonusNotification() {
  const front = useFrontNotificationsStore()
  const { fomoBonusNotifications } = storeToRefs(front)
  const hasEnd = computed(() => fomoBonusNotifications.value.some(({ availableBefore }) => availableBefore))
  const now = useServerClock(() => hasEnd.value)

  async function checkAndHideNotification(bonusId: string | number | null | undefined): Promise<void> {
    // Only the newest notice is compared, and as text, so 7 matches "7"; a missing id matches
    // nothing. A match dismisses all the bonus notices, not just that one.
    const firstId = fomoBonusNotifications.value[0]?.bonusId
    if (firstId != null && String(firstId) === String(bonusId)) await front.dismiss(fomoBonusNotifications.value)
  }

  onMounted(() => {
    watch(
      [now, hasEnd],
      ([time]) => {
        // A notice without an end stays. One that ends at 1000 is dropped as soon as the clock
        // shows 1000.
        const ended = fomoBonusNotifications.value.filter(({ availableBefore: end }) => end && end <= time)
        if (ended.length > 0) void front.dismiss(ended)
      },
      { immediate: true },
    )
    if (fomoBonusNotifications.value[0]?.availableBefore) {
      useSiteConfigStore().updateSiteConfigSettings({ silent: true }).catch(reportQuietly)
    }
  })

  return { fomoBonusNotifications, now, checkAndHideNotification }
}
