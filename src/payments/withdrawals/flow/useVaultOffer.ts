import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CustomerConfig } from '@/api/enums/customer'
import { useWithdrawalStore } from '@/payments/core/withdrawal/useWithdrawalStore'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { importComponent } from '@/routing/lazy/importComponent'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { useModalQuestion } from './useModalQuestion'

/** Offers the vault programme in place of a withdrawal, once for each customer. */
export function useVaultOffer() {
  const user = useUserStore()
  const withdrawal = useWithdrawalStore()
  const question = useModalQuestion()
  let wasOffered = false
  let isRequested = false

  /** Whether the withdrawal goes on. */
  async function passVaultOffer(isWanted: () => boolean): Promise<boolean> {
    const isKnown = wasOffered || user.customerConfig?.[CustomerConfig.IS_VAULT_SHOWN]
    if (isKnown || withdrawal.currentPaymentSystem?.availableForWithdraw === 0) return true
    // An offer that cannot be shown could not be closed either, and the withdrawal would wait for ever.
    const canShow = importComponent(() => import('./PaymentsWithdrawalVaultOfferModal.vue')).then(Boolean, () => false)
    if (!(await canShow)) return true
    if (!isWanted()) return false
    wasOffered = true
    useAnalyticsService().pushDL(CommonEvent.SYSTEM_POPUP, { event_action: 'Vault program offer popup view' })
    void user.setAdditionalPropsUser({ config: CustomerConfig.IS_VAULT_SHOWN, value: { value: true } })
    return question.ask()
  }

  // Closing the offer sends the money. Back must not.
  useCloseOnBack(() => question.answer(false), question.isShown)

  return {
    passVaultOffer,
    showModalVaultOffer: question.isShown,
    handleSubmitVaultOffer: () => void (isRequested = true),
    handleCloseModalVaultOffer: () => question.answer(!isRequested),
  }
}
