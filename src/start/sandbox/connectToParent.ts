/*
 * Lets a same-origin parent page work with this frame's window through comlink. The frame
 * announces itself at an interval until a checked "connect" arrives; then it stops, swaps its
 * message listener and exposes the window. From there each request passes the same check before it
 * is handed to comlink through a private event target.
 */
import { expose, type Endpoint } from 'comlink'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import type { AddBreadcrumb } from './startSandboxReporting'

/**
 * In milliseconds.
 */
const ANNOUNCE_INTERVAL = 100

const debug = /* @__PURE__ */ getDebugLogger('app:sandbox')

/** Announces the frame until its parent says "connect", then lets the parent use the frame's window remotely. */
export function connectToParent(frame: Window, addBreadcrumb?: AddBreadcrumb): void {
  const { origin } = frame.location
  // The window reaches the app's storage and session, so a foreign page that frames this one gets nothing.
  const isFromParent = (event: MessageEvent) => event.source === frame.parent && event.origin === origin

  // Comlink listens here and not on the frame, so it sees only what `forwardRequest` lets through.
  const parentMessages = new EventTarget()
  const parentEndpoint: Endpoint = {
    postMessage: (message, transfer) => frame.parent.postMessage(message, origin, transfer),
    addEventListener: (type, listener) => parentMessages.addEventListener(type, listener),
    removeEventListener: (type, listener) => parentMessages.removeEventListener(type, listener),
  }

  // Plain strings, such as a repeated "connect", are dropped. The copy carries the origin because
  // comlink compares it with the list given to `expose`.
  function forwardRequest(event: MessageEvent): void {
    if (!isFromParent(event) || typeof event.data !== 'object') return
    parentMessages.dispatchEvent(new MessageEvent('message', { data: event.data, origin }))
  }

  function acceptConnect(event: MessageEvent): void {
    if (event.data !== 'connect' || !isFromParent(event)) return
    clearInterval(announcing)
    addBreadcrumb?.(`received message to connect from ${event.origin} to ${origin}`)
    frame.removeEventListener('message', acceptConnect)
    // Forwarding and `expose` come before the confirmation, so a request sent in answer to it
    // finds a listener.
    frame.addEventListener('message', forwardRequest)
    expose(frame, parentEndpoint, [origin])
    addBreadcrumb?.('confirming connection')
    // Posted to the frame's own window, like the announcements, so the parent has to listen there.
    frame.postMessage('connected', origin)
    debug('connection is approved')
  }

  debug('start listening message to connect..')
  const announcing = setInterval(() => frame.postMessage('listening', origin), ANNOUNCE_INTERVAL)
  frame.addEventListener('message', acceptConnect)
}
