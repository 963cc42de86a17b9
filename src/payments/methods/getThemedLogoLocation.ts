/*
 * Fills the theme into a logo path: '/logos/{theme}/a.svg' becomes 'logos/dark/a.svg' in the dark
 * theme, and a missing path gives an empty string.
 */
import { Theme } from '@/kernel/enums/Theme'

export function getThemedLogoLocation(system: { logoSrcThemed?: string | null }, theme: Theme): string {
  return (system.logoSrcThemed ?? '').replace(/^\//, '').replace('{theme}', theme === Theme.DARK ? 'dark' : 'light')
}
