import { Theme } from '@/kernel/enums/Theme'

export enum ThemeStorageKey {
  THEME = 'theme',
  /** The first theme that this device used; written once. */
  FIRST_THEME = 'firstTheme',
  IS_AUTO_THEME = 'isAutoTheme',
}

/** The theme that a text names, in any letter case. */
export function parseTheme(value: unknown): Theme | undefined {
  const name = typeof value === 'string' ? value.toUpperCase() : undefined
  return Object.values(Theme).find((theme) => theme === name)
}
