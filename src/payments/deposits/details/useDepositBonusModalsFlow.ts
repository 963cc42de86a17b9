/*
 * Checks a deposit against its bonus and turns the customer's answers into one outcome for the
 * caller to act on. Validation first looks for a single question when the site configuration asks
 * for that, and otherwise runs two separate checks in turn. Both ways describe a question as data
 * and pass it to one asking function, which shows the dialog, reports the answer and runs its side
 * effect. Amounts and the selected bonus are read from the deposit store, while the form output
 * tells which fields were really submitted.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CustomerConfig } from '@/api/enums/customer'
import { useBonusStore } from '@/bonuses/wallets/useBonusStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { toWholeAmount } from '@/payments/amount/amountText'
import { formatMinimumDeposit } from '@/payments/bonus/bonusFacts'
import { setDepositAmount } from '@/payments/bonus/setDepositAmount'
import { findBonusByCampaignId } from '@/payments/core/deposit/findBonusByCampaignId'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { PaymentFormFieldName } from '@/payments/core/paymentsEnums'
import { askDialog } from '@/stores/dialogs/askDialog'
import { DialogAction, DialogPriority } from '@/stores/dialogs/dialogEnums'
import type { DialogButton, DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { useUserStore } from '@/stores/user/useUserStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { IconSize } from '@/vocabulary/icons/IconSize'

/**
 * The separate checks end only in CONTINUE_SUBMIT or CANCEL_SUBMIT. The other outcomes come from
 * the single question and need extra work by the caller.
 */
export enum DepositSubmitModalActions {
  /** Deposit what the bonus needs, instead of the typed amount. */
  SELECTED_BONUS_MIN_AMOUNT = 'SELECTED_BONUS_MIN_AMOUNT',
  WITHOUT_BONUS = 'WITHOUT_BONUS',
  BONUS_LIST = 'BONUS_LIST',
  DEPOSITS_LIST = 'DEPOSITS_LIST',
  CONTINUE_SUBMIT = 'CONTINUE_SUBMIT',
  /**
   * Also the outcome when a dialog ends without one of its two answers.
   */
  CANCEL_SUBMIT = 'CANCEL_SUBMIT',
}

/**
 * The optional onPress runs after the answer is reported and before its outcome is returned.
 */
interface Answer extends DialogButton {
  outcome: DepositSubmitModalActions
  onPress?(): void
}

/**
 * The order of the answers matters: the first becomes the confirm button with the shield icon, the
 * second the additional button.
 */
interface Question extends Pick<DialogOptions, 'title' | 'confirmMessage' | 'priority'> {
  answers: [proceed: Answer, other: Answer]
  isUnreported?: boolean
}

const { SELECTED_BONUS_MIN_AMOUNT, WITHOUT_BONUS, BONUS_LIST, DEPOSITS_LIST, CONTINUE_SUBMIT, CANCEL_SUBMIT } =
  DepositSubmitModalActions

/**
 * The two answers go out as different events with different actions, but share one label. The
 * system id is read from the store at the moment of the answer.
 */
function reportAnswer({ label }: Answer, isProceed: boolean) {
  useAnalyticsService().pushDL(isProceed ? CommonEvent.CTA_BUTTON : CommonEvent.ACTION_BUTTON, {
    event_action: isProceed
      ? EventActionGoogleAnalytics.DEPOSIT_METHOD_PROCEED_BUTTON_CLICKS
      : EventActionGoogleAnalytics.DEPOSIT_METHOD_DETAILS_BUTTON_CLICKS,
    event_label: 'Deposit proceed without bonus popup',
    click_text: label,
    system_id: useDepositStore().paymentSystemId,
  })
}

async function ask({
  answers: [proceed, other],
  isUnreported,
  ...texts
}: Question): Promise<DepositSubmitModalActions> {
  const buttons = [
    { label: proceed.label, iconName: CommonIconName.SHIELD, iconSize: IconSize.SIZE_16 },
    { label: other.label, kind: other.kind ?? ButtonKind.TRANSPARENT, action: DialogAction.ADDITIONAL_BUTTON },
  ]
  // The keys must match the actions the buttons send. The first button names none and is looked up
  // under CONFIRM.
  const answers = new Map([
    [DialogAction.CONFIRM, proceed],
    [DialogAction.ADDITIONAL_BUTTON, other],
  ])
  const action = await askDialog({ ...texts, iconName: CommonIconName.PROMOS_NO, buttons })
  const answer = action && answers.get(action)
  // A dismissed dialog is neither reported nor followed by a side effect. It counts as a refusal
  // to pay.
  if (!answer) return CANCEL_SUBMIT
  if (!isUnreported) reportAnswer(answer, answer === proceed)
  answer.onPress?.()
  return answer.outcome
}

/** The questions that are asked before a deposit which does not fit its bonus. */
export function useDepositBonusModalsFlow() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const { isPaymentsBonusSelectorV2AlternativeLEnabled, isPaymentsBonusSelectorV2WelcomeUnselected } =
    usePaymentsConfig()
  const deposit = useDepositStore()
  const bonuses = useBonusStore()

  // When only listed amounts are allowed, the first one above the bonus minimum is taken: a
  // minimum of 100 with 50, 150 and 200 gives 150. With free typing, or with no larger amount in
  // the list, the minimum itself is used. Rounding then turns 99.5 into 100.
  const selectedBonusMinAmountWithSuggestions = computed(() => {
    const { allowInputSuggestedAmountsOnly: isListOnly, suggestedAmounts } = deposit.fastSumOptions
    const least = deposit.selectedBonusMinAmount
    const amount = (isListOnly && suggestedAmounts.find((one) => one > least)) || least
    // As the amount field would show it.
    return toWholeAmount(amount, deposit.paymentSystemData?.maxAmount?.amount ?? 0)
  })

  // When only listed amounts are allowed, the last amount of the first group serves as the
  // maximum, which relies on ascending order. An empty group gives undefined, and the caller then
  // skips its maximum check.
  function getDepositMaximum(): number | undefined {
    const { allowInputSuggestedAmountsOnly: isListOnly, suggestedAmounts, maxAmount } = deposit.paymentSystemData ?? {}
    const amounts = isListOnly && suggestedAmounts?.[0]?.amounts
    return amounts ? amounts.at(-1) : maxAmount?.amount
  }

  // True when the form carries no bonus code although the preselected bonus has top priority. The
  // welcome-unselected setting switches this off.
  const skipsTopBonus = ({ formData }: FormOutput) =>
    !isPaymentsBonusSelectorV2WelcomeUnselected.value &&
    !formData[PaymentFormFieldName.CUST_BCODES] &&
    !!findBonusByCampaignId(bonuses.paymentBonuses, bonuses.preselectedBonus)?.topPriority

  // An amount equal to the minimum passes. A form step without an amount field is never below the
  // bonus, because there is nothing in it to raise.
  const isBelowBonus = ({ formData }: FormOutput) =>
    deposit.selectedBonusMinAmount > deposit.amountAsNumber && PaymentFormFieldName.AMOUNT in formData

  // The default is evaluated at each call, so the label shows the amount in the store at that
  // moment.
  const payAnswer = (outcome: DepositSubmitModalActions, money = deposit.amountAsMoney): Answer => ({
    outcome,
    label: `${$t('TOVU_REPLENISH')} ${money}`,
  })

  /** Where the site asks only the one question that matters most. */
  function findSingleQuestion(output: FormOutput): Question | undefined {
    // The order decides which question wins. A skipped top bonus comes first, then a bonus the
    // system cannot reach, and only then an amount that is too low, since offering to raise it
    // makes sense only within the maximum.
    const maximum = getDepositMaximum()
    if (skipsTopBonus(output)) {
      return {
        title: $t('TOVU_DEPOSIT_BONUS_PRESELECTED_ENABLED_TITLE'),
        confirmMessage: $t('TOVU_DEPOSIT_BONUS_PRESELECTED_ENABLED_DESCRIPTION'),
        answers: [payAnswer(WITHOUT_BONUS), { outcome: BONUS_LIST, label: $t('TOVU_BONUS_CARD_CHOOSE') }],
      }
    }
    // An unknown or zero maximum skips this question. With a bonus minimum of 60000 and a lower
    // maximum, the customer can pay without the bonus or choose another method.
    if (maximum && maximum < deposit.selectedBonusMinAmount) {
      return {
        title: $t('TOVU_DEPOSIT_BONUS_EXCEEDS_DEPOSIT_MAX_TITLE'),
        confirmMessage: $t('TOVU_DEPOSIT_BONUS_EXCEEDS_DEPOSIT_MAX_DESCRIPTION'),
        answers: [payAnswer(WITHOUT_BONUS), { outcome: DEPOSITS_LIST, label: $t('TOVU_CHOOSE_ANOTHER_METHOD') }],
      }
    }
    if (!isBelowBonus(output)) return undefined
    // The first button names the raised amount, not the typed one: with 50 typed and 100 needed it
    // offers 100.
    return {
      title: $t('TOVU_DEPOSIT_BONUS_EXCEEDS_TITLE'),
      confirmMessage: $t('TOVU_DEPOSIT_BONUS_EXCEEDS_DESCRIPTION'),
      answers: [
        payAnswer(SELECTED_BONUS_MIN_AMOUNT, formatMoney(selectedBonusMinAmountWithSuggestions.value)),
        { outcome: WITHOUT_BONUS, label: $t('TOVU_CONTINUE_WITHOUT_BONUS'), kind: ButtonKind.BASE },
      ],
    }
  }

  async function checkNoBonus(output: FormOutput) {
    if (!(skipsTopBonus(output) && deposit.showDepositBonusIntro && deposit.amountAsNumber > 0)) return CONTINUE_SUBMIT
    // The user setting and the modal status are written before the question opens, so they apply
    // whatever the answer is. Saving the setting is not awaited.
    const config = CustomerConfig.HIDE_NO_SELECTED_BONUS_MODAL
    void useUserStore().setAdditionalPropsUser({ config, value: { value: true } })
    deposit.setSelectedBonusModalStatus(true)
    const onPress = () => useEventsBus().emit(BusEvent.DEPOSIT_BONUS_WIDGET_OPEN_LIST, {})
    return ask({
      title: $t('TOVU_DEPOSIT_BONUS_CONFIRM_TITLE'),
      confirmMessage: $t('TOVU_DEPOSIT_BONUS_CONFIRM_MESSAGE'),
      priority: DialogPriority.notification,
      answers: [payAnswer(CONTINUE_SUBMIT), { outcome: CANCEL_SUBMIT, label: $t('TOVU_SELECT_BONUS'), onPress }],
      isUnreported: true,
    })
  }

  async function checkMinimumAmount(output: FormOutput) {
    if (!deposit.currentBonus || !isBelowBonus(output)) return CONTINUE_SUBMIT
    const amount = formatMinimumDeposit(deposit.currentBonus, formatMoney)
    // This answer sets the amount and cancels the current submit, so the new amount goes out only
    // with another press.
    const onPress = () => setDepositAmount(deposit.selectedBonusMinAmount)
    return ask({
      title: $t('TOVU_DEPOSIT_BONUS_CONFIRM_TITLE'),
      confirmMessage: $t('TOVU_DEPOSIT_BONUS_MODAL_MIN_AMOUNT_MESSAGE', { amount }),
      answers: [
        payAnswer(CONTINUE_SUBMIT),
        { outcome: CANCEL_SUBMIT, label: $t('TOVU_DEPOSIT_BONUS_MODAL_CHANGE_SUMMA'), onPress },
      ],
    })
  }

  async function validateDepositBonus(output: FormOutput): Promise<DepositSubmitModalActions> {
    // When the single-question mode finds nothing to ask, control falls through to the checks
    // below.
    const question = isPaymentsBonusSelectorV2AlternativeLEnabled.value && findSingleQuestion(output)
    if (question) return ask(question)
    // The array awaits its entries in order, so the second check starts only after the first
    // question is answered. One cancel is enough to stop the deposit.
    const outcomes = [await checkNoBonus(output), await checkMinimumAmount(output)]
    return outcomes.includes(CANCEL_SUBMIT) ? CANCEL_SUBMIT : CONTINUE_SUBMIT
  }

  return { validateDepositBonus, selectedBonusMinAmountWithSuggestions }
}
