import { computed, ref } from 'vue'
import { OpenIn, PaymentType } from '@/api/enums/payments'
import type { PaymentSystemInfo, SubmitPaymentResult } from '@/api/types/finance/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { setterOf } from '@/kernel/values/setterOf'
import { NEW_CARD_TOKEN } from '@/payments/core/cards/cardBrands'
import { usePaymentCard } from '@/payments/core/cards/usePaymentCard'
import { PaymentsFormStep } from '@/payments/core/paymentsEnums'
import { NO_PROCEDURE } from '@/payments/core/submit/paymentsProcedure'
import { usePaymentSteps } from '@/payments/core/submit/usePaymentSteps'
import { usePaymentSubmitResponse } from '@/payments/core/submit/usePaymentSubmitResponse'
import { usePaymentThirdPartyApps } from '@/payments/provider/paymentApps'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { readPaymentSystemInfo } from './paymentSchemas'
import { usePaymentAmount } from './usePaymentAmount'
import { usePaymentFormErrors } from './usePaymentFormErrors'
import { usePaymentSubmitButton } from './usePaymentSubmitButton'
import { usePaymentUiSchemaAdapter } from './usePaymentUiSchemaAdapter'

export const openInByValue: ReadonlyMap<string, OpenIn> = new Map([
  ['same_window', OpenIn.SAME_WINDOW],
  ['new_window', OpenIn.NEW_WINDOW],
  ['iframe', OpenIn.IFRAME],
])

/** One opened payment system: its form, and all the state around it. `fetchInfo` asks the server for a system. */
export function usePaymentSystemData<Info extends PaymentSystemInfo, Answer extends SubmitPaymentResult>(
  fetchInfo: (paymentSystemId: string) => Promise<Info>,
) {
  const info = useCustomerLoad(async (id: string) => readPaymentSystemInfo(await fetchInfo(id)), {
    initial: null,
    rejects: true,
  })
  const currentPaymentSystem = info.data
  let openedId: string | undefined
  /** A submit's answer counts only on the visit that sent it. */
  const visit = createLatestGuard()

  /** The id of the withdrawal that was just requested; 0 for none. */
  const latestPaymentId = ref(0)
  /** Grows when the form must forget the number and the security code that were typed into it. */
  const cardSecretsVersion = ref(0)

  const paymentSystemData = computed(
    (): NonNullable<Info['paymentSystemData']> | null => currentPaymentSystem.value?.paymentSystemData ?? null,
  )
  const isDeposit = computed(() => paymentSystemData.value?.paymentType === PaymentType.DEPOSIT)
  const creditCards = computed(() => paymentSystemData.value?.bankcards ?? [])

  const { clearCardFields, ...card } = usePaymentCard(creditCards)
  const { clearCustomErrors, ...errors } = usePaymentFormErrors(card.cardExpirationDate)
  const steps = usePaymentSteps(paymentSystemData)
  const response = usePaymentSubmitResponse<Answer>({ paymentSystemData, isDeposit, setNextSteps: steps.setNextSteps })
  const amounts = usePaymentAmount({ currentPaymentSystem, paymentSystemData, isDeposit })

  /** The choice of a card stays, with its logo; a number that was typed does not. */
  function keepCardChoice(chosen: string) {
    const isSaved = creditCards.value.some(({ token }) => token === chosen)
    card.creditCardToken.value = !chosen || isSaved ? chosen : NEW_CARD_TOKEN
  }

  function forgetCard() {
    clearCardFields()
    clearCustomErrors()
  }

  function forgetForm() {
    visit.cancel()
    forgetCard()
    response.clearSubmitResponse()
    response.paymentsProcedureStatus.value = NO_PROCEDURE
  }

  /** Rejects on a failure, and gives nothing when a later call has overtaken it. */
  function loadPaymentSystem(id: string): Promise<Info | undefined> {
    if (id === openedId) return info.refresh(id)
    openedId = id
    forgetForm()
    return info.load(id)
  }

  /** Asks again for what a payment may have changed, and leaves the form as it is filled in. */
  async function refreshPaymentSystem(): Promise<void> {
    // What is still being loaded is fresh, and its failure is for the page that waits for it.
    if (openedId && info.status.value === 'ready') await info.refresh(openedId).catch(reportQuietly)
  }

  /** For a details page that goes away. Only the answer of a finished payment stays. */
  function leavePaymentSystem(keepTaxAmounts = false) {
    visit.cancel()
    forgetCard()
    const isMidway = response.redirectUrl.value || response.htmlContent.value
    if (isMidway || steps.formStep.value !== PaymentsFormStep.INITIAL) response.clearSubmitResponse(keepTaxAmounts)
  }

  function clearCurrentStep() {
    if (!steps.nextSteps.value) return
    steps.clearCurrentStep()
    const chosen = card.creditCardToken.value
    forgetCard()
    keepCardChoice(chosen)
    if (!steps.nextSteps.value) response.clearSubmitResponse(true)
  }

  function dropCardSecrets() {
    keepCardChoice(card.creditCardToken.value)
    cardSecretsVersion.value += 1
  }

  function patchSystem(fields: object) {
    if (currentPaymentSystem.value) currentPaymentSystem.value = { ...currentPaymentSystem.value, ...fields }
  }

  function setOpenIn(text: string) {
    const openIn = openInByValue.get(text)
    if (openIn && paymentSystemData.value) patchSystem({ paymentSystemData: { ...paymentSystemData.value, openIn } })
  }

  onLogout(() => {
    openedId = undefined
    forgetForm()
    amounts.amount.value = ''
    amounts.submittedAmount.value = latestPaymentId.value = 0
  })

  return {
    ...card,
    ...errors,
    ...steps,
    ...response,
    ...amounts,
    ...usePaymentSubmitButton({ ...amounts, ...card, isDeposit, formStep: steps.formStep }),
    ...usePaymentUiSchemaAdapter({ ...amounts, ...card, paymentSystemData, lastStep: steps.lastStep }),
    ...usePaymentThirdPartyApps(),
    currentPaymentSystem,
    paymentSystemStatus: info.status,
    paymentSystemData,
    paymentSystemId: computed(() => paymentSystemData.value?.paymentSystemId ?? undefined),
    name: computed(() => paymentSystemData.value?.name ?? ''),
    isAdditionalRegistrationNeeded: computed(() => !!currentPaymentSystem.value?.additionalRegistrationNeeded),
    creditCards,
    latestPaymentId,
    cardSecretsVersion,
    loadPaymentSystem,
    refreshPaymentSystem,
    leavePaymentSystem,
    startTurn: visit.start,
    clearCurrentStep,
    dropCardSecrets,
    setOpenIn,
    setPaymentId: setterOf(latestPaymentId),
    setSelectedBonusModalStatus: (hideNoSelectedBonusModal: boolean) => patchSystem({ hideNoSelectedBonusModal }),
  }
}
