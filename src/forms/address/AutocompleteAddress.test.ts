/*
 * Mounts the address field against a fake backend and checks its keys, its searches and its modal
 * mode from outside: by the rows shown, the events emitted and the inputs that the backend
 * received.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test } from 'vitest'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import AutocompleteAddress from './AutocompleteAddress.vue'
import type { AutocompleteAddressProps } from './useAutocompleteAddress'

async function mountField(props: AutocompleteAddressProps) {
  const { backend } = await setUpApp()
  const field = mount(AutocompleteAddress, { props: { name: 'city', countryCode: 'CA', isCityType: true, ...props } })
  onTestFinished(() => field.unmount())

  // Only the text before the first comma is compared.
  const rows = () => field.findAll('[role=option]').map((row) => row.text().split(',')[0])
  const expectRows = (...texts: string[]) => eventually(() => expect(rows()).toEqual(texts))
  return { backend, field, rows, expectRows }
}

test('the keys wrap around the suggestions and choose one', async () => {
  const { field, rows, expectRows } = await mountField({ value: 'mon' })
  await field.get('input').trigger('focus')
  await expectRows('Montreal', 'Moncton')
  // With two rows, the first Enter finds index -1 and chooses nothing, ArrowUp wraps to 1,
  // ArrowDown wraps to 0, and the last Enter chooses Montreal.
  for (const key of ['Enter', 'ArrowUp', 'ArrowDown', 'Enter']) await field.get('input').trigger('keydown', { key })
  expect(field.emitted('input')).toEqual([[{ target: { name: 'city', value: 'Montreal' } }]])
  expect(rows()).toEqual([])
})

test('typing searches once a pause, a late answer is dropped, and another country empties the list', async () => {
  const { backend, field, rows, expectRows } = await mountField({ value: 'mon' })
  // Holds back one answer only, that to the search for "mon".
  backend.addFault({ operation: 'autocompleteAddress', hold: true, times: 1 })
  await field.get('input').trigger('focus')
  await eventually(() => expect(backend.heldCount()).toBe(1))

  // Both texts arrive within one typing pause, so "t" is not searched for.
  for (const text of ['t', 'tor']) await field.get('input').setValue(text)
  backend.release()
  // The first rows to appear must be those for "tor"; had the late answer been accepted, Montreal
  // and Moncton would show up here.
  await eventually(() => expect(rows()).not.toEqual([]))
  expect(rows()).toEqual(['Toronto'])
  expect(backend.inputsOf('autocompleteAddress')).toMatchObject([{ address: 'mon' }, { address: 'tor' }])

  await field.setProps({ countryCode: 'DE' })
  await expectRows()
})

test('in modal mode a text that was not chosen is not reported', async () => {
  const { field } = await mountField({ value: 'Somewhere', disallowUserInput: true })
  // The text came in as a prop and no suggestion was chosen, so an empty value is reported.
  await field.get('button').trigger('blur')
  expect(field.emitted('blur')).toEqual([[{ target: { name: 'city', value: '' } }]])
})
