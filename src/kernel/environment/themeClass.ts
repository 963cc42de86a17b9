/*
 * Builds theme class names from one shared prefix, by which the root element's other themes are
 * found and removed.
 */
import { THEME } from './rootClassKeys'

const THEME_CLASS_PREFIX = `app__${THEME}--`

export function getThemeClass(theme: string): string {
  return THEME_CLASS_PREFIX + theme.toLowerCase()
}

/** Makes it the only theme of the root element. */
export function setThemeClass(theme: string): void {
  const { classList } = document.documentElement
  const current = getThemeClass(theme)
  // The wanted class is spared, so setting the same theme again does not take it off in between.
  classList.remove(...[...classList].filter((name) => name.startsWith(THEME_CLASS_PREFIX) && name !== current))
  classList.add(current)
}
