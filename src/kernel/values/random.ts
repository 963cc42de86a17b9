export function randomIntInclusive(min: number, max: number): number {
  const lowest = Math.ceil(min)
  return lowest + Math.floor(Math.random() * (Math.floor(max) - lowest + 1))
}

/** An integer (bounds included) when both bounds are integers, else a real number. The bounds may come in any order. */
export function randomInRange(a: number, b: number): number {
  const min = Math.min(a, b)
  const max = Math.max(a, b)
  return Number.isInteger(a) && Number.isInteger(b) ? randomIntInclusive(min, max) : min + Math.random() * (max - min)
}

/** Up to `length` base-36 digits. Not for secrets. */
export function getRandomString(length = 10): string {
  return Math.random()
    .toString(36)
    .slice(2, 2 + length)
}

/** Fills the array from the cryptographic random source. */
export function getRandomValues<T extends ArrayBufferView<ArrayBuffer>>(array: T): T {
  if (!globalThis.crypto?.getRandomValues) throw new Error('No crypto support')
  return globalThis.crypto.getRandomValues(array)
}

/** `length` cryptographically random bytes, as two hex digits each. */
export function generateRandomValue(length = 64): string {
  return Array.from(getRandomValues(new Uint8Array(length)), (byte) => byte.toString(16).padStart(2, '0')).join('')
}
