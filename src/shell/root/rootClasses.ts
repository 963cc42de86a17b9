import { useHead } from '@unhead/vue'
import { type MaybeRefOrGetter, toValue, watchEffect } from 'vue'
import { TovuFontFamily } from '@/api/enums/settings'
import type { Theme } from '@/kernel/enums/Theme'
import { type ConditionName, useConditionValue } from '@/stores/layout/useConditionValue'

const THEME_CLASS_PREFIX = 'app__theme--'

export const CONTENT_READY_CLASS = 'app__content-ready'

const SHOWN_CONDITIONS: readonly ConditionName[] = [
  'product',
  'rendering',
  'platform',
  'modernity',
  'env',
  'skin',
  'style',
  'os',
  'layout',
  'browser',
]

export function getThemeClass(theme: Theme): string {
  return THEME_CLASS_PREFIX + theme.toLowerCase()
}

/** The classes that tell the style sheets which build they are in, and how it looks. */
export function useAppClassList(theme?: Theme, isFullscreen = false, fontFamily?: TovuFontFamily): string[] {
  const classes = SHOWN_CONDITIONS.flatMap((name) => {
    const value = useConditionValue(name)
    return value ? [`app__${name}--${value}`] : []
  })
  if (theme) classes.push(getThemeClass(theme))
  if (isFullscreen) classes.push('app__fullscreen')
  if (fontFamily && fontFamily !== TovuFontFamily.DEFAULT) classes.push(`app__font--${fontFamily.toLowerCase()}`)
  return classes
}

/** Makes the list the classes of the root element. */
export function useHtmlClassList(classes: MaybeRefOrGetter<string[]>): void {
  useHead({ htmlAttrs: { class: () => toValue(classes), tagDuplicateStrategy: 'replace' } })
}

/** The head manager renders a moment late, and knows nothing of the theme class that the page's head script has set. */
export function useThemeClass(theme: MaybeRefOrGetter<Theme>): void {
  watchEffect(() => {
    const { classList } = document.documentElement
    const current = getThemeClass(toValue(theme))
    classList.remove(...[...classList].filter((name) => name.startsWith(THEME_CLASS_PREFIX) && name !== current))
    classList.add(current)
  })
}
