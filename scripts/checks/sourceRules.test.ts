// @vitest-environment node
import { expect, test } from 'vitest'
import { checkRawHtml, checkStyles, checkTranslationKeys } from './sourceRules'

const textFiles = [{ path: 'slip/texts.ts', texts: { TOVU_KNOWN: 'Known' } }]

// A TOVU_ key is found in any quoted literal, the others only as the first argument of $t or
// $translate. The last case has only stems, completed at run time, so nothing can be looked up.
test.each([
  { text: `const key = 'TOVU_NEW'`, missing: ['TOVU_NEW'] },
  { text: `<p :title="$t('JSP_NEW', { count })" />`, missing: ['JSP_NEW'] },
  { text: `$translate(\n  'RG_NEW',\n)`, missing: ['RG_NEW'] },
  { text: `$t('TOVU_NEW') + $t('TOVU_KNOWN')`, missing: ['TOVU_NEW'] },
  { text: "$t('TOVU_MONTH_' + name) + $t(`TOVU_DAY_${day}`)", missing: [] },
])('$text lacks the texts $missing', ({ text, missing }) => {
  const findings = checkTranslationKeys([{ path: 'src/A.vue', text }], textFiles)
  // The space after the key makes sure that the whole key is named, not just its beginning.
  expect(findings).toEqual(missing.map((key) => expect.stringContaining(`src/A.vue: ${key} `)))
})

test('a key with two texts names both files', () => {
  const twice = [...textFiles, { path: 'home/texts.ts', texts: { TOVU_KNOWN: 'Other' } }]
  // The later file is reported, and the one that had the key first is named as its home.
  expect(checkTranslationKeys([], twice)).toEqual([expect.stringMatching(/home\/texts.*TOVU_KNOWN.*slip\/texts/)])
})

test.each(['v-html="text"', ':innerHTML="text"', ':inner-html.prop="text"'])(
  '%s is refused outside the listed components',
  (attribute) => {
    // Both files hold the same text, so only the path can make the difference.
    const sources = ['src/Listed.vue', 'src/Other.vue'].map((path) => ({ path, text: `<p ${attribute} />` }))
    expect(checkRawHtml(sources, ['src/Listed.vue'])).toEqual([expect.stringContaining('src/Other.vue')])
  },
)

// In "50dvh" only the unit is matched, since the digit is merely looked for in front of it. The
// last case holds near misses: rotate( and scale( are functions without a colon, and --scale does
// not directly follow a brace or semicolon.
test.each([
  { css: '.a { rotate: 90deg }', unknown: ['rotate:'] },
  { css: '.a {\n  height: 1px;\n  scale: 0.9;\n  min-height: 50dvh;\n}', unknown: ['scale:', 'dvh'] },
  { css: '.a:has(b) { color: color-mix(in srgb, red, blue) }', unknown: [':has(', 'color-mix('] },
  { css: '.a { transform: rotate(90deg) scale(2); height: 50vh; transition: --scale 1s }', unknown: [] },
])('$css has what Chrome 100 does not know: $unknown', ({ css, unknown }) => {
  // The bound scale in the template would match the pattern too, so this also shows that a
  // component is read only from its style tag on.
  const sources = [{ path: 'src/A.vue', text: `<template><b :style="{ scale: 1 }" /></template><style>${css}</style>` }]
  expect(checkStyles(sources)).toEqual(unknown.map((style) => expect.stringContaining(`"${style}"`)))
})
