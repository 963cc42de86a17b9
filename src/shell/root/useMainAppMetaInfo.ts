import { useHead } from '@unhead/vue'
import { useSeoMetaProperties } from '@/analytics/seo/useSeoMetaProperties'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { DeviceMeta } from '@/kernel/device/DeviceMeta'
import { useRouterStore } from '@/routing/useRouterStore'
import { useLayoutInfo } from '@/shell/layouts/useLayoutInfo'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useMetaTheme } from '@/stores/theme/useMetaTheme'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { CONTENT_READY_CLASS, useAppClassList, useHtmlClassList, useThemeClass } from './rootClasses'

const VIEWPORT = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no, viewport-fit=cover'

function useRootClasses(): void {
  const root = useRootStore()
  const routerStore = useRouterStore()
  const siteConfig = useSiteConfigStore()
  const theme = useThemeStore()
  const fullscreen = useAppFullscreenStore()
  const { isLanding } = useLayoutInfo()
  const isTablet = DeviceMeta.isTablet()

  useHtmlClassList(() => {
    const states = {
      'app__layout--tablet': isTablet,
      [CONTENT_READY_CLASS]: root.isAppMainContentLoaded,
      'user-select-none': root.isContentSelectionDisabled,
      'app__content--landing': isLanding.value,
      'app__has-top-bar': routerStore.isCurrentRouteHasTopBar,
    }
    return [
      ...useAppClassList(theme.theme, fullscreen.isAppInFullscreenMode, siteConfig.fontFamily),
      ...Object.entries(states).flatMap(([name, isOn]) => (isOn ? [name] : [])),
    ]
  })
  useThemeClass(() => theme.theme)
}

/** Keeps the root element's classes and the document head in line with the application and its route. */
export function useMainAppMetaInfo(): void {
  const i18n = useI18nStore()
  const { themeColor } = useMetaTheme()
  const { metaTitle, metaTags, metaScripts } = useSeoMetaProperties()

  useRootClasses()
  useHead(() => ({
    title: metaTitle.value,
    htmlAttrs: { lang: i18n.locale.split('_')[0]?.toLowerCase() },
    meta: [
      { charset: 'utf-8' },
      { name: 'format-detection', content: 'telephone=no' },
      { name: 'theme-color', content: themeColor.value },
      { name: 'viewport', content: VIEWPORT },
      ...metaTags.value,
    ],
    script: metaScripts.value,
  }))
}
