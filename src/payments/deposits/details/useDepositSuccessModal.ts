/*
 * Decides what the customer sees after a successful deposit and what happens when they close it.
 * showDepositSuccess opens an invoice dialog for a mobile commerce system and otherwise may raise
 * showPaymentsModal for the view to render. Closing either one runs leave, which holds the form
 * while the deposit store pushes on. isEnding is true while the form is held or that modal is
 * open.
 */
import { computed, ref, watch } from 'vue'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useFormHold } from '@/payments/system/useFormHold'
import { DialogAction, DialogComponent, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import ConfirmDepositModal from './ConfirmDepositModal.vue'

export function useDepositSuccessModal() {
  const { $t } = useI18n()
  const deposit = useDepositStore()
  const customer = useCustomerDataStore()
  const { isHeld, holdUntil } = useFormHold()
  const showPaymentsModal = ref(false)

  const leave = () => holdUntil(deposit.pushOnSuccess())

  /** A deposit from a phone account is only asked for here: the operator sends the invoice. */
  function showInvoiceIssued() {
    const dialog = useDialogs().showDialog({
      presetName: PresetName.ALERT_SUCCESS,
      options: {
        modalComponent: DialogComponent.CustomModal,
        customComponent: ConfirmDepositModal,
        fullHeight: true,
        isFullHeightCentered: true,
        title: $t('TOVU_INVOICE_ISSUED'),
        confirmMessage: customer.phoneDecodedStringFull,
        buttons: [{ kind: ButtonKind.BASE }],
      },
    })
    // Two holds follow each other: this one lasts as long as the dialog's promise, and closing it
    // runs leave, which holds the form again for the navigation.
    void holdUntil(dialog.promise)
    dialog.subscribe({ [DialogAction.MODAL_CLOSE]: leave })
  }

  function showDepositSuccess() {
    // With htmlContent present the other branch sets the flag to false, so neither message appears
    // here.
    if (deposit.paymentSystemData?.isMobileCommerce) showInvoiceIssued()
    else showPaymentsModal.value = !deposit.htmlContent
  }

  function onPaymentsModalControllerClose() {
    showPaymentsModal.value = false
    return leave()
  }

  // The modal belongs to the deposit of one system. A change of paymentSystemId takes it down
  // without calling leave, so no navigation follows.
  watch(
    () => deposit.paymentSystemId,
    () => (showPaymentsModal.value = false),
  )

  return {
    isEnding: computed(() => isHeld.value || showPaymentsModal.value),
    showPaymentsModal,
    showDepositSuccess,
    onPaymentsModalControllerClose,
  }
}
