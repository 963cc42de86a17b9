// @vitest-environment node
import { expect, test } from 'vitest'
import { getCodeAt } from './oneTimePassword'

// At 59 s the counter is 1; the second row's code starts with a zero, so it covers the padding
// too.
test.each([
  { seconds: 59, code: '287082' },
  { seconds: 1_111_111_109, code: '081804' },
])("the standard's sample secret gives $code at $seconds s", ({ seconds, code }) => {
  expect(getCodeAt('GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ', seconds * 1000)).toBe(code)
})
