import type { SwitchKind } from './SwitchKind'

export interface SwitchProps {
  /** The name of the input. */
  name?: string
  /** On or off. The switch never changes it: its owner does, on `change`. */
  checked?: boolean
  /** Dimmed and out of reach. */
  disabled?: boolean
  /** Looks as usual but does not change. */
  readonly?: boolean
  kind?: SwitchKind
  /** Takes the focus whenever this turns true. */
  autofocus?: boolean
  /** What a screen reader calls a switch without a label. */
  ariaLabel?: string
}

export interface VCoreSwitchProps extends SwitchProps {
  /** The look under a pointer. */
  isHover?: boolean
}

export interface VSwitchProps extends SwitchProps {
  /** The text, unless the default slot is given. */
  label?: string
  /** Hides the row. */
  hidden?: boolean
}

export type VCoreSwitchEvents = {
  change: [checked: boolean]
  input: [checked: boolean]
  focus: [checked: boolean]
  blur: [checked: boolean]
  'animation-completed': [checked: boolean]
}

export type VSwitchEvents = VCoreSwitchEvents & { click: [event: MouseEvent] }
