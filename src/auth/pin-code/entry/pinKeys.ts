/*
 * Defines the keys of the PIN keypad and the length of a PIN. The enum values serve both the
 * on-screen keys and the keyboard, whose key names the entry turns to upper case before matching:
 * "Backspace" becomes BACKSPACE, and "5" stays as it is.
 */
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

/**
 * The entry submits by itself when the last of these digits is typed without an error.
 */
export const PIN_LENGTH = 6

export enum PinButtonEvent {
  VALUE_0 = '0',
  VALUE_1 = '1',
  VALUE_2 = '2',
  VALUE_3 = '3',
  VALUE_4 = '4',
  VALUE_5 = '5',
  VALUE_6 = '6',
  VALUE_7 = '7',
  VALUE_8 = '8',
  VALUE_9 = '9',
  VALUE_00 = '00',
  VISIBILITY = 'VISIBILITY',
  BACKSPACE = 'BACKSPACE',
}

export interface PinButtonProps {
  /** The text on the key. */
  title?: string
  /** What a tap reports. */
  value?: PinButtonEvent
  /** Stands after the title. */
  iconName?: IconName
  /** The key has a surface; true unless given. */
  filled?: boolean
  /** Drawn as pressed. */
  active?: boolean
}

export type PinKey = PinButtonProps & { value: PinButtonEvent }

const digit = (value: PinButtonEvent): PinKey => ({ title: value, value })

export const pinButtonsProps: readonly PinKey[] = [
  digit(PinButtonEvent.VALUE_1),
  digit(PinButtonEvent.VALUE_2),
  digit(PinButtonEvent.VALUE_3),
  digit(PinButtonEvent.VALUE_4),
  digit(PinButtonEvent.VALUE_5),
  digit(PinButtonEvent.VALUE_6),
  digit(PinButtonEvent.VALUE_7),
  digit(PinButtonEvent.VALUE_8),
  digit(PinButtonEvent.VALUE_9),
  { value: PinButtonEvent.VISIBILITY, filled: false, iconName: CommonIconName.VISIBILITY_OFF },
  digit(PinButtonEvent.VALUE_0),
  { value: PinButtonEvent.BACKSPACE, filled: false, iconName: CommonIconName.BACKSPACE },
]

/**
 * Only the visibility key is copied, with its other icon; the shared list stays unchanged.
 */
export function getPinKeys(isVisible: boolean): readonly PinKey[] {
  return pinButtonsProps.map((key) =>
    isVisible && key.value === PinButtonEvent.VISIBILITY ? { ...key, iconName: CommonIconName.VISIBILITY_ON } : key,
  )
}
