/*
 * Defines the two message shapes that the bus accepts, with the guards that recognise them and the
 * builder for outgoing ones. `PostMessageBus` narrows incoming data with `isPostMessageData`, then
 * uses the regular guard to choose between `eventName` and `type` as the key of its listeners.
 */
import { isRecord, isString } from '@/kernel/guards/guards'
import { getUuid } from '@/kernel/values/identifiers'

/** Shared by all buses of this page, so that they can tell their own messages. */
export const currentClientId = /* @__PURE__ */ getUuid()

export interface RegularPostMessageData {
  isSendWithPostMessageBus?: true
  eventName: string
  initiator: string
  clientId: string
  payload?: unknown
}

export interface CasAuthPostMessageData {
  isSendWithPostMessageBus: true
  id: string
  type: string
  payload?: unknown
}

export function makeMessage(eventName: string, payload: unknown, initiator: string): RegularPostMessageData {
  const message = { isSendWithPostMessageBus: true, eventName, initiator, clientId: currentClientId } as const
  // Only undefined drops the key; null, 0 and an empty string are sent as payloads.
  return payload === undefined ? message : { ...message, payload }
}

export function isRegularPostMessageData(data: unknown): data is RegularPostMessageData {
  // A missing marker passes here, though false does not; the bus checks the marker itself
  // afterwards.
  return (
    isRecord(data) &&
    [data.eventName, data.clientId, data.initiator].every(isString) &&
    (data.isSendWithPostMessageBus === undefined || data.isSendWithPostMessageBus === true)
  )
}

/**
 * This shape has no `clientId`, so the bus cannot apply its own-page check to it.
 */
export function isCasAuthPostMessageData(data: unknown): data is CasAuthPostMessageData {
  return isRecord(data) && isString(data.id) && isString(data.type) && data.isSendWithPostMessageBus === true
}

export function isPostMessageData(data: unknown): data is RegularPostMessageData | CasAuthPostMessageData {
  return isRegularPostMessageData(data) || isCasAuthPostMessageData(data)
}

/** Reads nothing but `postMessage`: a window of another origin throws on almost anything else. */
export function isWindowProxy(value: unknown): value is Window {
  return (
    typeof value === 'object' && value !== null && 'postMessage' in value && typeof value.postMessage === 'function'
  )
}
