// @vitest-environment node
import { expect, test } from 'vitest'
import { inlineEnumMembers, readEnums } from './inlineEnums'

const enums = readEnums(`export enum Kind { LIVE = 'live', QUOTED = 'it\\'s "on"', EMPTY = '', COUNT = 3 }`)
const IMPORTS = `import { Kind, Kind as Sort } from './kinds'; import { Other } from './other';`

test.each([
  ['f(Kind.LIVE, "Ставка ⚽", Sort.EMPTY)', 'f("live", "Ставка ⚽", "")'],
  ['_unref(Kind).LIVE.length', '"live".length'],
  ['x = { [Kind.QUOTED]: 1 }', 'x = { ["it\'s \\"on\\""]: 1 }'],
])('%s becomes %s', (code, expected) => {
  expect(inlineEnumMembers(IMPORTS + code, (path) => (path === './kinds' ? enums : new Map()))).toBe(IMPORTS + expected)
})

test.each(['Kind[LIVE]', 'Kind.COUNT', 'Object.values(Kind)', 'table.Kind.LIVE', 'Other.LIVE', 'f("Kind.LIVE")'])(
  '%s stays',
  (code) => {
    expect(inlineEnumMembers(IMPORTS + code, (path) => (path === './kinds' ? enums : new Map()))).toBe(IMPORTS + code)
  },
)
