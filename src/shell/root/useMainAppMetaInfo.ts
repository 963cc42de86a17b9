/*
 * Turns the state of the stores, the route and the device into class names, a theme class and the
 * language of the root element. The class names come from one getter, which `useHtmlClassList`
 * watches as a joined string, so an evaluation that gives the same names leaves the DOM alone.
 */
import { watchEffect } from 'vue'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { DeviceMeta } from '@/kernel/device/DeviceMeta'
import { useRouterStore } from '@/routing/useRouterStore'
import { useLayoutInfo } from '@/shell/layouts/useLayoutInfo'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { CONTENT_READY_CLASS, useAppClassList, useHtmlClassList, useThemeClass } from './rootClasses'

function useRootClasses(): void {
  const root = useRootStore()
  const routerStore = useRouterStore()
  const siteConfig = useSiteConfigStore()
  const theme = useThemeStore()
  const fullscreen = useAppFullscreenStore()
  const { isLanding } = useLayoutInfo()
  const isTablet = DeviceMeta.isTablet()

  // The stores are read inside the getter, or their changes would not be tracked. `isTablet` is a
  // plain value taken once at setup and does not change afterwards.
  useHtmlClassList(() => {
    const states = {
      'app__layout--tablet': isTablet,
      [CONTENT_READY_CLASS]: root.isAppMainContentLoaded,
      'user-select-none': root.isContentSelectionDisabled,
      'app__content--landing': isLanding.value,
      'app__has-top-bar': routerStore.isCurrentRouteHasTopBar,
    }
    // States that are off add nothing: a landing on a phone whose content is ready, with the other
    // states off, adds just `app__content-ready` and `app__content--landing` to the general
    // classes.
    return [
      ...useAppClassList(theme.theme, fullscreen.isAppInFullscreenMode, siteConfig.fontFamily),
      ...Object.entries(states).flatMap(([name, isOn]) => (isOn ? [name] : [])),
    ]
  })
  useThemeClass(() => theme.theme)
}

/** Keeps the root element's classes and language in line with the application and its route. */
export function useMainAppMetaInfo(): void {
  const i18n = useI18nStore()

  useRootClasses()
  watchEffect(() => (document.documentElement.lang = i18n.lang.toLowerCase()))
}
