/*
 * Gives a component one set of values and actions, backed by the deposit or the withdrawal store,
 * whichever the type getter currently selects. The getter is read inside a computed, so when a
 * reactive type changes, the values follow without a new adapter.
 */
import { computed } from 'vue'
import { PaymentType } from '@/api/enums/payments'
import type { PaymentSystemData } from '@/api/types/finance/payments'
import { useDepositStore } from './deposit/useDepositStore'
import type { PaymentCategory } from './lists/usePaymentsCategories'
import { useWithdrawalStore } from './withdrawal/useWithdrawalStore'

/** Lets one component serve deposits and withdrawals. Anything but a deposit follows the withdrawal store. */
export function usePaymentStoreAdapter(type: () => PaymentType | undefined) {
  const isDeposit = computed(() => type() === PaymentType.DEPOSIT)
  // The stores are looked up inside the computed, so the one that is not selected is not set up
  // from here.
  const store = computed(() => (isDeposit.value ? useDepositStore() : useWithdrawalStore()))

  return {
    isDeposit,
    store,
    categories: computed((): readonly PaymentCategory[] => store.value.categories),
    paymentSystemId: computed(() => store.value.paymentSystemId),
    formStep: computed(() => store.value.formStep),
    name: computed(() => store.value.name),
    nextSteps: computed(() => store.value.nextSteps),
    paymentSystemData: computed((): PaymentSystemData | null => store.value.paymentSystemData),
    htmlContent: computed(() => store.value.htmlContent),
    amountAsNumber: computed(() => store.value.amountAsNumber),
    preselectedCampaignId: computed(() => (isDeposit.value ? useDepositStore().preselectedCampaignId : null)),
    loadSystems: () =>
      isDeposit.value ? useDepositStore().loadDepositSystems() : useWithdrawalStore().loadWithdrawalSystems(),
    // The arrow reads the store at each call. Passing the method itself would tie callers to the
    // store that was selected during setup.
    setCashierVideoView: (isShown: boolean) => store.value.setCashierVideoView(isShown),
    setSelectedChoice: (value: string) => store.value.setSelectedChoice(value),
    clearCurrentStep: () => store.value.clearCurrentStep(),
  }
}
