import type { BaseInputEvents, InputFilledEvents, InputIconEvents } from '@/forms/inputs/core/inputEvents'
import type { BaseInputProps, InputIconProps } from '@/forms/inputs/core/inputProps'
import type { TextInputTypes } from '@/forms/inputs/core/inputTypes'
import type { InputHintEvents, InputHintProps } from '@/forms/inputs/frame/hintProps'
import type { MaskOptions } from '@/forms/inputs/mask/maskPattern'

export interface TextInputProps extends BaseInputProps, InputHintProps, InputIconProps {
  /** What the field is for; it chooses the keyboard. */
  type?: TextInputTypes
  /** Lays the digits into a pattern. The value then holds the digits alone. */
  mask?: string | MaskOptions
  /** The id of a list of suggestions. */
  list?: string
  /** Keeps the keystrokes out of the web counter's recordings. */
  isYmDisableKeys?: boolean
  /** Shows the value on a button instead of a text field. */
  isButtonMode?: boolean
  /** The length at which the field is filled. */
  maxSymbols?: number
  /** A regular expression that the text must match. */
  regexp?: string
  /** Gives the value of what is typed. The field itself shows it when it is left. */
  rewrite?: (typed: string) => string
  /** Takes digits alone, and those of a text such as "246 810". */
  isCode?: boolean
}

export interface TextInputEvents extends BaseInputEvents, InputIconEvents, InputFilledEvents, InputHintEvents {
  keydown: [event: KeyboardEvent]
  click: []
  clear: []
}
