import { vi } from 'vitest'
import { createApp } from 'vue'
import { registerEnvironmentProviders } from '@/kernel/environment/registerEnvironmentProviders'
import { createAppScope, provideAppScope } from '@/kernel/scoped/scoped'
import type { NativeAppConfig } from '@/platform/nativeAppConfig'
import type { SuppliedPlugins } from '@/platform/shellPlugins'
import { readStartupSettings, type Settings } from '../build/start-page/startupConfig'

export interface FakeShellOptions {
  /** Packaging settings, such as `{ MIRK_API_ORIGIN: backend.origin }`. */
  settings?: Settings
  /** The only plugins that the shell has. */
  plugins?: SuppliedPlugins
  /** Leaves the environment and the API origin to the start sequence. */
  beforeStart?: boolean
}

/** A page as the start sequence leaves it: fresh singletons, a start-up record, an API origin and the environment. */
export function installFakeShell({ settings, plugins = {}, beforeStart }: FakeShellOptions = {}): NativeAppConfig {
  const config: NativeAppConfig = {
    ...readStartupSettings({ MIRK_API_ORIGIN: 'https://api.test', MIRK_WEB_ORIGIN: 'https://mirk.test', ...settings }),
    apkVersion: '1.0.0',
    activeDomain: async () => undefined,
    allDomains: async () => [],
    appLocale: () => 'en_US',
  }
  vi.stubGlobal('NativeApp', { config })
  vi.stubGlobal('NativePlugins', plugins)
  provideAppScope(createApp({}), createAppScope())

  if (!beforeStart) {
    config.apiActiveOrigin = config.apiDefaultOrigin
    registerEnvironmentProviders()
  }
  return config
}

/** An in-app browser that only records what it was asked to open. */
export function createFakeInAppBrowser() {
  const opened: { url: string; target?: string }[] = []
  return {
    opened,
    open(url: string, target?: string) {
      opened.push({ url, target })
      return { addEventListener() {}, removeEventListener() {}, close() {} }
    },
  }
}
