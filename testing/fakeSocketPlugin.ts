import type { WebSocketPlugin, WebSocketRecord } from '@/platform/plugins/networkPlugins'

export interface FakeSocket {
  url: string
  /** The frames that the client sent. */
  sent: { type: string; id?: string; payload?: unknown }[]
  /** The client has asked the shell to close it. Nothing is reported back unless the test does so. */
  isClosed: boolean
  open(): void
  fail(): void
  report(record: WebSocketRecord): void
  receive(frame: object): void
}

/** The shell's web-socket plugin, with sockets that do only what the test tells them. */
export function fakeSocketPlugin(): { plugin: WebSocketPlugin; socketAt(index: number): FakeSocket; count(): number } {
  const sockets: FakeSocket[] = []

  function socketAt(index: number): FakeSocket {
    const socket = sockets[index]
    if (!socket) throw new Error(`Socket ${index} was never asked for`)
    return socket
  }

  const plugin: WebSocketPlugin = {
    wsConnect({ url }, report, success, failure) {
      const webSocketId = String(sockets.length)
      sockets.push({
        url,
        sent: [],
        isClosed: false,
        open: () => success({ webSocketId }),
        fail: () => failure({ exception: 'refused' }),
        report,
        receive: (frame) => report({ callbackMethod: 'onMessage', message: JSON.stringify(frame) }),
      })
    },
    wsSend: (id, text) => void socketAt(Number(id)).sent.push(JSON.parse(text)),
    wsClose: (id) => void (socketAt(Number(id)).isClosed = true),
  }
  return { plugin, socketAt, count: () => sockets.length }
}
