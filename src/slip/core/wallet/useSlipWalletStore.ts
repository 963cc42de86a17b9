/*
 * Works out whether the bonus wallet can pay, whether it does, and which balance follows from
 * that. Callers supply the wager and the expiry flag, and availability is computed from them and
 * combined with the customer's selection. A wallet that becomes unavailable therefore stops paying
 * at once, while the selection itself is cleared by a watcher slightly later.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import type { SportWager } from '@/api/types/bets/slip'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'

/** Which wallet pays for the slip: the main balance or the sport bonus wallet. */
export const useSlipWalletStore = defineStore('slip-wallet-store', () => {
  const { balance } = useBalance()

  const isBonusWalletSelected = ref(false)
  // Being shallow, it reacts to a new wager object but not to a field changed inside the current
  // one.
  const wagerInfo = shallowRef<SportWager | null>(null)
  const hasEventAfterBonusExpiry = ref(false)

  const isBonusWalletAvailable = computed(() => {
    const { oddsValid, availableBalance, minStake } = wagerInfo.value ?? {}
    // A balance of 40 without a minimum can pay, 5 against a minimum of 10 cannot, and neither can
    // 0 or a missing balance.
    const canPay = !!availableBalance && availableBalance >= (minStake ?? 0)
    return !!oddsValid && canPay && !hasEventAfterBonusExpiry.value
  })
  const isUsingBonusWallet = computed(() => isBonusWalletAvailable.value && isBonusWalletSelected.value)
  /** What the stake is checked against. */
  const currentBalance = computed(() =>
    isUsingBonusWallet.value ? (wagerInfo.value?.availableBalance ?? 0) : balance.value,
  )

  function setIsBonusWalletSelected(isSelected: boolean) {
    isBonusWalletSelected.value = isSelected
  }

  // The customer has switched on one bonus, and not whichever comes after it.
  watch([isBonusWalletAvailable, () => wagerInfo.value?.bonusId], ([isAvailable, bonusId], [, earlierId]) => {
    // An undefined earlier id means that no bonus was known yet, so going from none to bonus 3
    // keeps the selection. Going from 3 to 4 clears it.
    if (!isAvailable || (earlierId !== undefined && bonusId !== earlierId)) setIsBonusWalletSelected(false)
  })
  onLogout(() => setIsBonusWalletSelected(false))

  return {
    isBonusWalletSelected,
    wagerInfo,
    isBonusWalletAvailable,
    isUsingBonusWallet,
    currentBalance,
    setIsBonusWalletSelected,
    setWalletStoreWagerInfo: (wager?: SportWager | null) => void (wagerInfo.value = wager ?? null),
    setHasEventAfterBonusExpiry: (value: boolean) => void (hasEventAfterBonusExpiry.value = value),
  }
})
