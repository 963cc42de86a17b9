import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getFastTrackJwt } from '@/api/operations/notifications/messages'
import { isNumberFinite, isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { DAY_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { Timer } from '@/kernel/time/Timer'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { configureRewardsWidget, setRewardsWidgetSid } from './rewardsWidget'

/** Without it, a token that has expired already would be asked for in a loop. */
const SHORTEST_WAIT = 5000

async function fetchToken(): Promise<string> {
  const answer = await getFastTrackJwt(useGraphqlClient(), { options: {} }, { silent: true })
  return readRecord(answer, { token: isString }).token
}

/** In milliseconds; 0 when it cannot be read. */
function readExpiry(token = ''): number {
  try {
    const { exp } = JSON.parse(atob((token.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/')))
    return isNumberFinite(exp) ? exp * 1000 : 0
  } catch {
    return 0
  }
}

/** The settings of the outside rewards widget, and the customer's token for it. */
export const useFastTrackRewardsStore = defineStore('fast-track-rewards', () => {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const token = useCustomerLoad(fetchToken)
  /** The header's button and the game's may overlap during a page change. */
  const buttonCount = ref(0)

  const settings = computed(() => {
    const { rewardsEnabled, brandName, baseUrl, scriptUrl } = siteConfig.fastTrackBlock ?? {}
    return rewardsEnabled && brandName && baseUrl && scriptUrl ? { brandName, baseUrl, scriptUrl } : undefined
  })
  const isWanted = computed(() => isLoggedIn.value && settings.value !== undefined)

  watch(
    isWanted,
    () => {
      if (!isWanted.value || !settings.value) return token.reset()
      configureRewardsWidget(settings.value)
      void token.load()
    },
    { immediate: true },
  )
  watch(token.data, setRewardsWidgetSid, { flush: 'sync' })
  watch(
    () => isWanted.value && buttonCount.value > 0 && !token.isPending.value,
    (isDue, _, onCleanup) => {
      if (!isDue) return
      // A timer overflows after some weeks, and then fires at once.
      const timeLeft = Math.min(readExpiry(token.data.value) - ServerDate.now(), DAY_MS)
      const timer = Timer.setTimeout(() => void token.refresh(), Math.max(timeLeft, SHORTEST_WAIT))
      onCleanup(() => Timer.clearTimeout(timer))
    },
    { flush: 'sync' },
  )

  return {
    currentSid: token.data,
    scriptUrl: computed(() => settings.value?.scriptUrl),
    startSidUpdate: () => void (buttonCount.value += 1),
    stopSidUpdate: () => void (buttonCount.value = Math.max(0, buttonCount.value - 1)),
  }
})
