/*
 * Makes random base32 secrets and derives the six-digit code that a secret gives at a time in
 * milliseconds. The time is cut into periods of 30 seconds, and the period's number is signed with
 * the decoded secret.
 */
import { createHmac, randomInt } from 'node:crypto'

// Time-based one-time passwords (RFC 6238) with the usual settings, so that a real authenticator app works locally.

const BASE32 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'
export const CODE_PERIOD_MS = 30_000

export function createSecret(): string {
  return Array.from({ length: 16 }, () => BASE32[randomInt(BASE32.length)]).join('')
}

function decodeSecret(secret: string): Buffer {
  // Each letter stands for five bits, so C becomes 00010. Sixteen letters give 80 bits or ten
  // bytes; a remainder shorter than a byte is dropped.
  const bits = secret.replace(/./g, (letter) => BASE32.indexOf(letter).toString(2).padStart(5, '0'))
  return Buffer.from((bits.match(/.{8}/g) ?? []).map((byte) => Number.parseInt(byte, 2)))
}

export function getCodeAt(secret: string, time: number): string {
  const counter = Buffer.alloc(8)
  counter.writeBigUInt64BE(BigInt(Math.floor(time / CODE_PERIOD_MS)))
  const digest = createHmac('sha1', decodeSecret(secret)).update(counter).digest()
  // The low four bits give an offset from 0 to 15, so the four bytes read next fit in the 20-byte
  // digest.
  const offset = digest.readUInt8(digest.length - 1) & 0x0f
  return String((digest.readUInt32BE(offset) & 0x7f_ff_ff_ff) % 1_000_000).padStart(6, '0')
}
