/*
 * Accepts WebSocket connections on /subscriptions and pushes subscription data over them.
 * acceptSocket decides on the upgrade and registers the connection, receive changes its state as
 * frames arrive, and publish and broadcast write to the connections registered in useSockets. A
 * client has to send connection_init before start; until then it gets no broadcasts and can hold
 * no subscription.
 */
import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { type WebSocket, WebSocketServer } from 'ws'
import { takeFaults } from './faults'
import { remember, reportProblem } from './journal'
import { type Document, readDocument, select } from './selection'
import { openSession, type Session } from './sessions'
import { defineState, type OriginName, type World } from './world'

const KEEP_ALIVE_PERIOD = 5_000
const CONNECTION_LIFE = 3_600_000

export interface Frame {
  type: string
  id?: string
  payload?: unknown
}

interface Connection {
  socket: WebSocket
  origin: OriginName
  session: Session
  isAcknowledged: boolean
  /** Started subscriptions by id. */
  subscriptions: Map<string, Document>
}

/**
 * Opens no port of its own: acceptSocket hands it the upgrades. Tracking is off because useSockets
 * keeps the connections.
 */
const server = new WebSocketServer({ noServer: true, clientTracking: false })

export const useSockets = defineState((world) => {
  const connections = new Set<Connection>()
  world.every(KEEP_ALIVE_PERIOD, () => broadcast(world, { type: 'ka' }))
  world.onEnd(() => connections.forEach(({ socket }) => socket.terminate()))
  return { connections, isRefusing: false, received: [] as Frame[] }
})

const send = ({ socket }: Connection, frame: Frame) => socket.send(JSON.stringify(frame))

/** Sends a frame, or any text, over every acknowledged connection. */
export function broadcast(world: World, frame: Frame | string): void {
  const text = typeof frame === 'string' ? frame : JSON.stringify(frame)
  for (const { socket, isAcknowledged } of useSockets(world).connections) if (isAcknowledged) socket.send(text)
}

/** Delivers an event to the sockets of a customer (or, without one, of guests) that have started `method`. */
export function publish(world: World, customer: { login: string } | undefined, method: string, payload: object): void {
  for (const connection of useSockets(world).connections) {
    // Without a customer the right side is undefined, which picks the guests. The login is read at
    // each publish, so one written to the session after the socket opened counts from the next
    // event.
    if (connection.session.customerLogin !== customer?.login) continue
    for (const [id, document] of connection.subscriptions) {
      if (document.operation.name?.value !== method) continue
      // For `subscription balance { balance { amount } }` and the payload {amount: 5, currency:
      // 'EUR'}, the client gets {balance: {amount: 5}}. The root field must bear the operation's
      // name, or it comes out as null.
      send(connection, { type: 'data', id, payload: { data: select(document, { [method]: payload }) } })
    }
  }
}

function startSubscription(world: World, connection: Connection, { id = '', payload }: Frame): void {
  try {
    if (!connection.isAcknowledged) throw new Error('The connection is not initialised')
    // A repeated id replaces the earlier document. A missing query becomes the text "undefined",
    // which does not parse, so the client gets an error frame.
    connection.subscriptions.set(id, readDocument(String(Object(payload).query)))
  } catch (error) {
    reportProblem(world, `Subscription ${id} failed: ${error}`)
    send(connection, { type: 'error', id, payload: { message: String(error) } })
  }
}

function receive(world: World, connection: Connection, frame: Frame): void {
  switch (frame.type) {
    case 'connection_init':
      connection.isAcknowledged = true
      // The client compares the expiry with its own clock, so a moved server clock must not count.
      send(connection, { type: 'connection_ack', payload: { expiresAt: Date.now() + CONNECTION_LIFE } })
      send(connection, { type: 'ka' })
      break
    case 'start':
      startSubscription(world, connection, frame)
      break
    case 'stop':
      connection.subscriptions.delete(frame.id ?? '')
      break
    case 'connection_terminate':
      connection.socket.close(1000)
  }
  remember(useSockets(world).received, frame)
}

export function acceptSocket(world: World, origin: OriginName, request: IncomingMessage, stream: Duplex, head: Buffer) {
  const { connections, isRefusing } = useSockets(world)
  const path = request.url?.split('?')[0] ?? ''
  // Only faults with a drop or a status are taken, so a mere delay keeps its turns for HTTP
  // requests. As the operations are empty, a fault that names one cannot match.
  const faults = takeFaults(world, { origin, path, operations: [] }, ({ drop, status }) => Boolean(drop ?? status))
  if (path !== '/subscriptions' || isRefusing || faults.length > 0) {
    // Without a listener, an error on the stream would be thrown and could end the process.
    stream.on('error', () => stream.destroy())
    stream.end('HTTP/1.1 503 Service Unavailable\r\nConnection: close\r\n\r\n')
    return
  }

  server.handleUpgrade(request, stream, head, (socket) => {
    // Without a cookie this is a new session that is not kept, so it belongs to this socket alone.
    const session = openSession(world, origin, request.headers.cookie)
    const connection: Connection = { socket, origin, session, isAcknowledged: false, subscriptions: new Map() }
    connections.add(connection)
    socket.on('close', () => connections.delete(connection))
    socket.on('error', () => socket.terminate())
    socket.on('message', (text) => {
      try {
        receive(world, connection, JSON.parse(String(text)))
      } catch (error) {
        reportProblem(world, `Unreadable socket frame: ${error}`)
      }
    })
  })
}
