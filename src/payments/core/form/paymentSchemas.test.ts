/*
 * Checks that a backtracking pattern in a server schema is swapped while the schema is parsed, and
 * that the form then judges texts by the quick rule and shows the text that belongs to it.
 */
import { expect, test } from 'vitest'
import { FormControlType } from '@/forms/schema/FormControlType'
import { findFormErrors } from '@/forms/validation/findFormErrors'
import { useDepositStore } from '@/payments/core/deposit/useDepositStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { setUpPayments } from '@testing/payments/setUpPayments'
import { parsePaymentSchema } from './paymentSchemas'

// The last bad text of each row is a run of 81 or 72 good characters and one wrong one, the case
// in which a nested repetition tries every split before it fails.
test.each([
  {
    pattern: String.raw`^([a-zA-Z]+[\s-\.]*)+$`,
    good: ['Ada', 'Ada-May  St. Lindqvist.'],
    bad: ['-Ada', 'Ada 2', `${'Lindqvist'.repeat(9)}é`],
    text: 'TOVU_PAYINPLAY_PATTERN_ERROR',
  },
  {
    pattern: String.raw`^([a-zA-Z0-9]+[-\s\.\d]*)+$`,
    good: ['7', 'GB29 NWBK-6016.13 '],
    bad: [' GB29', 'GB29/6016', `${'GB296016'.repeat(9)}_`],
    text: 'TOVU_PAYMIFINITYBANKACCOUNT_PATTERN_ERROR',
  },
] as const)('the pattern $pattern judges long texts at once', async ({ pattern, good, bad, text }) => {
  await setUpPayments()
  // The pattern goes through `JSON.stringify`, because `parsePaymentSchema` looks for its escaped
  // form in the raw text.
  const schema = parsePaymentSchema(JSON.stringify({ properties: { owner: { type: 'string', pattern } } })) ?? {
    properties: {},
  }
  const uiSchema = { fields: { owner: { widget: FormControlType.Text } } }
  const judge = (owner: string) =>
    findFormErrors({ owner }, schema, uiSchema, useDepositStore().validatorErrorPatterns).map(([, error]) => error)

  expect(good.flatMap(judge)).toEqual([])
  expect(bad.flatMap(judge)).toEqual(bad.map(() => useI18n().$t(text)))
})
