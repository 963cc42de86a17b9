// @vitest-environment node
import { expect, test } from 'vitest'
import { flag, number, selectShape, text } from './shape'
import { settingBlocks, siteConfigShape } from './siteConfig'

test('a shape selects its fields, lists and records, but no record without fields', () => {
  // `inner` yields nothing, so `empty` ends up without a selection too and goes with it.
  const shape = { on: flag, tags: [text], rows: [{ id: number, extra: {} }], empty: { inner: {} } }
  expect(selectShape(shape)).toBe('on tags rows { id }')
})

test('no two members of the store would share a name', () => {
  // The `Block` suffix puts whole blocks among the field names, so a field called `slipBlock`
  // would clash.
  const names = [
    ...Object.values(settingBlocks).flatMap((block) => Object.keys(block)),
    ...Object.keys(siteConfigShape).map((block) => `${block}Block`),
  ]
  // Keeps just the later repeats, so a failure prints the clashing names.
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([])
})
