/*
 * Opens a separate socket for each call and closes it with the given code once it has connected.
 * Sockets still connecting are held in a set, so that unmounting can detach them.
 */
import { onUnmounted } from 'vue'
import { logger } from '@/kernel/logging/logger'
import {
  getWebSocketBaseUrl,
  getWebSocketQuery,
  isWebSocketAvailable,
} from '@/stores/subscriptions/socket/socketAddress'
import { SocketWrapper } from '@/stores/subscriptions/socket/SocketWrapper'
import { ButtonHeight } from '@/vocabulary/ButtonHeight'
import { ButtonKind } from '@/vocabulary/ButtonKind'

const OPEN_TIMEOUT_MS = 30_000

const buttonCloseProps = { kind: ButtonKind.RED, height: ButtonHeight.SMALL, fullWidth: false }

/** Closes sockets of its own, so the app's subscriptions go on. */
export function useWebSocketTab() {
  const webSocketBaseUrl = getWebSocketBaseUrl()
  const webSocketQuery = getWebSocketQuery()
  const inFlight = new Set<SocketWrapper>()
  let isUnmounted = false

  async function closeWebsocket(code = 1000): Promise<void> {
    if (!isWebSocketAvailable()) return
    const socket = new SocketWrapper({ url: webSocketBaseUrl, openTimeout: OPEN_TIMEOUT_MS })
    // Added before the wait, or an unmount during the connecting would not find it.
    inFlight.add(socket)
    try {
      await socket.connect()
      socket.closeSocket(code)
    } catch (error) {
      if (!isUnmounted) logger.error('DevTools: websocket for close emulation could not be opened', error)
    } finally {
      // Runs after success and failure alike, so the set holds only sockets that are still
      // opening.
      inFlight.delete(socket)
    }
  }

  onUnmounted(() => {
    // Set before the detaching, so that a connection that fails from then on is not logged.
    isUnmounted = true
    for (const socket of inFlight) socket.detach()
    inFlight.clear()
  })

  return {
    closeWebsocket,
    buttonCloseProps,
    webSocketBaseUrl,
    webSocketQuery,
    webSocketUrl: webSocketBaseUrl + webSocketQuery,
  }
}
