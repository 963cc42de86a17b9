/*
 * Loads the cashback when the page mounts and switches it on once its round runs: by a timer if
 * the start lies ahead, at once if the start has passed but the end has not. Unmounting drops a
 * pending load as well as the timer.
 */
import { useCashbackStore } from '@/bonuses/cashback/useCashbackStore'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { computed, onBeforeUnmount, onMounted } from 'vue'
import { Timer } from '@/kernel/time/Timer'

/** A timer cannot wait longer; beyond this it would fire at once. */
const LONGEST_DELAY_MS = 2 ** 31 - 1

/** Switches the cashback on when its round begins. */
export function useCasinoGameCashback() {
  const cashback = useCashbackStore()
  const siteConfig = useSiteConfigStore()
  const latest = createLatestGuard()
  let timer: number | undefined

  onMounted(async () => {
    if (!siteConfig.isTovuBonusCashbackWidgetEnabled) return
    const [now, isCurrent] = [ServerDate.now(), latest.start()]
    await cashback.getCashback()
    // The page may have gone during the load; a timer set now would be out of reach of the unmount
    // hook, which has already run.
    if (!isCurrent()) return
    const delay = cashback.timestampStartDate - now
    if (delay > 0) timer = Timer.setTimeout(() => cashback.setCashbackActive(true), Math.min(delay, LONGEST_DELAY_MS))
    else if (now < cashback.timestampEndDate) cashback.setCashbackActive(true)
  })

  onBeforeUnmount(() => {
    latest.cancel()
    Timer.clearTimeout(timer)
  })

  return { isCashbackDisplay: computed(() => cashback.isCashbackDisplay) }
}
