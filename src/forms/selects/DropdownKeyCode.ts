export enum DropdownKeyCode {
  Tab = 'Tab',
  Space = 'Space',
  ArrowDown = 'ArrowDown',
  ArrowUp = 'ArrowUp',
  ArrowLeft = 'ArrowLeft',
  ArrowRight = 'ArrowRight',
  Backspace = 'Backspace',
  Enter = 'Enter',
  Escape = 'Escape',
}

const KEY_CODES = Object.values(DropdownKeyCode)

/** An on-screen keyboard names no `code`, and the number pad has its own for Enter; their `key` tells. */
export function getDropdownKeyCode({ code, key }: KeyboardEvent): DropdownKeyCode | undefined {
  return KEY_CODES.find((known: string) => known === code || known === key)
}
