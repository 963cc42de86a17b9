/*
 * Turns the requirements of a bonus into the buttons of its card. A confirmation that the bonus
 * waits for comes before everything else; after that the first unmet requirement chooses the main
 * button, or "Play" if none is left, and the refusal is added where it is available. Buttons that
 * lead to an unregistered route are dropped last. leastDeposit feeds both the deposit label and
 * depositLine, and refuseAvailable decides which of the two may tell the amount.
 */
import { computed } from 'vue'
import { BonusStep, CustomerBonusState, RequirementType, RequirementValueType } from '@/api/enums/bonuses'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { findRequirement } from '@/bonuses/my-bonuses/cards/bonusFacts'
import { ButtonActionType, type CardButton } from '@/bonuses/my-bonuses/cards/cardRecords'
import { isRouteRegistered } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The buttons that only lead to a page. */
export const BUTTON_ROUTES: Partial<Record<ButtonActionType, RouteName>> = {
  [ButtonActionType.DEPOSIT]: RouteName.DEPOSITS,
  [ButtonActionType.DEPOSIT_BONUS_CODE]: RouteName.DEPOSITS,
  [ButtonActionType.IDENTIFICATION]: RouteName.CUSTOMER_VERIFICATION,
  [ButtonActionType.BONUS_CODE_CONFIRMATION]: RouteName.BONUS_CODE_ENTER,
}

/** What the bonus's requirements ask the customer to do next. */
export function useGeneralCardButtons(
  props: { bonus: CustomerBonus; bonusState?: CustomerBonusState },
  getRefuseButton: () => CardButton,
) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()

  const find = (type: RequirementType) => findRequirement(props.bonus, type)
  // A requirement that the bonus does not have counts as met; one without a satisfied flag counts
  // as unmet.
  const isUnsatisfied = (type: RequirementType) => !!find(type) && !find(type)?.satisfied
  // Looks at the step and at whether the requirement exists, not at its satisfied flag.
  const isWaitingFor = (type: RequirementType) => props.bonus.step === BonusStep.REQUIREMENTS && !!find(type)

  const leastDeposit = computed(() => {
    const { requiredValue, valueType } = find(RequirementType.DEPOSIT) ?? {}
    // The text '0' is truthy and passes, giving a value of 0: getDepositLabel then says that there
    // is no minimum, while depositLine stays undefined.
    if (!requiredValue || !isWaitingFor(RequirementType.DEPOSIT)) return undefined
    const value = Number(requiredValue)
    // A count is shown as it came, without a currency.
    return { value, text: valueType === RequirementValueType.COUNT ? requiredValue : formatMoney(value) }
  })

  // Beside the refusal the deposit button has no room for the amount, so a line above it tells that.
  const depositLine = computed(() =>
    props.bonus.refuseAvailable && leastDeposit.value?.value
      ? $t('TOVU_BONUSES_MAKE_DEPOSIT_FROM', { amount: leastDeposit.value.text })
      : undefined,
  )

  // For a required value of '10' the label ends in the formatted 10. Past the requirements step,
  // or beside a refusal, it names no amount.
  function getDepositLabel(): string {
    const least = leastDeposit.value
    if (!least || props.bonus.refuseAvailable) return $t('TOVU_BONUSES_DEPOSIT_BUTTON')
    if (least.value <= 0) return $t('TOVU_BONUSES_DEPOSIT_NO_MIN_BUTTON')
    return `${$t('TOVU_BONUSES_DEPOSIT_FROM_BUTTON')} ${least.text}`
  }

  function createButton(id: ButtonActionType, label: string): CardButton {
    const isOffered = props.bonusState === CustomerBonusState.AVAILABLE
    return { id, label, kind: isOffered ? ButtonKind.MONOCHROME : ButtonKind.PRIMARY }
  }

  // The order of the checks is the order in which the customer is led: with both deposit and
  // identification unmet, only the deposit button shows.
  function getMainButton(): CardButton {
    if (isUnsatisfied(RequirementType.DEPOSIT)) return createButton(ButtonActionType.DEPOSIT, getDepositLabel())
    if (isUnsatisfied(RequirementType.DEPOSIT_BONUS_CODE)) {
      return createButton(ButtonActionType.DEPOSIT_BONUS_CODE, $t('TOVU_BONUS_CODE_AND_DEPOSIT'))
    }
    if (isUnsatisfied(RequirementType.IDENTIFICATION)) {
      return createButton(ButtonActionType.IDENTIFICATION, $t('TOVU_BONUSES_IDENTIFICATION_BUTTON'))
    }
    return createButton(ButtonActionType.PLAY, $t('TOVU_BONUSES_PLAY_BUTTON'))
  }

  // While a confirmation is awaited, its button stands alone, without the refusal even if that is
  // available.
  function getButtons(): CardButton[] {
    if (isWaitingFor(RequirementType.CONFIRMATION)) {
      return [createButton(ButtonActionType.CONFIRMATION, $t('TOVU_TO_PARTICIPATE'))]
    }
    if (isWaitingFor(RequirementType.BONUS_CODE_CONFIRMATION)) {
      return [createButton(ButtonActionType.BONUS_CODE_CONFIRMATION, $t('TOVU_BONUSES_ACTIVATE_BUTTON'))]
    }
    return props.bonus.refuseAvailable ? [getMainButton(), getRefuseButton()] : [getMainButton()]
  }

  // Ids without an entry in BUTTON_ROUTES, such as PLAY, always stay. The list can end up empty: a
  // bonus waiting for its code shows no button where the page for entering it is not registered.
  const buttons = computed(() =>
    getButtons().filter(({ id }) => !BUTTON_ROUTES[id] || isRouteRegistered(BUTTON_ROUTES[id])),
  )

  return { buttons, depositLine }
}
