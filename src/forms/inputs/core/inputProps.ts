import type { IconName } from '@/vocabulary/icons/IconName'

/** What nearly every input takes. */
export interface BaseInputProps {
  /** The name in the emitted records. */
  name?: string
  /** The text; the input keeps its own copy and follows every change of this one. */
  value?: string | null
  label?: string
  /** Shown while the field is empty. */
  placeholder?: string
  /** The autofill hint. */
  autocomplete?: string
  /** Takes no input and shows a lock. */
  disabled?: boolean
  /** Takes no input, but can be focused and copied. */
  readonly?: boolean
  /** Takes the focus when it is or becomes true. */
  autofocus?: boolean
  isLarge?: boolean
}

export interface InputIconProps {
  /** The icon before the text. */
  prefixIconName?: IconName
  /** The icon after the text; the clear button takes its place. */
  suffixIconName?: IconName
  /** What a screen reader calls that icon when it is a button. */
  suffixIconTitle?: string
  /** Makes both icons buttons. */
  clickableIcon?: boolean
  /** The label of a text button at the end, which replaces the icons there. */
  suffixButtonLabel?: string
  /** Keeps the suffix icon, instead of the lock, while disabled. */
  allowDisabledSuffix?: boolean
}
