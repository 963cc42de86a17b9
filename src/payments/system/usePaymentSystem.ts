/*
 * Holds the state and handlers behind the page of one opened payment system, for deposits and
 * withdrawals alike. The store adapter picks the store by payment type, and the computed values
 * turn its system, step and redirect data into props for the page's blocks. What was typed
 * survives leaving the page: it is taken during setup, put back once the form is drawn, and kept
 * again just before unmount. `leftForm` and `shownSystemId` are plain variables shared by those
 * steps, so their order matters. Presses go out as events, analytics or navigation.
 */
import { computed, type EmitFn, nextTick, onBeforeUnmount, onMounted, ref, useTemplateRef, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { PaymentType } from '@/api/enums/payments'
import type { DepositSystemData, WithdrawalSystemData } from '@/api/types/finance/payments'
import type { VFormRef } from '@/forms/engine/formContract'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isNumber } from '@/kernel/guards/guards'
import { withoutCardSecrets } from '@/payments/core/cards/withoutCardSecrets'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { getKraTaxPercent } from '@/payments/core/form/kraTax'
import { leavePayment } from '@/payments/core/leavePayment'
import {
  PaymentFormFieldName,
  PaymentsFormStep,
  PaymentsSubmitAction,
  PaymentSystemName,
} from '@/payments/core/paymentsEnums'
import { usePaymentsStore } from '@/payments/core/usePaymentsStore'
import { usePaymentStoreAdapter } from '@/payments/core/usePaymentStoreAdapter'
import type { PaymentsIframeProps } from '@/payments/provider/usePaymentsIframe'
import { returnToRoute } from '@/payments/top-bar/returnToRoute'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { keepLeftForm, takeLeftForm } from './leftForm'
import { useInitialModal } from './useInitialModal'

export interface PaymentSystemProps {
  /** Chooses the store whose opened system is shown. */
  paymentType: PaymentType
  /** Shows that a deposit has arrived. */
  showPaymentsModal?: boolean
  /** The form takes no press: the page is asking about one, or showing its success. */
  isBusy?: boolean
}

export type PaymentSystemEvents = {
  /** Only for a form without errors. */
  submit: [output: FormOutput, action: PaymentsSubmitAction]
  input: [output: FormOutput]
  change: [output: FormOutput]
  'disabled-click': [output: FormOutput]
  /** The deposit's success has been closed. */
  close: []
  'deep-link-error': []
}

/** The withdrawal systems that warn of their upper limit. */
const LIMITED_SYSTEMS = ['payrgspcrd', 'payargospaynwsbpt']
/**
 * CVC is absent, so the hint block gets `showOtherMethodButton: false` on that step.
 */
const STEPS_WITH_OTHER_METHOD = [PaymentsFormStep.INITIAL, PaymentsFormStep.NEW_CARD, PaymentsFormStep.SECOND]

export function usePaymentSystem(props: PaymentSystemProps, emit: EmitFn<PaymentSystemEvents>) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const analytics = useAnalyticsService()
  const formatMoney = useFormatMoney()
  const user = useUserStore()
  const { isPaymentsCompanyFeeEnabled } = usePaymentsConfig()
  // The type is passed as a getter, so the adapter reads the current prop and not the value from
  // setup. `store` is a ref for the same reason: read `store.value` at the time of use.
  const { store, isDeposit, formStep } = usePaymentStoreAdapter(() => props.paymentType)
  const { hasInitiateModal, showInitialModal } = useInitialModal(() => store.value.initialModalProperties)
  const form = useTemplateRef<VFormRef>('form')
  // Taken in setup, before any form is drawn, and held until `restoreForm` uses it. It also seeds
  // `shownSystemId`, which makes the first form of the same system count as one that is come back
  // to.
  let leftForm = takeLeftForm(store.value.paymentSystemData?.id)
  let shownSystemId = leftForm?.systemId
  if (isDeposit.value) useDepositStore().setLastVisitedDepositSystemId(shownSystemId ?? '')
  // A deposit's page has the customer's latest data already, for it must first know whether they are verified.
  const loading = ref(!isDeposit.value)

  const system = computed((): (DepositSystemData & WithdrawalSystemData) | null => store.value.paymentSystemData)
  const isFirstStep = computed(() => formStep.value === PaymentsFormStep.INITIAL)
  // Both card steps hide the payments logo through this flag.
  const isCardStep = computed(
    () => formStep.value === PaymentsFormStep.NEW_CARD || formStep.value === PaymentsFormStep.CVC,
  )
  // A P2P system shows its additional information on this step instead of the first one, and drops
  // its logo here.
  const isP2pSecondStep = computed(() => formStep.value === PaymentsFormStep.SECOND && !!system.value?.isP2p)

  const paymentsHintBlockProperties = computed(() => {
    // The fallback to an empty object covers a store with no opened system: the message is then
    // empty and the flags taken from the system are false.
    const { id, description, isTerminal, isP2p, showAdditionalInfo } = system.value ?? {}
    return {
      message: description ?? '',
      open: !!description && !!isTerminal,
      isTerminal: !!isTerminal,
      isDeptsupisstreetterminal: id === PaymentSystemName.DEPTSUPISSTEREETTERMINAL,
      showOtherMethodButton: STEPS_WITH_OTHER_METHOD.some((step) => step === formStep.value),
      showAdditionalInformation: (isFirstStep.value && !isP2p) || isP2pSecondStep.value,
      showNoSpoiler: !!showAdditionalInfo,
    }
  })

  const limitWarning = computed(() => {
    const { id = '', maxAmount } = system.value ?? {}
    // Three conditions must hold for a warning: a withdrawal, a known maximum, and an id on the
    // list. Otherwise the result is undefined and nothing is formatted.
    if (isDeposit.value || !maxAmount || !LIMITED_SYSTEMS.includes(id)) return undefined
    // Formatted in the limit's own currency, which need not be the one that the formatter would
    // use by default.
    const limitsRange = formatMoney(maxAmount.amount, { currency: maxAmount.currency })
    return $t('TOVU_PAYRGSPCRD_LIMIT_HINT_DESCRIPTION', { limitsRange })
  })

  const redirectProps = computed<PaymentsIframeProps>(() => {
    const { redirectUrl, redirectMethod, redirectCharset, redirectFormParams } = store.value
    return {
      redirectUrl,
      redirectMethod,
      redirectCharset,
      redirectFormParams,
      isDeposit: isDeposit.value,
      openIn: system.value?.openIn,
      isDeepLinksAllowed: !!system.value?.isDeepLinkAllowed,
      mobileRedirectUrl: usePaymentsStore().mobileRedirectUrlFormatted,
    }
  })

  const contentProps = computed(() => {
    const { htmlContent, htmlContentProperties } = store.value
    // A withdrawal destructures an empty object, so both bonus values are undefined and the
    // deposit store is not touched.
    const { hasDepositBonusSelect: hasDepositBonus, currentBonus: bonus } = isDeposit.value ? useDepositStore() : {}
    return { htmlContent, htmlContentProperties, paymentId: system.value?.id, hasDepositBonus, bonus }
  })

  function onSubmit(output: FormOutput) {
    // Both kinds of error must be falsy. An errors object without entries is still truthy and
    // holds the event back.
    if (!output.errors && !output.customErrors) emit('submit', output, PaymentsSubmitAction.SUBMIT)
  }

  function onDisabledClick(output: FormOutput) {
    // On the second step a press on the disabled button brings the opening hint back, if the store
    // has one. The event goes out on every step.
    if (output.formData[PaymentFormFieldName.STEP] === PaymentsFormStep.SECOND) showInitialModal()
    emit('disabled-click', output)
  }

  // Leaves the system for another method. A deposit goes home when the call does not come from the
  // hint, and to the list of deposits when it does. A withdrawal goes to its own list in both
  // cases. Only a call from the hint sends the data layer event, while the click map hears of
  // both.
  function pushToMainPaymentPage(isFromHint = false) {
    analytics.clickMap({ [isDeposit.value ? 'depositMethod' : 'withdrawalMethod']: 'chooseAnotherMethod' })
    if (isFromHint) {
      analytics.pushDL(CommonEvent.ACTION_BUTTON, {
        event_action: isDeposit.value
          ? EventActionGoogleAnalytics.DEPOSIT_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS
          : EventActionGoogleAnalytics.WITHDRAWAL_MODAL_CHOOSE_ANOTHER_METHOD_CLICKS,
        event_label: isDeposit.value ? 'Deposit method modal' : 'Withdrawal method modal',
        click_text: $t('TOVU_CHOOSE_ANOTHER_METHOD'),
      })
    }
    // `leavePayment` gives a promise that is not awaited here, so the function returns before the
    // leaving has finished.
    if (isDeposit.value && !isFromHint) void leavePayment({ name: RouteName.HOME })
    else returnToRoute(router, isDeposit.value ? RouteName.DEPOSITS : RouteName.WITHDRAWALS)
  }

  function onChangeHintState(isOpen: boolean) {
    // Opening and closing the hint is reported for deposits alone.
    if (!isDeposit.value) return
    analytics.pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: EventActionGoogleAnalytics.DEPOSIT_METHOD_DETAILS_BUTTON_CLICKS,
      event_label: 'Deposit method modal',
      click_text: isOpen ? 'Show' : 'Hide',
      system_id: system.value?.id,
    })
  }

  // Replaces the form's content with a copy of its snapshot that has passed through
  // `withoutCardSecrets`. The UI schema is passed along with it, so without a schema the form is
  // left as it is.
  function forgetCardSecrets() {
    const uiSchema = store.value.formProps?.uiSchema
    // With no form drawn, the optional call skips its arguments too, so `form.value.getSnapshot()`
    // is not reached on null.
    if (uiSchema) form.value?.restoreFromSnapShot(withoutCardSecrets(form.value.getSnapshot(), uiSchema))
  }

  /** A form that is come back to, from a later step or the provider's page, is a new one with an amount of its own. */
  async function restoreForm() {
    // With nothing kept, the amount falls back to the submitted one: a submitted 500 comes back as
    // "500". Both values are read before the wait, and `leftForm` is then cleared so that a later
    // form does not get the same typed data again.
    const { typed, amount = String(store.value.submittedAmount) } = leftForm ?? {}
    leftForm = undefined
    // The amount field hears of a change only once it has been drawn with the value before.
    await nextTick()
    // Checked after the wait, so it judges the step that is shown by then. A later step has no
    // amount to restore, and a payment that already has its response must not be changed.
    if (!isFirstStep.value || store.value.submitPaymentResponse) return
    const fresh = form.value?.getSnapshot()
    // Typed values are laid over the fresh form data. With fresh `{ a: 1, b: 2 }` and typed `{ b:
    // 5 }` the form gets `{ a: 1, b: 5 }`, so fields that were not kept hold the new form's
    // values.
    if (typed && fresh) form.value?.restoreFromSnapShot({ ...fresh, formData: { ...fresh.formData, ...typed } })
    // Set last, after the snapshot is back in the form.
    store.value.amount = amount
  }

  // The ref turns null when a form is removed and is filled again when the next one is drawn, so
  // this runs for each new form. The first form of another system is not restored.
  watch(form, (current) => {
    if (!current) return
    if (shownSystemId === system.value?.id) void restoreForm()
    // Updated after the comparison. Moving it up would make each form look like a return to the
    // same system.
    shownSystemId = system.value?.id
  })
  // The number itself is not used. A change of it is the signal to clear the card fields.
  watch(() => store.value.cardSecretsVersion, forgetCardSecrets)
  // The form must still be there for its snapshot to be read. After unmounting, the template ref
  // is already null.
  onBeforeUnmount(() => {
    const { amount, formProps } = store.value
    keepLeftForm({
      systemId: system.value?.id,
      amount,
      snapshot: form.value?.getSnapshot(),
      uiSchema: formProps?.uiSchema,
    })
  })
  onMounted(async () => {
    // A deposit starts with `loading` false, so it makes no request here.
    if (!loading.value) return
    // A failed load is caught, so the next line still runs and the page does not stay in its
    // loading state.
    await user.loadCustomerData(true).catch(reportQuietly)
    loading.value = false
  })

  return {
    store,
    system,
    loading,
    isDeposit,
    isFirstStep,
    isCardStep,
    hasInitiateModal,
    limitWarning,
    paymentsHintBlockProperties,
    redirectProps,
    contentProps,
    // Each step is a form of its own, or what was edited in one would leak into the next.
    formKey: computed(() => `${system.value?.id}/${store.value.nextSteps?.length ?? 0}`),
    showPaymentsLogo: computed(() => !isCardStep.value && !isP2pSecondStep.value && !system.value?.isCrypto),
    kraTaxPercent: computed(() => {
      const { taxType, taxPercent } = store.value.currentPaymentSystem ?? {}
      return getKraTaxPercent(taxType, taxPercent)
    }),
    isShowCompanyFeePercentNotification: computed(() => {
      const percent = system.value?.companyFeePercent
      // Only withdrawals show the fee, with the setting on and a number above zero: 2.5 shows it,
      // while 0 or a missing percent does not.
      return !isDeposit.value && !!isPaymentsCompanyFeeEnabled.value && isNumber(percent) && percent > 0
    }),
    onSubmit,
    onDisabledClick,
    showInitialModal,
    pushToMainPaymentPage,
    onChangeHintState,
  }
}
