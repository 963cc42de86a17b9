// @vitest-environment node
import { expect, test } from 'vitest'
import { hashString } from './hashString'

test.each([
  [undefined, 0, '00000000000000000000000000000000'],
  ['', 1, '4610abe56eff5cb551622daa78f83583'],
  ['hello', 0, 'cbd8a7b341bd9b025b1e906a48ae1d19'],
  ['hello, world', 0, '342fac623a5ebc8e4cdcbc079642414d'],
  ['The quick brown fox jumps over the lazy dog', 0, 'e34bbc7bbc071b6c7a433ca9c49a9347'],
])('%j with seed %i has the published digest', (text, seed, digest) => {
  expect(hashString(text, seed)).toBe(digest)
})

test('a wide code unit loses its high byte in a block, and spills it into the next byte in the tail', () => {
  // 0x0441 cut to its low byte is 0x41, the code of "A".
  expect(hashString('\u0441'.repeat(16))).toBe(hashString('A'.repeat(16)))
  // In the tail, 0x0441 ^ (0x01 << 8) is 0x0541, the same word as 0x41 ^ (0x05 << 8).
  expect(hashString('\u0441\u0001')).toBe(hashString('A\u0005'))
  // The eighth unit is the top byte of its word, so its high byte falls beyond 64 bits.
  expect(hashString('1234567\u0441x')).toBe(hashString('1234567Ax'))
})
