/*
 * Tells whether parseTheme recognises a value, dropping the parsed result.
 */
import { parseTheme } from '@/stores/theme/themeValues'

export function isTheme(value: unknown): boolean {
  return parseTheme(value) !== undefined
}
