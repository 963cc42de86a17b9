import { useIntervalFn } from '@vueuse/core'
import { storeToRefs } from 'pinia'
import { computed, onMounted, ref, watch } from 'vue'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useFrontNotificationsStore } from './useFrontNotificationsStore'

/** The notices of a bonus that is about to go. While the caller is mounted, each is dropped when it runs out. */
export function useFomoBonusNotification() {
  const front = useFrontNotificationsStore()
  const { fomoBonusNotifications } = storeToRefs(front)
  const hasEnd = computed(() => fomoBonusNotifications.value.some(({ availableBefore }) => availableBefore))
  /** The server's time at the countdown's last tick. */
  const now = ref(ServerDate.now())

  function tick() {
    now.value = ServerDate.now()
    const ended = fomoBonusNotifications.value.filter(({ availableBefore: end }) => end && end <= now.value)
    if (ended.length > 0) void front.dismiss(ended)
  }
  const countdown = useIntervalFn(tick, SECOND_MS, { immediate: false, immediateCallback: true })

  async function checkAndHideNotification(bonusId: string | number | null | undefined): Promise<void> {
    const firstId = fomoBonusNotifications.value[0]?.bonusId
    if (firstId != null && String(firstId) === String(bonusId)) await front.dismiss(fomoBonusNotifications.value)
  }

  onMounted(() => {
    watch(hasEnd, (isCounting) => (isCounting ? countdown.resume() : countdown.pause()), { immediate: true })
    if (fomoBonusNotifications.value[0]?.availableBefore) {
      useSiteConfigStore().updateSiteConfigSettings({ silent: true }).catch(reportQuietly)
    }
  })

  return { fomoBonusNotifications, now, checkAndHideNotification }
}
