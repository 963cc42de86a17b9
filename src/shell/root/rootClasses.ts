import { useHead } from '@unhead/vue'
import { type MaybeRefOrGetter, toValue, watchEffect } from 'vue'
import { TovuFontFamily } from '@/api/enums/settings'
import type { Theme } from '@/kernel/enums/Theme'
import {
  BROWSER,
  LAYOUT,
  MODERNITY,
  PLATFORM_KEY,
  PRODUCT,
  RENDERING,
  SKIN,
  STYLE,
} from '@/kernel/environment/rootClassKeys'
import { getThemeClass, setThemeClass } from '@/kernel/environment/themeClass'
import { type ConditionName, useConditionValue } from '@/stores/layout/useConditionValue'

export const CONTENT_READY_CLASS = 'app__content-ready'

const SHOWN_CONDITIONS: readonly ConditionName[] = [
  PRODUCT,
  RENDERING,
  PLATFORM_KEY,
  MODERNITY,
  'env',
  SKIN,
  STYLE,
  'os',
  LAYOUT,
  BROWSER,
]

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
  watchEffect(() => setThemeClass(toValue(theme)))
}
