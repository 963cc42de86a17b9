/**
 * Hashes text in two 64-bit halves that start from the same seed. Each block of 16 units is read
 * as two words, which are mixed into the halves in turn; the remaining 0 to 15 units and the
 * length follow, and a final mix joins the halves. BigInt never overflows by itself, so `wrap`
 * cuts results back to 64 bits.
 */
const C1 = 0x87c37b91114253d5n
const C2 = 0x4cf5ad432745937fn
const WORD_LENGTH = 8
const BLOCK_LENGTH = 16

const wrap = (value: bigint) => BigInt.asUintN(64, value)
const rotateLeft = (value: bigint, bits: bigint) => wrap(value << bits) | (value >> (64n - bits))
const mixFirstWord = (word: bigint) => wrap(rotateLeft(wrap(word * C1), 31n) * C2)
const mixSecondWord = (word: bigint) => wrap(rotateLeft(wrap(word * C2), 33n) * C1)
const toHex = (value: bigint) => value.toString(16).padStart(16, '0')

function readWord(text: string, start: number, unitMask: number): bigint {
  let word = 0n
  // Runs backwards so that the first unit lands in the lowest byte. A start at or past the end
  // gives 0n.
  for (let index = Math.min(start + WORD_LENGTH, text.length) - 1; index >= start; index--) {
    word = (word << 8n) ^ BigInt(text.charCodeAt(index) & unitMask)
  }
  return wrap(word)
}

function finalize(half: bigint): bigint {
  let value = wrap((half ^ (half >> 33n)) * 0xff51afd7ed558ccdn)
  value = wrap((value ^ (value >> 33n)) * 0xc4ceb9fe1a85ec53n)
  return value ^ (value >> 33n)
}

/**
 * MurmurHash3 (x64, 128 bits) of a text, as 32 hex digits. Full blocks take the low byte of each UTF-16 unit, the tail
 * takes whole units. Hashes are stored on devices, so neither may change.
 */
export function hashString(value?: string | null, seed = 0): string {
  const text = value ?? ''
  const tailStart = text.length - (text.length % BLOCK_LENGTH)
  // Makes the seed an unsigned 32-bit integer: -1 becomes 4294967295.
  let h1 = BigInt(seed >>> 0)
  let h2 = h1

  for (let start = 0; start < tailStart; start += BLOCK_LENGTH) {
    h1 ^= mixFirstWord(readWord(text, start, 0xff))
    h1 = wrap((rotateLeft(h1, 27n) + h2) * 5n + 0x52dce729n)
    h2 ^= mixSecondWord(readWord(text, start + WORD_LENGTH, 0xff))
    h2 = wrap((rotateLeft(h2, 31n) + h1) * 5n + 0x38495ab5n)
  }

  h1 ^= mixFirstWord(readWord(text, tailStart, 0xffff)) ^ BigInt(text.length)
  h2 ^= mixSecondWord(readWord(text, tailStart + WORD_LENGTH, 0xffff)) ^ BigInt(text.length)

  h1 = wrap(h1 + h2)
  // Needs the `h1` just updated above; swapping these steps changes stored hashes.
  h2 = finalize(wrap(h2 + h1))
  h1 = wrap(finalize(h1) + h2)
  return toHex(h1) + toHex(wrap(h2 + h1))
}
