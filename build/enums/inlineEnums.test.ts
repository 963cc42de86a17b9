// @vitest-environment node
import { expect, test } from 'vitest'
import { transformWithOxc } from 'vite'
import { compactEnums } from './compactEnums'
import { inlineEnumMembers, readEnums } from './inlineEnums'

/**
 * COUNT is initialized with a number, so readEnums leaves it out and a read of it finds no text.
 * QUOTED holds both kinds of quotes, so its text has to be escaped again when it is written in
 * place.
 */
const enums = readEnums(`export enum Kind { LIVE = 'live', QUOTED = 'it\\'s "on"', EMPTY = '', COUNT = 3 }`)
const IMPORTS = `import { Kind, Kind as Sort, helper } from './kinds'; import { Other } from './other';`

// Sort is a second local name for the same members, and a read through `_unref` is replaced along
// with the call around it.
test.each([
  ['f(Kind.LIVE, "Ставка ⚽", Sort.EMPTY)', 'f("live", "Ставка ⚽", "")'],
  ['_unref(Kind).LIVE.length', '"live".length'],
  ['x = { [Kind.QUOTED]: 1 }', 'x = { ["it\'s \\"on\\""]: 1 }'],
])('%s becomes %s', (code, expected) => {
  // The imports come back unchanged although Kind has no use left: `helper` in the same statement
  // is no enum, and a statement goes only when all its names are spent.
  expect(inlineEnumMembers(IMPORTS + code, (path) => (path === './kinds' ? enums : new Map()))).toBe(IMPORTS + expected)
})

// Each case misses one condition: a computed key, a member without a text, the enum used whole, an
// object that is itself a member read, an import without enums, and a match inside a string.
test.each(['Kind[LIVE]', 'Kind.COUNT', 'Object.values(Kind)', 'table.Kind.LIVE', 'Other.LIVE', 'f("Kind.LIVE")'])(
  '%s stays',
  (code) => {
    expect(inlineEnumMembers(IMPORTS + code, (path) => (path === './kinds' ? enums : new Map()))).toBe(IMPORTS + code)
  },
)

test.each([
  { code: 'f(Kind.LIVE, _unref(Kind).EMPTY)', isKept: false },
  { code: 'f(Kind.LIVE, Kind.COUNT)', isKept: true },
  { code: 'f(Kind.LIVE, { Kind })', isKept: true },
  { code: 'export { Kind }', isKept: true },
])('after $code the import is kept: $isKept', ({ code, isKept }) => {
  expect(inlineEnumMembers(`import { Kind } from './kinds';${code}`, () => enums).includes('import')).toBe(isKept)
})

// Loose lacks `as const` and Unsure spreads a name that the base does not have, so both yield no
// members and are left out.
test('a constant record of texts counts as an enum, with what it spreads', () => {
  const base = readEnums(`export const Base = {\n HOME: 'home', LOGIN: 'old',\n} as const`)
  const source = `import { Base, Unknown } from './base'
export const Names = { ...Base, LOGIN: 'login' } as const
export const Loose = { HOME: 'home' }
export const Unsure = {\n HOME: 'home', ...Unknown,\n} as const`
  // The spread comes first and gives LOGIN as 'old'; the later entry 'login' replaces it when the
  // Map is built.
  const names = new Map(Object.entries({ HOME: 'home', LOGIN: 'login' }))
  expect(readEnums(source, () => base)).toEqual(new Map([['Names', names]]))
})

test('a long enum of names is written shorter, and stays the same', async () => {
  const names = Array.from({ length: 12 }, (_, index) => `Name${index}`)
  // The twelve names form a run above the minimum of eight. OTHER and COUNT do not read like their
  // names, so they stay outside the loop.
  const members = [...names.map((name) => `${name} = '${name}'`), `OTHER = 'other'`, 'COUNT = 3']
  const { code } = await transformWithOxc(`export enum Kind { ${members.join()} }`, 'kinds.ts')
  const load = (source: string) => import(`data:text/javascript,${encodeURIComponent(source)}`)

  const compact = compactEnums(code)
  expect(compact.length).toBeLessThan(code.length)
  expect(await load(compact)).toEqual(await load(code))
})
