import { randomBytes, randomInt } from 'node:crypto'
import type { Call } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'

const LIFETIME = 30 * 60_000

export interface Envelope {
  /** A phone number or an e-mail address. */
  to: string
  /** What the secret is good for, in words: "PIN reset". */
  purpose: string
}

/** A text message or a letter that a real back end would have sent. */
export interface OutboxMessage extends Envelope {
  /** The code, or the token inside the link. */
  secret: string
  link?: string
  sentAt: number
  /** Used, or replaced by a newer one. */
  isSpent: boolean
}

/** Oldest first. */
export const useOutbox = defineState((): OutboxMessage[] => [])

function post(world: World, envelope: Envelope, content: { secret: string; link?: string }): OutboxMessage {
  const outbox = useOutbox(world)
  for (const earlier of outbox) {
    if (earlier.to === envelope.to && earlier.purpose === envelope.purpose) earlier.isSpent = true
  }
  const message = { ...envelope, ...content, sentAt: world.now(), isSpent: false }
  outbox.push(message)
  return message
}

export function sendCode(world: World, envelope: Envelope, length = 6): OutboxMessage {
  return post(world, envelope, { secret: String(randomInt(10 ** (length - 1), 10 ** length)) })
}

/** `toPath` gives the address inside the app that carries the token. */
export function sendLink(call: Call, envelope: Envelope, toPath: (token: string) => string): OutboxMessage {
  const secret = randomBytes(16).toString('hex')
  // The development server shows the app on a port of its own.
  const appOrigin = call.headers.origin ?? call.origin
  return post(call, envelope, { secret, link: `${appOrigin}/#${toPath(secret)}` })
}

/** A link to one of the back end's own pages. */
export function sendPageLink(world: World, envelope: Envelope, link: string): void {
  post(world, envelope, { secret: '', link })
}

/** Whether the secret was sent in this envelope and is still good. It stays good. */
export function isSecretValid(world: World, envelope: Envelope, secret: string): boolean {
  return findValid(world, envelope, secret) !== undefined
}

/** Like `isSecretValid`, but uses the secret up. */
export function redeemSecret(world: World, envelope: Envelope, secret: string): boolean {
  const message = findValid(world, envelope, secret)
  if (message) message.isSpent = true
  return message !== undefined
}

function findValid(world: World, { to, purpose }: Envelope, secret: string): OutboxMessage | undefined {
  const message = useOutbox(world).find((sent) => !sent.isSpent && sent.to === to && sent.purpose === purpose)
  return message?.secret === secret && world.now() < message.sentAt + LIFETIME ? message : undefined
}
