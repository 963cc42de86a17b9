/*
 * Checks what a benefit's row shows for each type, for a benefit without a type, and for one
 * marked as not available. Inputs and expected values stand in pairs, and the rows are compared by
 * position.
 */
import { expect, test } from 'vitest'
import { BenefitType } from '@/api/enums/loyalty'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { setUpApp } from '@testing/setUpApp'
import { parseBenefitsToListData } from './parseBenefitsToListData'

test('a benefit shows by its type, unless it is marked as not available', async () => {
  await setUpApp()
  await useSiteConfigStore().updateSiteConfigSettings()
  const { AMOUNT, BOOLEAN, PERCENTAGE } = BenefitType
  // Only the exact text 'true' makes a tick, so 'yes' gives false. An empty amount counts as 0,
  // and its pattern accepts the sum with or without decimals and any kind of space after the sign.
  const cases = [
    [{ valueType: BOOLEAN, value: 'true' }, true],
    [{ valueType: BOOLEAN, value: 'yes' }, false],
    [{ valueType: PERCENTAGE, value: '15' }, '15%'],
    [{ valueType: PERCENTAGE, value: '15', displayAsNotAvailable: true }, false],
    [{ valueType: AMOUNT, value: '', currency: 'EUR' }, expect.stringMatching(/^€\s0(\.00)?$/)],
    [{ value: 'Gold card' }, 'Gold card'],
    [{ value: '' }, null],
  ] as const

  const rows = parseBenefitsToListData(cases.map(([benefit]) => ({ name: 'Benefit', ...benefit })))
  expect(rows.map(({ value }) => value)).toEqual(cases.map(([, shown]) => shown))
})
