import type { BiometricsPlugin, DeviceShieldPlugin, SmsRetrieverPlugin } from './plugins/authPlugins'
import type {
  AppVersionPlugin,
  DevicePlugin,
  KeyStorePlugin,
  LifecyclePlugin,
  UniqueDeviceIdPlugin,
} from './plugins/devicePlugins'
import type { FileChooserPlugin, FilePlugin } from './plugins/filePlugins'
import type { IdentityVerificationPlugin } from './plugins/identityVerificationPlugin'
import type { InAppBrowserPlugin, LinksPlugin } from './plugins/linkPlugins'
import type { IntercomPlugin } from './plugins/messengerPlugin'
import type { CookiesPlugin, HttpPlugin, NetworkInformationPlugin, WebSocketPlugin } from './plugins/networkPlugins'
import type { AppLauncherPlugin, DialogsPlugin } from './plugins/paymentPlugins'
import type { PushMessagingPlugin } from './plugins/pushPlugin'
import type { RecaptchaPlugin } from './plugins/recaptchaPlugin'
import type { AdvertisingIdPlugin, AppsFlyerPlugin, CrashReportingPlugin } from './plugins/reportingPlugins'
import type {
  InsetsPlugin,
  OrientationPlugin,
  SplashPlugin,
  SystemBarsPlugin,
  SystemThemePlugin,
} from './plugins/screenPlugins'
import type { ClipboardPlugin, SharingPlugin } from './plugins/sharingPlugins'
import type { ApkUpdaterPlugin, LiveUpdatePlugin, MarketPlugin } from './plugins/updatePlugins'
import type { OpenVpnPlugin, TunnelVpnPlugin } from './plugins/vpnPlugins'

/** Everything that the shell offers, by name. See docs/shell.md. */
export interface ShellPlugins {
  lifecycle: LifecyclePlugin
  device: DevicePlugin
  appVersion: AppVersionPlugin
  uniqueDeviceId: UniqueDeviceIdPlugin
  keyStore: KeyStorePlugin
  http: HttpPlugin
  networkInformation: NetworkInformationPlugin
  webSocket: WebSocketPlugin
  cookies: CookiesPlugin
  inAppBrowser: InAppBrowserPlugin
  links: LinksPlugin
  insets: InsetsPlugin
  systemBars: SystemBarsPlugin
  systemTheme: SystemThemePlugin
  splash: SplashPlugin
  orientation: OrientationPlugin
  appsFlyer: AppsFlyerPlugin
  advertisingId: AdvertisingIdPlugin
  crashReporting: CrashReportingPlugin
  clipboard: ClipboardPlugin
  sharing: SharingPlugin
  biometrics: BiometricsPlugin
  smsRetriever: SmsRetrieverPlugin
  deviceShield: DeviceShieldPlugin
  pushMessaging: PushMessagingPlugin
  fileChooser: FileChooserPlugin
  file: FilePlugin
  recaptcha: RecaptchaPlugin
  apkUpdater: ApkUpdaterPlugin
  market: MarketPlugin
  appLauncher: AppLauncherPlugin
  dialogs: DialogsPlugin
  liveUpdate: LiveUpdatePlugin
  openVpn: OpenVpnPlugin
  tunnelVpn: TunnelVpnPlugin
  identityVerification: IdentityVerificationPlugin
  intercom: IntercomPlugin
}

export type PluginName = keyof ShellPlugins

/** What a shell or a test puts on the page. `null` says that a plugin is missing and must get no stand-in. */
export type SuppliedPlugins = { [Name in PluginName]?: ShellPlugins[Name] | null }

declare global {
  var NativePlugins: SuppliedPlugins | undefined
}

/** A plugin that the caller can do without. */
export function findPlugin<Name extends PluginName>(name: Name): NonNullable<SuppliedPlugins[Name]> | undefined {
  return globalThis.NativePlugins?.[name] ?? undefined
}

/** Throws when the shell lacks the plugin. Ask at the moment of use: plugins are complete only after device-ready. */
export function getPlugin<Name extends PluginName>(name: Name): NonNullable<SuppliedPlugins[Name]> {
  const plugin = findPlugin(name)
  if (!plugin) throw new Error(`The shell has no "${name}" plugin`)
  return plugin
}
