// @vitest-environment node
import { expect, test } from 'vitest'
import { buildOperationList } from './buildOperationList'
import { getContentHash, readDocument } from './operationDocument'

test('a document is folded, and a repeated fragment dropped', () => {
  // The line break with spaces before the inner brace folds to one space, while the single break
  // before each outer brace stays. Splitting trims the pieces, so the operation's last brace
  // touches `fragment`.
  const fragment = 'fragment Image on Picture {\n  src\n}'
  const document = readDocument(`\nquery getLogo {\n  queries {\n    ...Image\n  }\n}\n${fragment}\n${fragment}\n`)

  expect(document).toEqual({
    content: 'query getLogo { queries { ...Image }\n}fragment Image on Picture { src\n}',
    name: 'query:getLogo',
    operationName: 'getLogo',
    mutation: false,
  })
})

// The first text is a mutation despite its `query` keyword. In the second, `permutations` has no
// word boundary before `mutations`.
test.each([
  { text: 'query doPay { mutations { pay } }', mutation: true, name: 'query:doPay' },
  { text: '{ queries { permutations } }', mutation: false, name: 'unknown:unknown' },
])('"$text" is a mutation: $mutation', ({ text, ...expected }) => {
  expect(readDocument(text)).toMatchObject(expected)
})

// The first checksum has its top bit set, the second needs its leading zero, and `é` is two bytes
// but counts as length 1.
test.each([
  ['123456789', 'cbf43926-9'],
  ['c', '06b9df6f-1'],
  ['é', '0e048d3e-1'],
])('the content hash of %s is its unsigned, padded UTF-8 checksum and its length', (text, hash) => {
  expect(getContentHash(text)).toBe(hash)
})

test('the operation list is distinct and sorted, and a long one says how many it leaves out', () => {
  expect(buildOperationList(['getTranslations', undefined, 'getTimestamp', 'getTranslations'])).toBe(
    'getTimestamp,getTranslations',
  )

  // Each name has 10 characters. `,~40` leaves a budget of 196: 17 names take 186, 18 would take
  // 197, so 23 are left out.
  const names = Array.from({ length: 40 }, (_, place) => `getThing${place + 10}`)
  expect(buildOperationList([...names].reverse())).toBe([...names.slice(0, 17), '~23'].join(','))
})
