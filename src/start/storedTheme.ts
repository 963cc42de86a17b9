import { setThemeClass } from '@/kernel/environment/themeClass'

export function getStoredTheme(): string | null {
  try {
    return localStorage.getItem('theme')
  } catch {
    return null
  }
}

export function applyStoredThemeClass(): void {
  const theme = getStoredTheme()
  // A class name with a blank in it would throw and end the start.
  if (theme && /^\w+$/.test(theme)) setThemeClass(theme)
}
