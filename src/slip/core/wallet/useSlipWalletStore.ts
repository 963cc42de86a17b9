import { defineStore } from 'pinia'
import { computed, ref, shallowRef, watch } from 'vue'
import type { SportWager } from '@/api/types/bets/slip'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useBalance } from '@/stores/balance/useCustomerFinanceStore'

/** Which wallet pays for the slip: the main balance or the sport bonus wallet. */
export const useSlipWalletStore = defineStore('slip-wallet-store', () => {
  const { balance } = useBalance()

  const isBonusWalletSelected = ref(false)
  const wagerInfo = shallowRef<SportWager | null>(null)
  const hasEventAfterBonusExpiry = ref(false)
  const isPaymentsDropdownOpen = ref(false)
  const paymentsDropdownContentHeight = ref(0)

  const isBonusWalletAvailable = computed(() => {
    const { oddsValid, availableBalance, minStake } = wagerInfo.value ?? {}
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

  function setPaymentsDropdownOpen(isOpen: boolean) {
    isPaymentsDropdownOpen.value = isOpen
    if (!isOpen) paymentsDropdownContentHeight.value = 0
  }

  // The customer has switched on one bonus, and not whichever comes after it.
  watch([isBonusWalletAvailable, () => wagerInfo.value?.bonusId], ([isAvailable, bonusId], [, earlierId]) => {
    if (!isAvailable || (earlierId !== undefined && bonusId !== earlierId)) setIsBonusWalletSelected(false)
  })
  onLogout(() => setIsBonusWalletSelected(false))

  return {
    isBonusWalletSelected,
    wagerInfo,
    isPaymentsDropdownOpen,
    paymentsDropdownContentHeight,
    isBonusWalletAvailable,
    isUsingBonusWallet,
    currentBalance,
    /** On a phone the wallet is chosen by a switch, never from a list. */
    isWalletSelectorVisible: computed(() => false),
    setIsBonusWalletSelected,
    setPaymentsDropdownOpen,
    setWalletStoreWagerInfo: (wager?: SportWager | null) => void (wagerInfo.value = wager ?? null),
    setHasEventAfterBonusExpiry: (value: boolean) => void (hasEventAfterBonusExpiry.value = value),
    setPaymentsDropdownContentHeight: (height: number) => void (paymentsDropdownContentHeight.value = height),
  }
})
