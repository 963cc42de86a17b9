import { computed, type EmitFn, watch } from 'vue'
import { isValueInRange } from './amountText'
import { FastMoneyMaxPosition } from './FastMoneyMaxPosition'

export interface FastMoneyItem {
  value: number
  label: string
}

export interface FastMoneyChoiceProps {
  /** The quick amounts. */
  items?: readonly FastMoneyItem[]
  /** The chip of this amount is the chosen one. */
  currentValue?: number
  /** A pencil before the chips. */
  showEditButton?: boolean
  /** Disables the quick amounts. */
  disabled?: boolean
  /** Offers the MAX chip. */
  maxEnabled?: boolean
  /** Its amount; with 0 there is no such chip. */
  maxValue?: number
  maxLabel?: string
  /** Its place. */
  maxPosition?: FastMoneyMaxPosition
  /** The smallest amount that can be chosen. */
  minAvailableValue?: number
  /** The largest amount that can be chosen; no limit when absent or 0. */
  maxAvailableValue?: number
  /** Has no effect. */
  isBordered?: boolean
  /** Leaves out the amounts that cannot be chosen, instead of disabling them. */
  hideUnavailableOptions?: boolean
}

export type FastMoneyChoiceEvents = {
  'select-value': [value: number]
  'click-value': [value: number]
  'edit-click': []
  /** The amount has changed to one that no chip has. */
  'clear-fast-sum': []
}

export function useFastMoneyChoice(props: FastMoneyChoiceProps, emit: EmitFn<FastMoneyChoiceEvents>) {
  const isAvailable = (value: number) =>
    isValueInRange(value, { minAmount: props.minAvailableValue ?? 0, maxAmount: props.maxAvailableValue ?? 0 })

  const chips = computed(() => {
    const { items = [], maxEnabled, maxValue, maxLabel = '' } = props
    const amounts = items
      .filter(({ value }) => !props.hideUnavailableOptions || isAvailable(value))
      .map((item) => ({ ...item, isDisabled: props.disabled || !isAvailable(item.value) }))
    const max = maxEnabled && maxValue ? [{ value: maxValue, label: maxLabel, isDisabled: false }] : []
    const all = props.maxPosition === FastMoneyMaxPosition.END ? [...amounts, ...max] : [...max, ...amounts]
    return all.map((chip) => ({ ...chip, isActive: chip.value === props.currentValue }))
  })

  function selectValue(value: number) {
    if (!isAvailable(value)) return
    emit('select-value', value)
    emit('click-value', value)
  }

  watch(
    () => props.currentValue,
    () => chips.value.some(({ isActive }) => isActive) || emit('clear-fast-sum'),
  )

  return { chips, selectValue }
}
