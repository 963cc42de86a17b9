import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import type { VSelectOption } from './VSelectOption'

/** The closed select, as the customer sees it. */
export interface SelectFaceProps {
  selectedValue?: string
  /** The text of the chosen value. */
  selectedLabel?: string
  /** Shown while nothing is chosen. */
  placeholder?: string
  /** The caption inside the box. */
  label?: string
  /** Takes no input and shows a lock. */
  disabled?: boolean
  /** Takes the focus when it is or becomes true. */
  autofocus?: boolean
  /** The ring of an error. */
  hasError?: boolean
  /** Leaves room for an icon before the text. */
  hasIconPrefix?: boolean
  /** Nothing is chosen. */
  isEmpty?: boolean
  isLarge?: boolean
  /** The values are country codes, shown with their flags. */
  isCountrySelector?: boolean
  /** What a surrounding frame puts on the control: its id and its ties to caption and hint. */
  controlAttrs?: Record<string, string | boolean | undefined>
}

export interface BaseSelectProps extends SelectFaceProps {
  /** The name in the emitted records. */
  name?: string
  /** What can be chosen. */
  options?: readonly VSelectOption[]
}

export interface SelectEvents<Payload = InputValueEvent> {
  change: [event: Payload]
  focus: [event: Payload]
  blur: [event: Payload]
}

export function pickFaceProps(props: BaseSelectProps): SelectFaceProps {
  const { selectedValue, selectedLabel, placeholder, label, disabled, autofocus, controlAttrs } = props
  const { hasError, hasIconPrefix, isEmpty, isLarge, isCountrySelector } = props
  const looks = { hasError, hasIconPrefix, isEmpty, isLarge, isCountrySelector }
  return { selectedValue, selectedLabel, placeholder, label, disabled, autofocus, controlAttrs, ...looks }
}
