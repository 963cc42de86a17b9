import { computed, ref } from 'vue'

const isPaymentsDropdownOpen = ref(false)
const paymentsDropdownContentHeight = ref(0)

function setPaymentsDropdownOpen(isOpen: boolean) {
  isPaymentsDropdownOpen.value = isOpen
  if (!isOpen) paymentsDropdownContentHeight.value = 0
}

/** On a phone the wallet is chosen by a switch, never from a list. */
export function useSlipWallet() {
  return {
    isWalletSelectorVisible: computed(() => false),
    isPaymentsDropdownOpen,
    paymentsDropdownContentHeight,
    setPaymentsDropdownContentHeight: (height: number) => void (paymentsDropdownContentHeight.value = height),
    openWalletSelector: () => setPaymentsDropdownOpen(true),
    closeWalletSelector: () => setPaymentsDropdownOpen(false),
  }
}
