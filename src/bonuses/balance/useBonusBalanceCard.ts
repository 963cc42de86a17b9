import { computed, type EmitFn } from 'vue'
import type { BaseBonus } from '@/api/types/bonuses/bonuses'
import { ProfileBonusesActiveTab } from '@/bonuses/my-bonuses/ProfileBonusesActiveTab'
import type { BalanceMode } from '@/bonuses/wallets/BalanceMode'
import { useAppRouter } from '@/routing/useAppRouter'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface BonusBalanceCardProps {
  /** The look of the frame. */
  mode: BalanceMode
  /** The wallet. */
  bonusData: BaseBonus
  /** The most that can be taken out of it; no limit when absent or 0. */
  maxReleaseLimit?: number | null
  /** The number of bonuses; none shows for 0. */
  badgeCount: number
  /** The caption once it has been wagered. */
  captionCompleted: string
  /** The caption until then. */
  captionProgress: string
  /** It is the sport wallet. */
  isSbc?: boolean
  /** Its money is on the way to the balance. */
  isGrabbing?: boolean
}

/** What a card showed when its button was pressed. */
export interface GrabbedBonus {
  isSbc: boolean
  amount: number
  currency?: string
}

export type BonusBalanceCardEvents = { grab: [bonus: GrabbedBonus]; 'click-card': [] }

export function useBonusBalanceCard(props: BonusBalanceCardProps, emit: EmitFn<BonusBalanceCardEvents>) {
  const router = useAppRouter()
  const formatMoney = useFormatMoney()

  const isComplete = computed(() => {
    const { state, progress, walletBalanceNumber } = props.bonusData
    return state !== 'PENDING_BET_RESULTS' && (progress ?? 0) >= 1 && walletBalanceNumber !== 0
  })
  const amount = computed(() => {
    const balance = props.bonusData.walletBalanceNumber ?? 0
    return isComplete.value ? Math.min(balance, props.maxReleaseLimit || Infinity) : balance
  })
  const currency = computed(() => props.bonusData.currency || undefined)

  function openBonuses() {
    emit('click-card')
    void router.push({ name: RouteName.BONUSES, query: props.isSbc ? { category: ProfileBonusesActiveTab.SPORT } : {} })
  }

  return {
    isComplete,
    percentage: computed(() => (props.bonusData.progress ?? 0) * 100),
    formattedAmount: computed(() => formatMoney(amount.value, { currency: currency.value })),
    grab: () => emit('grab', { isSbc: !!props.isSbc, amount: amount.value, currency: currency.value }),
    openBonuses,
  }
}
