import type { WebSocketPlugin } from '@/platform/plugins/networkPlugins'

const NORMAL_CLOSURE = 1000

/** The `headers` option is not used: a browser allows none, and sends the host's cookies itself. */
export function createWebSocketStandIn(): WebSocketPlugin {
  const sockets = new Map<string, WebSocket>()
  let lastId = 0

  return {
    wsConnect({ url, timeout }, receive, success, failure) {
      const webSocketId = String(++lastId)
      const socket = new WebSocket(url)
      const openTimer = timeout ? setTimeout(() => socket.close(), timeout) : undefined

      socket.onopen = () => {
        clearTimeout(openTimer)
        sockets.set(webSocketId, socket)
        success({ webSocketId })
      }
      socket.onmessage = ({ data }) => receive({ callbackMethod: 'onMessage', message: String(data) })
      // A browser follows every error with a close, so that is the one place that reports.
      socket.onclose = ({ code, reason }) => {
        clearTimeout(openTimer)
        if (sockets.delete(webSocketId)) receive({ callbackMethod: 'onClose', code, reason })
        else failure({ exception: `The socket could not be opened (code ${code})` })
      }
    },
    wsSend(webSocketId, text) {
      const socket = sockets.get(webSocketId)
      if (socket?.readyState === WebSocket.OPEN) socket.send(text)
    },
    wsClose(webSocketId, code = NORMAL_CLOSURE, reason) {
      sockets.get(webSocketId)?.close(code, reason)
    },
  }
}
