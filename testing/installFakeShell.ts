import { vi } from 'vitest'
import { createApp } from 'vue'
import { registerEnvironmentProviders } from '@/kernel/environment/registerEnvironmentProviders'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import type { NativeAppConfig } from '@/platform/nativeAppConfig'
import type { InAppBrowserEvent, InAppBrowserEventType, InAppBrowserListener } from '@/platform/plugins/linkPlugins'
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

function createFakeWindow() {
  const listeners = new Map<InAppBrowserEventType, Set<InAppBrowserListener>>()
  const fake = {
    /** The code of every `executeScript`. */
    scripts: [] as string[],
    isClosed: false,
    emit: (event: InAppBrowserEvent) => [...(listeners.get(event.type) ?? [])].forEach((listener) => listener(event)),
    addEventListener(type: InAppBrowserEventType, listener: InAppBrowserListener) {
      listeners.set(type, (listeners.get(type) ?? new Set()).add(listener))
    },
    removeEventListener(type: InAppBrowserEventType, listener: InAppBrowserListener) {
      listeners.get(type)?.delete(listener)
    },
    executeScript({ code }: { code: string }): void {
      fake.scripts.push(code)
    },
    close(): void {
      fake.isClosed = true
    },
  }
  return fake
}

/** An in-app browser that records what it was asked to open. A test fires the events of `windows[n]` with `emit`. */
export function createFakeInAppBrowser() {
  const opened: { url: string; target?: string }[] = []
  const windows: (ReturnType<typeof createFakeWindow> & { features?: string })[] = []
  return {
    opened,
    windows,
    open(url: string, target?: string, features?: string) {
      const fake = Object.assign(createFakeWindow(), { features })
      opened.push({ url, target })
      windows.push(fake)
      return fake
    },
  }
}
