import { computed, type EmitFn, onMounted, ref, watch } from 'vue'
import type { PaymentInputProps } from '@/forms/inputs/amount/usePaymentAmountInput'
import type { BaseInputEvents, InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { roundMoneyAmount } from '@/payments/core/form/kraTax'
import { isMultipleOf } from '@/payments/core/form/usePaymentAmount'
import { useAppRoute } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import type { FormatMoneyOptions } from '@/stores/money/formatMoney'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { getDefaultInitValue, getParsedValue, isValueInRange, toWholeAmount } from './amountText'

export interface PaymentsInputProps {
  /** The amount of a deposit: whole, and not held against the balance. */
  deposit?: boolean
  /** Points to exchange: no error texts on the left. */
  bonus?: boolean
  /** Keeps only the whole part of what is typed. */
  isInt?: boolean
  minAmount?: number
  /** The largest amount; 0 is no limit. */
  maxAmount?: number
  /** The amount must be a multiple of it. */
  allowedIncrement?: number
  /** False when only suggested amounts are taken, and this is none of them. */
  isCurrentValueFromSuggestedAmounts?: boolean
  /** Each new one is applied as a change of the field. */
  inputValue?: string
  /** What the field starts with, unless the address names a sum. */
  defaultInitInputValue?: number
  /** The currency of the hints. */
  currency?: string
  /** What the amount may not exceed. */
  balance?: number
  /** Hides the label. */
  balanceIsHidden?: boolean
  /** The name in the emitted records. */
  name?: string
  /** Replaces the mode's own placeholder. */
  placeholder?: string
  /** Replaces the limits under the field. */
  hintRight?: string
  autofocus?: boolean
  disabled?: boolean
}

export function usePaymentsInput(props: PaymentsInputProps, emit: EmitFn<BaseInputEvents>) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const route = useAppRoute()

  const text = ref('0')
  const typedText = ref('')
  // Checked on a change, not on every text: a field that empties itself on focus is not wrong yet.
  const isInRange = ref(true)
  const fitsIncrement = ref(true)
  let isEdited = false
  /** The start value that made way for typing. By the time it comes back, a bonus may have brought another. */
  const clearedDefault = ref('')

  const limits = computed(() => ({ minAmount: props.minAmount ?? 0, maxAmount: props.maxAmount ?? 0 }))
  const wholePart = computed(() => Number.parseInt(text.value, 10) || 0)
  const isZero = computed(() => !Number.parseFloat(text.value.replace(',', '.')))

  const toFieldAmount = (amount: number) => (props.deposit ? toWholeAmount(amount, limits.value.maxAmount) : amount)
  /** A deposit's sum is what a bonus needs, so it keeps its fraction, to be rounded up. */
  const readSum = (sum: string) => (props.deposit ? Number.parseFloat(sum) : Number.parseInt(sum, 10))
  const startValue = computed(() => {
    const { sum } = route.query
    const wanted = sum === undefined ? props.defaultInitInputValue : readSum(String(sum))
    return toFieldAmount(getDefaultInitValue(wanted ?? 0, limits.value))
  })

  const getRecord = (): InputValueEvent => ({ target: { name: props.name ?? '', value: text.value } })

  function check() {
    isInRange.value = isValueInRange(wholePart.value, limits.value)
    fitsIncrement.value = !props.allowedIncrement || isMultipleOf(wholePart.value, props.allowedIncrement)
  }

  function change(value: string) {
    text.value = value ? getParsedValue(value, props) : '0'
    clearedDefault.value = ''
    check()
    emit('input', getRecord())
    emit('change', getRecord())
  }

  function onChange({ target }: InputValueEvent) {
    typedText.value = target.value
    change(target.value)
  }

  function onInput(event: InputValueEvent) {
    isEdited = true
    onChange(event)
  }

  function onFocus() {
    typedText.value = ''
    if (text.value && !isEdited && text.value === String(startValue.value)) clearedDefault.value = text.value
    if (clearedDefault.value || text.value === '0') text.value = ''
    emit('focus', getRecord())
  }

  function onBlur() {
    // The field that is left shows what will be sent: of whole points, not the 12.5 that was typed for 12.
    typedText.value = ''
    if (isZero.value) {
      text.value = clearedDefault.value || '0'
      check()
    }
    emit('blur', getRecord())
  }

  function push(value = '') {
    const amount = Number(value.replace(',', '.'))
    if (value && amount !== startValue.value) isEdited = true
    change(props.deposit && amount ? String(toFieldAmount(amount)) : value || '0')
  }

  const restart = () => change(String(startValue.value))
  onMounted(restart)
  watch(() => props.minAmount, restart)
  watch(() => props.inputValue, push)

  const isWhole = computed(() => props.deposit || props.bonus)
  const formatMoneyOptions = computed<FormatMoneyOptions>(() =>
    isWhole.value ? { currency: props.currency, minimumFractionDigits: 0, maximumFractionDigits: 0 } : {},
  )

  const error = computed(() => {
    const { bonus, deposit, balance, allowedIncrement: step } = props
    if (bonus) return undefined
    if (!deposit && balance !== undefined && wholePart.value > balance) return $t('TOVU_WITHDRAWAL_AMOUNT_EXEEDS')
    if (props.isCurrentValueFromSuggestedAmounts === false) return $t('TOVU_SUGGESTED_AMOUNTS_ONLY')
    if (fitsIncrement.value || !step) return undefined
    const times = (count: number) => String(roundMoneyAmount(step * count))
    return $t('TOVU_ALLOWED_INCREMENT_ONLY', {
      amount: times(1),
      amount1: times(1),
      amount2: times(2),
      amount3: times(3),
    })
  })

  const limitsHint = computed(() => {
    if (error.value) return undefined
    if (props.hintRight) return props.hintRight
    const { minAmount, maxAmount } = limits.value
    const format = (amount: number) => formatMoney(toFieldAmount(amount), formatMoneyOptions.value)
    // The largest amount may be the balance, and that below the smallest.
    const isRange = maxAmount && minAmount <= maxAmount
    return isRange ? `${format(minAmount)} - ${format(maxAmount)}` : `${$t('TOVU_MIN_STAKE')}: ${format(minAmount)}`
  })

  function getErrorRight(): string | undefined {
    if (isZero.value && text.value) return $t('TOVU_ENTER_PRICE')
    return isInRange.value ? undefined : limitsHint.value
  }

  function getPlaceholderText(): string {
    // It is still the amount, as the chips and the button say, until another is typed.
    if (clearedDefault.value) return formatMoney(Number(clearedDefault.value), formatMoneyOptions.value)
    if (props.placeholder) return props.placeholder
    if (props.deposit) return $t('TOVU_REPLENISH')
    return $t(props.bonus ? 'TOVU_BONUS_EXCHANGE_LABEL' : 'TOVU_WITHDRAW')
  }

  // An amount ends in no point, but the field must keep the one of "12." for the digits that follow.
  const fieldText = computed(() =>
    getParsedValue(typedText.value, props) === text.value ? typedText.value : text.value,
  )

  const fieldProps = computed<PaymentInputProps>(() => ({
    name: props.name,
    value: fieldText.value,
    label: $t('TOVU_PAYMENTS_AMOUNT_LABEL'),
    placeholder: getPlaceholderText(),
    error: error.value,
    errorRight: getErrorRight(),
    errorRightName: isInRange.value ? undefined : $t('TOVU_AMOUNT_OUTSIDE_LIMITS', { range: limitsHint.value ?? '' }),
    hintRight: limitsHint.value,
    maximumFractionDigits: isWhole.value ? 0 : 2,
    formatMoneyOptions: formatMoneyOptions.value,
    isLabelHidden: props.balanceIsHidden,
    autofocus: props.autofocus,
    disabled: props.disabled,
  }))

  return { fieldProps, listeners: { input: onInput, change: onChange, focus: onFocus, blur: onBlur } }
}
