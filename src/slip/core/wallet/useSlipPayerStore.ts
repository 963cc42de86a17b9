import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import type { FreeBet } from '@/api/types/bets/slip'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { useSlipWalletSettings } from './useSlipWalletSettings'
import { useSlipWalletStore } from './useSlipWalletStore'

const BALANCE = 'balance'
const FREEBET = 'freebet'
const EARLIER_BONUS = 'earlier bonus'

/** Whose money is staked. When a bonus lapses, the customer is asked before their own takes its place. */
export const useSlipPayerStore = defineStore('slip-payer-store', () => {
  const freebets = useFreebetStore()
  const wallet = useSlipWalletStore()
  const { isSportBonusWalletEnabled } = useSlipWalletSettings()

  const payer = computed(() => {
    if (freebets.freeBetSwitchChecked) return FREEBET
    return wallet.isUsingBonusWallet ? `bonus ${wallet.wagerInfo?.bonusId}` : BALANCE
  })
  const isPaidByBonus = computed(() => payer.value !== BALANCE)
  const agreedPayer = ref(payer.value)
  const isMissed = shallowRef<(freeBet: FreeBet) => boolean>()

  /** For the customer's own choice, and for a new bet. */
  function agreeToPayer() {
    agreedPayer.value = payer.value
  }

  /** For a slip without the bonus that is to pay for it. The free bet does so as soon as it is offered. */
  function missBonus(isFreeBet?: (freeBet: FreeBet) => boolean) {
    agreedPayer.value = EARLIER_BONUS
    isMissed.value = isFreeBet
  }

  // Nothing but the customer lets a bonus pay.
  watch(payer, () => agreedPayer.value === BALANCE && agreeToPayer(), { flush: 'sync' })
  watch([isMissed, () => freebets.validFreeBets], ([isFreeBet, offered]) => {
    const missed = agreedPayer.value === EARLIER_BONUS && isFreeBet && offered.find(isFreeBet)
    if (!missed) return
    wallet.setIsBonusWalletSelected(false)
    freebets.activateFreebetMode()
    freebets.setSelectedFreeBet(String(missed.freeBetId))
    agreeToPayer()
  })

  return {
    isPaidByBonus,
    /** Where there is a bonus wallet, only a stake from the main balance is boosted. */
    isBoostEarned: computed(() => !isSportBonusWalletEnabled.value || !isPaidByBonus.value),
    hasBonusLapsed: computed(() => agreedPayer.value !== BALANCE && payer.value !== agreedPayer.value),
    isBonusAgreed: computed(() => agreedPayer.value !== BALANCE),
    agreeToPayer,
    forgetPayer: () => void (agreedPayer.value = BALANCE),
    missBonus,
  }
})
