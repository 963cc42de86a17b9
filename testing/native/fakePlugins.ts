import { vi } from 'vitest'
import type { BiometricsPlugin } from '@/platform/plugins/authPlugins'
import type { PushMessage, PushMessagingPlugin } from '@/platform/plugins/pushPlugin'
import type {
  ApkUpdaterPlugin,
  LiveUpdatePlugin,
  LiveUpdateSettings,
  MarketPlugin,
} from '@/platform/plugins/updatePlugins'

/** Nothing is allowed until it is asked for; `grants` is what the phone's owner then answers. */
export function createFakePushMessaging({ isAllowed = false, grants = true, token = 'push-token' } = {}) {
  const refreshListeners: ((token: string) => void)[] = []
  const receiveListeners: ((message: PushMessage) => void)[] = []
  const tapListeners: ((message: PushMessage) => void)[] = []
  const plugin = {
    getInstallationId: async () => 'installation-id',
    // Reads the variable that `requestPermission` writes with `||=`: a grant sticks, while a
    // refusal leaves it false and the next request gets the same answer.
    hasPermission: async () => isAllowed,
    requestPermission: vi.fn(async () => (isAllowed ||= grants)),
    getToken: async () => token,
    onTokenRefresh: (listener) => void refreshListeners.push(listener),
    onMessageReceived: (listener) => void receiveListeners.push(listener),
    onMessageTapped: (listener) => void tapListeners.push(listener),
  } satisfies PushMessagingPlugin

  // The spread copies the functions, which still share the token and listener lists with the
  // methods below.
  return {
    ...plugin,
    refreshToken(newToken: string) {
      // Stored before the listeners run, so one that calls `getToken` gets the new token too.
      token = newToken
      refreshListeners.forEach((listener) => listener(token))
    },
    receive: (message: PushMessage) => receiveListeners.forEach((listener) => listener(message)),
    tap: (message: PushMessage) => tapListeners.forEach((listener) => listener(message)),
  }
}

export const createFakeBiometrics = () => ({
  isAvailable: vi.fn<BiometricsPlugin['isAvailable']>(async () => true),
  prompt: vi.fn<BiometricsPlugin['prompt']>(async () => {}),
})

export const createFakeApkUpdater = () => ({
  canRequestPackageInstalls: vi.fn<ApkUpdaterPlugin['canRequestPackageInstalls']>(() => true),
  openInstallSetting: vi.fn<ApkUpdaterPlugin['openInstallSetting']>(async () => {}),
  download: vi.fn<ApkUpdaterPlugin['download']>(async (_url, onProgress) => onProgress?.(100)),
  install: vi.fn<ApkUpdaterPlugin['install']>(async () => {}),
})

export const createFakeMarket = () => ({
  open: vi.fn<MarketPlugin['open']>((_appId, callbacks) => callbacks?.success?.()),
})

/** Serves as `openVpn` and as `tunnelVpn`. Connects at once. */
export const createFakeVpnClient = () => ({
  connect: vi.fn(async (_options: object) => {}),
  disconnect: vi.fn(async () => {}),
})

export function createFakeLiveUpdate(settings: LiveUpdateSettings = { appId: 'app', channel: 'stable' }) {
  return {
    getRuntimeServerBasePath: async () => '/bundles/1',
    getStoredServerBasePath: async () => '/bundles/1',
    getAppDetails: async () => ({ binaryVersion: '1.0.0' }),
    // `configure` replaces the whole object without merging, so later reads return exactly what
    // was last passed in.
    getConfiguration: async () => settings,
    configure: vi.fn(async (changed: LiveUpdateSettings) => void (settings = changed)),
    getCurrentVersion: async () => ({ versionId: '1' }),
    checkForUpdate: async () => undefined,
    getManifestsDiff: async () => [],
    sync: vi.fn(async () => {}),
  } satisfies LiveUpdatePlugin
}
