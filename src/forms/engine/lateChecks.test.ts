/*
 * Checks how a mounted form behaves while the validation code in formChecks is still loading, or
 * fails to load. Each test starts with that shared value empty, acts on the form, then lets the
 * import finish and looks at the events that came out.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { formChecks } from '@/forms/validation/formChecks'
import * as lazy from '@/routing/lazy/importComponent'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { eventually } from '@testing/eventually'
import { mountForm } from '@testing/forms/mountForm'
import { setUpApp } from '@testing/setUpApp'

const props = {
  schema: { properties: { a: { minLength: 2 } }, required: ['a'] },
  uiSchema: { fields: { a: {} }, validatorErrorPatterns: { common: { required: 'Missing', minLength: 'Too short' } } },
}

beforeEach(async () => {
  await setUpApp()
  // The value outlives a single test, so checks loaded by one would leave the next with nothing to
  // wait for.
  formChecks.value = undefined
})

test('what happens before the checks have loaded is reported with their findings, and two presses submit once', async () => {
  const { form, field, outputs } = mountForm(props)
  await field('a').setValue('x')
  // The undefined value proves that the checks are still missing when the blur and the presses
  // follow.
  expect([outputs('input').length, formChecks.value]).toEqual([1, undefined])

  // Not awaited, so that both presses come in the same run of code, before the checks can arrive.
  void field('a').trigger('blur')
  form.submit()
  form.submit()
  await vi.dynamicImportSettled()
  await flushPromises()
  expect([outputs('blur'), outputs('submit')]).toMatchObject([
    [{ errors: { a: 'Too short' } }],
    [{ errors: { a: 'Too short' } }],
  ])
})

test('a press that waits for the checks is called off by a change, so that nothing half-typed is sent', async () => {
  const { form, field, outputs } = mountForm(props)
  await field('a').setValue('50')
  form.submit()
  // The press saw "50" and the field now holds "5", so the waiting submit finds different data and
  // emits nothing.
  await field('a').setValue('5')
  await vi.dynamicImportSettled()
  await flushPromises()
  expect(outputs('submit')).toEqual([])

  // This press must go through, which shows that the dropped one did not leave the form locked.
  form.submit()
  await eventually(() => expect(outputs('submit')).toHaveLength(1))
})

test('a form whose checks fail to load reports that instead of submitting, and the next press tries again', async () => {
  const failures = collectUnhandledFailures()
  const failure = new Error('No such file')
  const load = vi.spyOn(lazy, 'importComponent').mockRejectedValue(failure)
  const { form, outputs } = mountForm(props)
  form.submit()
  // Nothing catches the promise of a submit, so a failed load surfaces as an unhandled rejection.
  await eventually(() => expect(failures).toEqual([failure]))
  expect(outputs('submit')).toEqual([])

  load.mockRestore()
  form.submit()
  await eventually(() => expect(outputs('submit')).toMatchObject([{ errors: { a: 'Missing' } }]))
})
