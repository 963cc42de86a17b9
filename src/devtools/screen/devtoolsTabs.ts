/*
 * Holds the table of tabs for the devtools screen and hands out the ones that may be shown now.
 * The screen asks for the list once during its setup, wraps each loader in a lazy component, and
 * looks up the tab in the address by its id. The table's order reaches the strip unchanged, while
 * the screen sorts its select options by label. A tab that is filtered out here therefore vanishes
 * from the strip, the options and the address lookup alike.
 */
import { isActivityReporterAllowed } from '@/analytics/activity/collectActivityEvents'
import type { ComponentLoader } from '@/routing/lazy/importComponent'

/**
 * An id does three jobs: it is the route parameter, the value of the select option and the stem of
 * the component's name, so it must be unique and stay stable for saved addresses.
 */
export interface DevtoolsTab {
  /** The last part of the tab's address. */
  id: string
  /** Not translated. */
  label: string
  /**
   * A function and not a component, so that building the table imports none of the tabs.
   */
  component: ComponentLoader
  /** Asked once, when the screen opens. Without it the tab is always there. */
  isAvailable?: () => boolean
}

/**
 * Shown when the address matches no tab. It has to equal the id of an entry that is always there,
 * or the fallback would find nothing and the screen would have no active tab.
 */
export const DEFAULT_TAB_ID = 'general'

/** In the order of the strip. Each tab loads when it is opened. */
const TABS: readonly DevtoolsTab[] = [
  { id: 'general', label: 'General', component: () => import('@/devtools/general/GeneralTab.vue') },
  { id: 'debug', label: 'Debug', component: () => import('@/devtools/debug/DebugTab.vue') },
  { id: 'apk-info', label: 'APK Info', component: () => import('@/devtools/native/NativeAppInfoTab.vue') },
  { id: 'localstorage', label: 'LC', component: () => import('@/devtools/storage/LocalStorageTab.vue') },
  { id: 'cookies', label: 'Cookies', component: () => import('@/devtools/storage/CookiesTab.vue') },
  { id: 'api', label: 'API', component: () => import('@/devtools/api/APITab.vue') },
  { id: 'data', label: 'Data', component: () => import('@/devtools/data/DataTab.vue') },
  { id: 'navigation', label: 'Navigation', component: () => import('@/devtools/navigation/NavigationTab.vue') },
  { id: 'vpn', label: 'VPN', component: () => import('@/devtools/native/vpn/NativeVPNTab.vue') },
  { id: 'appflow', label: 'AppFlow', component: () => import('@/devtools/native/updates/NativeAppflowTab.vue') },
  {
    id: 'apk-update',
    label: 'APK Update',
    // Each path is written out in full because a bundler finds the chunks to split off by reading
    // such literals; one assembled from the id could not be followed reliably.
    component: () => import('@/devtools/native/updates/NativeApkUpdateTab.vue'),
  },
  { id: 'apk-backup', label: 'APK Backup', component: () => import('@/devtools/native/NativeBackupTab.vue') },
  {
    id: 'apk-push-notifications',
    label: 'APK Push Notifications',
    // The screen appends "-tab" to the id, so this component is named
    // "apk-push-notifications-tab".
    component: () => import('@/devtools/native/NativePushNotificationsTab.vue'),
  },
  { id: 'apk-appsflyer', label: 'APK Appsflyer', component: () => import('@/devtools/native/NativeAppsflyerTab.vue') },
  {
    id: 'apk-actions',
    label: 'APK Actions',
    component: () => import('@/devtools/native/actions/NativeActionsTab.vue'),
  },
  { id: 'plugins', label: 'Plugins', component: () => import('@/devtools/native/plugins/NativePluginsTab.vue') },
  {
    id: 'inappbrowser',
    label: 'InAppBrowser',
    // Ids are compared exactly, letter case included: "inappbrowser" in the address finds this
    // tab, while "InAppBrowser", as in the label, falls back to the default one.
    component: () => import('@/devtools/native/browser/NativeInAppBrowserTab.vue'),
  },
  { id: 'customer', label: 'Customer', component: () => import('@/devtools/data/CustomerTab.vue') },
  { id: 'analytics', label: 'Analytics', component: () => import('@/devtools/analytics/AnalyticsTab.vue') },
  { id: 'index', label: 'Index', component: () => import('@/devtools/index-document/IndexTab.vue') },
  { id: 'performance', label: 'Perf', component: () => import('@/devtools/performance/PerformanceTab.vue') },
  { id: 'chunks', label: 'Chunks', component: () => import('@/devtools/build/chunks/ChunksTab.vue') },
  { id: 'affiliates', label: 'Affiliates', component: () => import('@/devtools/analytics/AffiliatesTab.vue') },
  { id: 'deeplinks', label: 'Deep Links', component: () => import('@/devtools/probes/DeepLinksTab.vue') },
  { id: 'sportline', label: 'Sportline', component: () => import('@/devtools/probes/SportlineTab.vue') },
  { id: 'virtualsport', label: 'Virtual Sport', component: () => import('@/devtools/showcase/VirtualSportTab.vue') },
  { id: 'captcha', label: 'Captcha', component: () => import('@/devtools/captcha/CaptchaTab.vue') },
  { id: 'feature-flags', label: 'Feature Flags', component: () => import('@/devtools/build/FeatureFlagsTab.vue') },
  { id: 'events', label: 'Events', component: () => import('@/devtools/probes/EventsTab.vue') },
  { id: 'errors', label: 'Errors', component: () => import('@/devtools/errors/ErrorsTab.vue') },
  { id: 'templates', label: 'Templates', component: () => import('@/devtools/build/TemplatesTab.vue') },
  { id: 'viz', label: 'VIZ', component: () => import('@/devtools/translations/VizTab.vue') },
  { id: 'pwa', label: 'PWA', component: () => import('@/devtools/performance/PWATab.vue') },
  { id: 'components', label: 'Components', component: () => import('@/devtools/showcase/ComponentsTab.vue') },
  { id: 'Forms', label: 'Forms', component: () => import('@/devtools/showcase/FormsTab.vue') },
  { id: 'test-button', label: 'Test Button', component: () => import('@/devtools/probes/TestButtonTab.vue') },
  { id: 'dce', label: 'DCE', component: () => import('@/devtools/build/elimination/DCETab.vue') },
  { id: 'websocket', label: 'Websocket', component: () => import('@/devtools/socket/WebSocketTab.vue') },
  { id: 'widgets', label: 'Widgets', component: () => import('@/devtools/showcase/WidgetsTab.vue') },
  {
    id: 'activity-reporter',
    label: 'Activity Reporter',
    // The one entry with a condition. The check is handed over uncalled, so it runs when the list
    // is requested and not when this module loads.
    component: () => import('@/devtools/analytics/ActivityReporterTab.vue'),
    isAvailable: isActivityReporterAllowed,
  },
  { id: 'smartico', label: 'Smartico', component: () => import('@/devtools/probes/smartico/SmarticoTab.vue') },
]

/**
 * Returns a new array on each call, so a caller may reorder it without touching the table; the
 * entries themselves are shared.
 */
export function getDevtoolsTabs(): DevtoolsTab[] {
  // An entry without a check yields undefined, which becomes true. A check that answers false
  // stays false, because ?? replaces nothing but null and undefined; with || the tab would be
  // kept.
  return TABS.filter(({ isAvailable }) => isAvailable?.() ?? true)
}
