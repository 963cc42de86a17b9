const THEME_CLASS_PREFIX = 'app__theme--'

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
  if (!theme || !/^\w+$/.test(theme)) return

  const { classList } = document.documentElement
  classList.remove(...[...classList].filter((name) => name.startsWith(THEME_CLASS_PREFIX)))
  classList.add(THEME_CLASS_PREFIX + theme.toLowerCase())
}
