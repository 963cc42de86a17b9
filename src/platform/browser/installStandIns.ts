/*
 * Builds a browser version of each plugin, lays the supplied ones over them in
 * `globalThis.NativePlugins`, and then starts the lifecycle events. Every factory runs, even where
 * the page brought its own plugin, so a factory should put off costly work until its first use, as
 * the key store does with its database.
 */
import { removeLoadingMarkup } from '@/platform/loadingMarkup'
import type { SuppliedPlugins } from '@/platform/shellPlugins'
import { createCookiesStandIn } from './cookiesStandIn'
import { createFileStandIns } from './fileStandIns'
import { createHttpStandIn } from './httpStandIn'
import { createInAppBrowserStandIn } from './inAppBrowserStandIn'
import { createKeyStoreStandIn } from './keyStoreStandIn'
import { startLifecycleEvents } from './lifecycleStandIn'
import {
  createInsetsStandIn,
  createOrientationStandIn,
  createSystemBarsStandIn,
  createSystemThemeStandIn,
} from './screenStandIns'
import { createClipboardStandIn, createSharingStandIn } from './sharingStandIns'
import { createUniqueDeviceIdStandIn } from './uniqueDeviceIdStandIn'
import { createWebSocketStandIn } from './webSocketStandIn'

/** Gives every plugin that the page was not supplied with a browser version, then announces the device. */
export function installStandIns(): void {
  // `Required` turns a plugin that is left out into a type error. One without a browser
  // counterpart has to be named as null.
  const standIns: Required<SuppliedPlugins> = {
    lifecycle: { platformId: 'browser', version: '1.0.0' },
    device: { version: '13' },
    appVersion: { version: '1.0.0' },
    uniqueDeviceId: createUniqueDeviceIdStandIn(),
    keyStore: createKeyStoreStandIn(),
    http: createHttpStandIn(),
    networkInformation: {
      // A getter, so each read gives the connection of that moment and not that of the start.
      get type() {
        return navigator.onLine ? 'unknown' : 'none'
      },
    },
    webSocket: createWebSocketStandIn(),
    cookies: createCookiesStandIn(),
    inAppBrowser: createInAppBrowserStandIn(),
    // No system hands links to a browser tab.
    links: { subscribe() {} },
    insets: createInsetsStandIn(),
    systemBars: createSystemBarsStandIn(),
    systemTheme: createSystemThemeStandIn(),
    splash: { hide: removeLoadingMarkup },
    orientation: createOrientationStandIn(),
    // A browser has nothing like these.
    appsFlyer: null,
    advertisingId: null,
    crashReporting: null,
    biometrics: null,
    smsRetriever: null,
    deviceShield: null,
    pushMessaging: null,
    apkUpdater: null,
    market: null,
    appLauncher: null,
    liveUpdate: null,
    openVpn: null,
    tunnelVpn: null,
    identityVerification: null,
    intercom: null,
    recaptcha: { verify: (_siteKey, _onSuccess, onFailure) => onFailure(new Error('Not available in a browser')) },
    dialogs: {
      alert(message, onDismissed) {
        window.alert(message)
        onDismissed()
      },
    },
    clipboard: createClipboardStandIn(),
    sharing: createSharingStandIn(),
    ...createFileStandIns(),
  }
  globalThis.NativePlugins = { ...standIns, ...globalThis.NativePlugins }
  startLifecycleEvents()
}
