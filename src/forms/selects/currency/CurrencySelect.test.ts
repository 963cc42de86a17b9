/*
 * Mounts the currency select against a test backend and checks which currencies it offers, which
 * one it selects unasked, and what happens when an answer is late, empty or failed. The tests
 * share `mountSelect`, which records the emitted values and the errors that reach Vue's handler.
 * Options come with an answer, so a test waits for `loaded` before it reads them.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import type { InputValueEvent } from '@/forms/inputs/core/inputEvents'
import { logger } from '@/kernel/logging/logger'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import CurrencySelect from './CurrencySelect.vue'
import type { CurrencySelectProps } from './useCurrencySelect'

async function mountSelect(props: CurrencySelectProps) {
  const { backend } = await setUpApp()
  const values: string[] = []
  const errors: unknown[] = []
  const select = mount(CurrencySelect, {
    props: { ...props, onChange: ({ target }: InputValueEvent) => values.push(target.value) },
    global: { config: { errorHandler: (error) => errors.push(error) } },
  })
  // Runs after a failed test too, so no mounted select is left over for the next one.
  onTestFinished(() => select.unmount())

  return {
    backend,
    select,
    values,
    errors,
    labels: () => select.findAll('option:not([disabled])').map((option) => option.text()),
    loaded: () => eventually(() => expect(select.attributes('aria-busy')).toBe('false')),
  }
}

// Two currencies keep the dividing line between them. When the filter leaves USD alone, the line
// goes as well, and a list of one locks the field.
test.each([
  { props: { useShortLabel: true }, offered: ['KZT', '-', 'USD'], value: 'KZT', isLocked: false },
  { props: { allowedCurrencies: ['USD'] }, offered: ['US dollar'], value: 'USD', isLocked: true },
])('with $props it offers $offered and selects $value', async ({ props, offered, value, isLocked }) => {
  const { select, values, labels, loaded } = await mountSelect({ countryCode: 'KZ', ...props })
  await loaded()
  expect([labels(), values, select.get('select').element.disabled]).toEqual([offered, [value], isLocked])
})

test('an answer that comes after the country was cleared or changed is dropped', async () => {
  const { backend, select, values, labels, loaded } = await mountSelect({})
  backend.addFault({ operation: 'getCurrenciesByCountry', hold: true, times: 1 })
  await select.setProps({ countryCode: 'DE' })
  // Clearing the country before the request is held would not test a late answer.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await select.setProps({ countryCode: '' })
  backend.release()
  await select.setProps({ countryCode: 'BR' })
  await loaded()
  // The empty value comes from clearing DE. EUR would stand in the list if the released answer had
  // been used. The hold applies once, so the request for BR is answered at once.
  expect([values, labels()]).toEqual([['', 'BRL'], ['Brazilian real']])
})

test('a country without currencies is logged, and does not keep the currency of the one before', async () => {
  const log = vi.spyOn(logger, 'error').mockImplementation(() => {})
  const { select, values, labels, loaded } = await mountSelect({ countryCode: 'DE' })
  await loaded()
  // The lower-case code shows that the log message writes it in capitals.
  await select.setProps({ countryCode: 'jp', selectedValue: 'EUR' })
  // Not even until the answer comes: the form may be sent meanwhile.
  expect(values).toEqual(['EUR', ''])
  await loaded()
  expect([values, labels()]).toEqual([['EUR', ''], []])
  expect(log).toHaveBeenCalledWith('No valid currency provided via getCurrenciesByCountry for JP, edit regcountries!')
})

test('a failed request ends the loader, reaches the error handler and can be repeated', async () => {
  const { backend, select, errors, labels, loaded } = await mountSelect({})
  backend.addFault({ operation: 'getCurrenciesByCountry', error: { errorCode: 'BROKEN' }, times: 1 })
  await select.setProps({ countryCode: 'DE' })
  await loaded()
  // The composable throws the error again after marking the failure, so it arrives here once,
  // while the loader has already ended.
  expect([errors.length, labels()]).toEqual([1, []])
  // The retry asks again for the same country, and the fault was set for one request, so this one
  // succeeds.
  await select.get('.input-hint button').trigger('click')
  await loaded()
  expect(labels()).toEqual(['Euro'])
})
