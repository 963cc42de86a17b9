import { getLocationHost, isEnvironmentHttps } from '@/kernel/environment/environment'

/** On the API origin in use now, so ask again for every new socket. */
export function getWebSocketBaseUrl(): string {
  return `${isEnvironmentHttps() ? 'wss' : 'ws'}://${getLocationHost()}/subscriptions`
}

export function getWebSocketQuery(): string {
  return '?platform=cordova&skin=mirk'
}

export function isWebSocketAvailable(): boolean {
  return typeof WebSocket !== 'undefined' && WebSocket.CLOSING === 2
}
