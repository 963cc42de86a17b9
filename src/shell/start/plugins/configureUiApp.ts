/*
 * Installs the plugins, directives and hooks that a Vue application here needs before it is
 * mounted. The work is split in two, so that an application can take the shared part without the
 * global error handlers. Both functions change the application they are given and return that same
 * one, which lets calls be chained.
 */
import type { App } from 'vue'
import { AnalyticsPlugin } from '@/analytics/AnalyticsPlugin'
import { useQueryManager } from '@/api/query-parameters/queryManager'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { configureErrorHandler } from '@/shell/start/configureErrorHandler'
import { I18nPlugin } from '@/stores/i18n/I18nPlugin'
import { createStoreThemeGetter, ThemePlugin } from '@/stores/theme/ThemePlugin'
import { CmsUtilsPlugin } from '@/support/cms/cmsUtils'
import { CopyToClipboardPlugin } from '@/ui-kit/clipboard/useCopyToClipboard'
import { configureTestLocators, normalizeAutomationSwitch } from '@/ui-kit/directives/automationSwitch'
import { vDataTestUnit } from '@/ui-kit/directives/vDataTest'
import { vNativeDocumentLink } from '@/ui-kit/directives/vNativeDocumentLink'
import { EnvironmentPlugin, RouterNamePlugin } from './templateGlobals'

/** What the main application and the error application both need before they render. The stores' plugin comes first. */
export function configureUiAppEssentials(app: App): App {
  // Any truthy value switches on Vue's component timings, so a text such as "0" would do so too.
  app.config.performance = Boolean(useQueryManager().getParameter(QueryParameterName.UI_PERFORMANCE))
  app
    .use(EnvironmentPlugin)
    .directive('data-test-unit', vDataTestUnit)
    .directive('native-document-link', vNativeDocumentLink)
    .use(I18nPlugin)
    .use(RouterNamePlugin)
    .use(CopyToClipboardPlugin)
    .use(CmsUtilsPlugin)
    .use(ThemePlugin, createStoreThemeGetter())
  // A prerendered page is drawn without a visitor, so analytics is left out there.
  return isPrerendering() ? app : app.use(AnalyticsPlugin)
}

/** What the main application alone has: the test hooks and the handlers of uncaught errors. */
export function configureUiApp(app: App): App {
  configureTestLocators(app)
  normalizeAutomationSwitch()
  return configureErrorHandler(app)
}
