import { computed, ref, watch, type EmitFn } from 'vue'
import { getInputElement } from '@/forms/inputs/core/textEditing'
import { useSlotPresence } from '@/ui-kit/buttons/useSlotPresence'

export interface VRadioProps {
  /** The id of the input. */
  id?: string
  /** The name that the buttons of one group share. */
  name?: string
  /** What the change event's target carries. */
  value?: string | number
  /** The text, unless the default slot is given. */
  label?: string
  /** The line under the text, unless the content slot is given. */
  subTitle?: string
  /** This is the chosen one. */
  checked?: boolean
  disabled?: boolean
  /** The look of an error. */
  error?: boolean | string
  /** A tick in place of the dot. */
  hasIcon?: boolean
  /** The button alone, without the room of a row. */
  hasNoLabel?: boolean
  /** The place in the tab order. */
  tabIndex?: number | string
}

export interface VRadioEvents {
  change: [event: Event]
}

export interface VRadioSlots {
  default?: () => unknown
  content?: () => unknown
}

export function useVRadio(props: VRadioProps, emit: EmitFn<VRadioEvents>, slots: VRadioSlots) {
  const hasDefaultSlot = useSlotPresence(slots, 'default')
  const hasContentSlot = useSlotPresence(slots, 'content')
  const hasLabel = computed(() => hasDefaultSlot.value || !!props.label)
  const hasSubTitle = computed(() => hasContentSlot.value || !!props.subTitle)

  const isChecked = ref(props.checked)
  watch(
    () => props.checked,
    (checked) => (isChecked.value = checked),
  )

  function onChange(event: Event) {
    isChecked.value = !!getInputElement(event)?.checked
    emit('change', event)
  }

  return { isChecked, hasLabel, hasSubTitle, onChange }
}
