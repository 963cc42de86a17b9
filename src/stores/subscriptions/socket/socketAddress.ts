import { getLocationHost, isEnvironmentHttps } from '@/kernel/environment/environment'
import { BUILD_VALUES } from '@/vocabulary/buildValues'

/** On the API origin in use now, so ask again for every new socket. */
export function getWebSocketBaseUrl(): string {
  return `${isEnvironmentHttps() ? 'wss' : 'ws'}://${getLocationHost()}/subscriptions`
}

export function getWebSocketQuery(): string {
  return `?platform=${BUILD_VALUES.platform}&skin=${BUILD_VALUES.skin}`
}

export function isWebSocketAvailable(): boolean {
  return typeof WebSocket !== 'undefined' && WebSocket.CLOSING === 2
}
