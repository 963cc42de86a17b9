/*
 * Checks how the settings placed by the host page, as texts and as values, become one typed
 * configuration.
 */
import { expect, test, vi } from 'vitest'
import { readBuiltinConfig } from './readBuiltinConfig'

// An unfilled `{{theme}}` gives way to the default, broken JSON to an empty object, and for `time`
// the value 7 beats the text 5.
test.each([
  { texts: { theme: '{{theme}}', isNT: '' }, expected: { theme: { default: 'DARK' }, isNT: false } },
  { texts: { theme: '{"default":"LIGHT"}', isNT: '1' }, expected: { theme: { default: 'LIGHT' }, isNT: true } },
  {
    texts: { time: '5', clientApiSettings: '{oops' },
    values: { time: '7' },
    expected: { time: 7, clientApiSettings: {} },
  },
  { values: { clientApiSettings: { size: '6', url: '{{url}}' } }, expected: { clientApiSettings: { size: 6 } } },
])('a host that places $texts and $values gets $expected', ({ texts, values, expected }) => {
  vi.stubGlobal('initConfig', texts)
  vi.stubGlobal('initConfigJson', values)
  expect(readBuiltinConfig()).toEqual(expect.objectContaining(expected))
})
