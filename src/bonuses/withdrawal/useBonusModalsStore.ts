import { defineStore } from 'pinia'
import { ref } from 'vue'
import { onLogout } from '@/stores/auth/logoutHooks'

/** Which of a game's bonus-wallet modals are open, so that none opens twice. */
export const useBonusModalsStore = defineStore('bonus-modals-store', () => {
  const isBonusWagerStartInfoModal = ref(false)
  const isBonusWalletInfoModal = ref(false)
  const isDepositOrBonusModal = ref(false)
  const isInsufficientBonusBalanceModal = ref(false)

  // The modals close with the login, and the next customer has not been told of the wallet and its limits.
  onLogout(() => {
    isBonusWagerStartInfoModal.value = isBonusWalletInfoModal.value = false
    isDepositOrBonusModal.value = isInsufficientBonusBalanceModal.value = false
  })

  return {
    isBonusWagerStartInfoModal,
    isBonusWalletInfoModal,
    isDepositOrBonusModal,
    isInsufficientBonusBalanceModal,
    setBonusWagerStartInfoModalState: (value: boolean) => void (isBonusWagerStartInfoModal.value = value),
    setBonusWalletInfoModalState: (value: boolean) => void (isBonusWalletInfoModal.value = value),
    setDepositOrBonusModalState: (value: boolean) => void (isDepositOrBonusModal.value = value),
    setInsufficientBonusBalanceModalState: (value: boolean) => void (isInsufficientBonusBalanceModal.value = value),
  }
})
