// @vitest-environment node
import { expect, test } from 'vitest'
import { createIconSprite } from './createIconSprite'
import { inlineIconNames } from './iconTables'

// The names go in unsorted and the symbols come out sorted, which is why they can be unpacked as
// a, b and c.
test('each name gets a symbol, and names that share a drawing share its suffix', () => {
  const { markup } = createIconSprite(['b', 'a', 'c'], { a: 'star', b: 'star', c: 'mdi:rugby' }, '')
  const [a, b, c] = Array.from(markup.matchAll(/<symbol id="([^"]+)"/g), ([, id]) => id)

  expect(a).toMatch(/^icon-a-[0-9a-f]{6}$/)
  expect(b).toBe(a?.replace('-a-', '-b-'))
  expect(c).toMatch(/^icon-c-/)
  expect(markup).not.toContain('="currentColor"')
})

// The cases are a name without an entry, a drawing that the default set lacks, and an own file
// that does not exist.
test.each([undefined, 'no-such-drawing', 'own:no-such-file'])('a name mapped to %s fails the build', (drawing) => {
  expect(() => createIconSprite(['cup'], { cup: drawing }, '')).toThrow("The icon 'cup' has no drawing")
})

test.each([
  ['f(CommonIconName.CROSS)', 'f("cross")'],
  ['name:_unref(CommonIconName).SUPPORT_OUTLINE', 'name:"support-outline"'],
  ['f(CommonIconName[key],CommonIconName.NO_SUCH)', 'f(CommonIconName[key],CommonIconName.NO_SUCH)'],
  ['other.CommonIconName.CROSS', 'other.CommonIconName.CROSS'],
])('%s is built as %s', (code, built) => {
  // The padding is stripped before the texts are compared; the length check below then proves that
  // the padding was there.
  expect(inlineIconNames(code).replaceAll(' ', '')).toBe(built)
  expect(inlineIconNames(code)).toHaveLength(code.length)
})
