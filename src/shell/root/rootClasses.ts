import { type MaybeRefOrGetter, toValue, watch, watchEffect } from 'vue'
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

/** Keeps the listed classes on the root element, and leaves alone those that others have set. */
export function useHtmlClassList(classes: MaybeRefOrGetter<string[]>): void {
  const { classList } = document.documentElement
  watch(
    () => toValue(classes).join(' '),
    (list, _, onCleanup) => {
      const names = list.split(' ').filter(Boolean)
      classList.add(...names)
      onCleanup(() => classList.remove(...names))
    },
    { immediate: true },
  )
}

/** Also takes away the theme class that the page's head script has set. */
export function useThemeClass(theme: MaybeRefOrGetter<Theme>): void {
  watchEffect(() => setThemeClass(toValue(theme)))
}
