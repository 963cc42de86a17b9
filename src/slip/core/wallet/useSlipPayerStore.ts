import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import type { FreeBet, SportWager } from '@/api/types/bets/slip'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { IS_BONUS_MEANT_KEY } from '@/stores/storage/customerKeys'
import { useSlipWalletSettings } from './useSlipWalletSettings'
import { useSlipWalletStore } from './useSlipWalletStore'

/** A free bet or a bonus wallet, by its own id or that of its campaign. Without any id, only the customer can say which. */
interface MeantBonus {
  freeBetId?: number | null
  bonusId?: number
  campaignId?: number
}

/**
 * Whose money is staked. Whoever has switched a bonus on, or goes to play it, means it to pay: their own money takes its
 * place only after a yes.
 */
export const useSlipPayerStore = defineStore('slip-payer-store', () => {
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const stream = useSlipStreamModeStore()
  const { isSportBonusWalletEnabled } = useSlipWalletSettings()

  const payingBonus = computed((): MeantBonus | undefined => {
    if (freebets.freeBetSwitchChecked) return { freeBetId: freebets.activeFreeBetId }
    return wallet.isUsingBonusWallet ? { bonusId: wallet.wagerInfo?.bonusId } : undefined
  })
  const isPaidByBonus = computed(() => !!payingBonus.value)
  const meantBonus = shallowRef(payingBonus.value)
  /** The bonus pays as soon as it is offered. */
  const isAwaited = ref(false)

  /** For the customer's own choice. */
  function agreeToPayer() {
    meantBonus.value = payingBonus.value
    isAwaited.value = false
  }

  /** For a slip without the bonus that is to pay for it. */
  function missBonus(bonus: MeantBonus = {}) {
    meantBonus.value = bonus
    isAwaited.value = true
  }

  /** For an emptied slip. Whoever picks something else means the same bonus, but a free bet pays for one bet only. */
  function beginAnew({ isAfterBet }: { isAfterBet: boolean }) {
    if (isAfterBet && meantBonus.value?.freeBetId) meantBonus.value = undefined
    // The quick slip over a stream has no switches.
    isAwaited.value = !isAfterBet && !stream.isStreamMode
  }

  function isAwaitedBonus({ freeBetId, bonusId, campaignId }: Partial<FreeBet & SportWager>): boolean {
    const meant = isAwaited.value ? meantBonus.value : undefined
    if (meant?.campaignId) return Number(campaignId) === meant.campaignId
    return meant?.freeBetId ? freeBetId === meant.freeBetId : !!meant?.bonusId && bonusId === meant.bonusId
  }

  // The choice of a bonus is not kept over a restart, but that there was one is.
  const storage = useLocalStorageManager()
  if (storage.getItem(IS_BONUS_MEANT_KEY)) missBonus()
  watch(meantBonus, (bonus) =>
    bonus ? storage.setItem(IS_BONUS_MEANT_KEY, 'true') : storage.removeItem(IS_BONUS_MEANT_KEY),
  )

  // Nothing but the customer lets a bonus pay.
  watch(payingBonus, (bonus) => bonus && agreeToPayer(), { flush: 'sync' })
  // At once, because the stake is fitted to the wallet in the same step as an answer is applied.
  watch(
    () => freebets.validFreeBets.find(isAwaitedBonus),
    (freeBet) => {
      if (!freeBet) return
      wallet.setIsBonusWalletSelected(false)
      freebets.setSelectedFreeBet(String(freeBet.freeBetId))
      freebets.setFreeBetSwitchChecked(true)
    },
    { flush: 'sync' },
  )
  watch(
    () => wallet.isBonusWalletAvailable && !!wallet.wagerInfo && isAwaitedBonus(wallet.wagerInfo),
    (isOffered) => {
      if (!isOffered) return
      freebets.deactivateFreebetMode()
      wallet.setIsBonusWalletSelected(true)
    },
    { flush: 'sync' },
  )

  return {
    isPaidByBonus,
    /** Where there is a bonus wallet, only a stake from the main balance is boosted. */
    isBoostEarned: computed(() => !isSportBonusWalletEnabled.value || !isPaidByBonus.value),
    hasBonusLapsed: computed(() => !!meantBonus.value && !isPaidByBonus.value),
    isBonusAgreed: computed(() => !!meantBonus.value),
    agreeToPayer,
    forgetPayer: () => void (meantBonus.value = undefined),
    missBonus,
    beginAnew,
  }
})
