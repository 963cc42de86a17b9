import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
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

  /** For the customer's own choice, and for a new bet. */
  function agreeToPayer() {
    agreedPayer.value = payer.value
  }

  // Nothing but the customer lets a bonus pay.
  watch(payer, () => agreedPayer.value === BALANCE && agreeToPayer(), { flush: 'sync' })

  return {
    isPaidByBonus,
    /** Where there is a bonus wallet, only a stake from the main balance is boosted. */
    isBoostEarned: computed(() => !isSportBonusWalletEnabled.value || !isPaidByBonus.value),
    hasBonusLapsed: computed(() => agreedPayer.value !== BALANCE && payer.value !== agreedPayer.value),
    isBonusAgreed: computed(() => agreedPayer.value !== BALANCE),
    agreeToPayer,
    forgetPayer: () => void (agreedPayer.value = BALANCE),
    /** For a slip that comes back without the bonus that paid for it. */
    missBonus: () => void (agreedPayer.value = EARLIER_BONUS),
  }
})
