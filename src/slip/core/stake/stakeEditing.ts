/**
 * Turns key names and keypad presses into actions, and applies an action to the stake text. A key
 * first becomes a KeyboardAction, or null when it has no meaning here, and
 * getModifiedStakeInputValue then works out the next text. Nothing is stored, so the caller has to
 * keep the result.
 */
export enum KeyboardInputType {
  NUMBER = 'number',
  DECIMAL = 'decimal',
  BACKSPACE = 'backspace',
}

/** One press on the slip's keypad or on a physical keyboard. */
export interface KeyboardAction {
  action: KeyboardInputType
  value?: string
  /** Start from an empty text, because the present one was not typed. */
  removeCurrentValue?: boolean
}

const SEPARATOR = '.'
const MAX_DECIMALS = 2

export function getKeyBoardInputPayloadByKey(key?: string, removeCurrentValue = false): KeyboardAction | null {
  if (!key) return null
  if (/^\d+$/.test(key)) return { action: KeyboardInputType.NUMBER, value: key, removeCurrentValue }
  // A comma counts as a point, so both give the same text.
  if (/[,.]/.test(key)) return { action: KeyboardInputType.DECIMAL, removeCurrentValue }
  return key.toLowerCase() === 'backspace' ? { action: KeyboardInputType.BACKSPACE } : null
}

export function getKeyboardPayloadFromEvent(
  { key }: { key?: string },
  isInputActive: boolean,
  removeCurrentValue = false,
): KeyboardAction | null {
  return isInputActive ? getKeyBoardInputPayloadByKey(key, removeCurrentValue) : null
}

export function handleBackspace(text: string): string {
  return text.slice(0, -1)
}

export function handleNumber(text: string, digit = ''): string {
  const [, decimals = ''] = text.split(SEPARATOR)
  // "12.34" already has two decimals, so a further 5 leaves it unchanged.
  if (!digit || decimals.length >= MAX_DECIMALS) return text
  // A lone 0 is replaced: 0, 0, 7 gives "7", not "007".
  return text === '0' ? digit : text + digit
}

export function handleDecimalSeparatorInput(text: string): string {
  return text.includes(SEPARATOR) ? text : (text || '0') + SEPARATOR
}

export function getModifiedStakeInputValue(
  text: string,
  { action, value, removeCurrentValue }: KeyboardAction,
): string {
  const base = removeCurrentValue ? '' : text
  switch (action) {
    case KeyboardInputType.BACKSPACE:
      // Uses `text` and not `base`: a preset "10" becomes "1", not an empty text.
      return handleBackspace(text)
    case KeyboardInputType.NUMBER:
      return handleNumber(base, value)
    case KeyboardInputType.DECIMAL:
      return handleDecimalSeparatorInput(base)
    default:
      return base
  }
}
