import { computed, onBeforeMount } from 'vue'
import type { PromoJackpot } from '@/api/types/casino/jackpots'
import { EgsJackpotsSyncStateTimerName } from '@/casino/lobby/data/timerNames'
import { JackpotAnimatedAmountKind } from '@/casino/lobby/jackpots/jackpotDigits'
import { getCurrencySymbol } from '@/stores/money/getCurrencySymbol'
import { useComponentSyncState } from '@/stores/sync/useComponentSyncState'
import { useJackpotBannerStore } from './useJackpotBannerStore'

export interface JackpotBannerInfoProps {
  /** The banner's jackpot. Its amounts are those of the day that the banner was made, and are not shown. */
  content?: PromoJackpot | null
}

const TIERS = [
  { name: 'Mega', kind: JackpotAnimatedAmountKind.MAX },
  { name: 'Major', kind: JackpotAnimatedAmountKind.MAJOR },
  { name: 'Minor', kind: JackpotAnimatedAmountKind.MINOR },
]

/** The three largest pots, as far as they hold anything. They are kept fresh while the banner shows. */
export function useJackpotBannerInfo(props: JackpotBannerInfoProps) {
  const store = useJackpotBannerStore()

  const tiers = computed(() => {
    const pots = store.jackpots.find(({ id }) => id === props.content?.id)?.jackpots
    return TIERS.flatMap((tier, index) => {
      const { value = 0, currency } = pots?.[index]?.amount ?? {}
      return value > 0 ? { ...tier, amount: value, currency: getCurrencySymbol(currency ?? '') } : []
    })
  })

  async function refresh(): Promise<void> {
    if (props.content) await store.getBannerJackpotsState(props.content.id, props.content.providerId)
  }

  onBeforeMount(refresh)
  useComponentSyncState(refresh, EgsJackpotsSyncStateTimerName)

  return { tiers }
}
