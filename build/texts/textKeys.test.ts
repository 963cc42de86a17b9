// @vitest-environment node
import { expect, test } from 'vitest'
import { findKeys } from './textKeys'

const known = new Set(['RG_TITLE', 'TOVU_LIMIT_DAY_TITLE', 'TOVU_LIMIT_WEEK_TITLE', 'TOVU_LIMIT_DAY_HINT'])
/**
 * A Set keeps the order of insertion, so these names follow the keys as written above.
 */
const [SIMPLE, DAY, WEEK, HINT] = known

// Order counts: whole words come first, then family members in the order of the set. The last row
// has stems of one word, too short for a family.
test.each([
  ['$t("RG_TITLE"); f("RG_TITLE_2", "UNKNOWN_KEY")', [SIMPLE]],
  ['x = { RG_TITLE: 1, title: "{{$t(\'TOVU_LIMIT_DAY_HINT\')}}" }', [SIMPLE, HINT]],
  ['$t(`TOVU_LIMIT_${period.toUpperCase()}_TITLE`)', [DAY, WEEK]],
  ['$t("TOVU_LIMIT_DAY_" + part)', [DAY, HINT]],
  ['x = { TOVU_LIMIT_WEEK_$: [] }', [WEEK]],
  ['$t(`TOVU_${name}`); key.startsWith("TOVU_")', []],
])('%s names %j', (code, keys) => {
  expect(findKeys(code, known)).toEqual(keys)
})
