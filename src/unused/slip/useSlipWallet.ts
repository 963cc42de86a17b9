import { computed } from 'vue'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'

export function useSlipWallet() {
  const wallet = useSlipWalletStore()

  return {
    isWalletSelectorVisible: computed(() => wallet.isWalletSelectorVisible),
    isPaymentsDropdownOpen: computed(() => wallet.isPaymentsDropdownOpen),
    paymentsDropdownContentHeight: computed(() => wallet.paymentsDropdownContentHeight),
    openWalletSelector: () => wallet.setPaymentsDropdownOpen(true),
    closeWalletSelector: () => wallet.setPaymentsDropdownOpen(false),
  }
}
