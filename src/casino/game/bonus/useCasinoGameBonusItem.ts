/*
 * Turns a bonus wallet into the texts and flags that a view shows. Balance, progress and currency
 * are read from whatever wallet is given, while the title, the time left and the wagered amounts
 * need `isBonus` to accept it and are empty otherwise.
 */
import type { BaseBonus } from '@/api/types/bonuses/bonuses'
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { isBonus } from '@/bonuses/wallets/bonusGuards'

export interface BonusItemProps {
  /** The bonus wallet. */
  item: BaseBonus
}

export type BonusItemEvents = { 'click-bonus-details': []; 'withdraw-bonus': [] }

export function useCasinoGameBonusItem(item: MaybeRefOrGetter<BaseBonus | undefined>) {
  const formatMoney = useFormatMoney()

  return computed(() => {
    const wallet = toValue(item)
    const bonus = isBonus(wallet) ? wallet : undefined
    const [balance, progress, currency] = [
      wallet?.walletBalanceNumber ?? 0,
      wallet?.progress ?? 0,
      wallet?.currency ?? undefined,
    ]
    // Progress of 1 is a finished wager. With money left the wallet is complete, without any it is
    // spent, so the two flags exclude each other.
    const isComplete = progress >= 1 && balance !== 0
    // A limit of 0 or none counts as unlimited. With a balance of 50 and a limit of 30, a complete
    // wallet shows 30, and one at progress 0.5 still shows 50.
    const releaseLimit = (isComplete && bonus?.maxBonusReleaseLimit) || Infinity

    return {
      isComplete,
      isSpent: progress >= 1 && balance === 0,
      title: bonus?.campaignName ?? '',
      /** Of a complete bonus, what it would pay. */
      balance: wallet ? formatMoney(Math.min(balance, releaseLimit), { currency }) : '',
      hasDetails: !!bonus?.actionUrl,
      percent: progress * 100,
      timeLeft: bonus?.expiringThrough ?? '',
      wagered: bonus ? formatMoney(bonus.amountNumber, { hideCurrency: true }) : '',
      required: bonus ? formatMoney(bonus.requiredAmountNumber, { currency }) : '',
    }
  })
}
