/*
 * Mounts the form engine with small schemas and checks it from outside: which fields it renders,
 * what its events report, when errors appear and where the focus goes. Fields, currencies and
 * focus may settle only after promises have run, so many checks first flush them or wait for a
 * result.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { FormControlType as Widget } from '@/forms/schema/FormControlType'
import { FormSubmitMode, type FormUiSchema } from '@/forms/schema/FormUiSchema'
import { getValidationControlKey } from '@/forms/validation/validationSwitch'
import { FormBonusCode } from '@/forms/widgets/registrationWidgets'
import { enableDebug } from '@/kernel/storage/debugSwitches'
import { useRootStore } from '@/stores/root/useRootStore'
import { eventually } from '@testing/eventually'
import { mountForm } from '@testing/forms/mountForm'
import { setUpApp } from '@testing/setUpApp'
import type { FormWidgetSlotProps } from './formContract'

/**
 * Only a has rules: empty it is missing, 'x' is too short and 'xy' passes.
 */
const schema = { properties: { a: { minLength: 2 }, b: {}, c: {}, d: {} }, required: ['a'] }
const fields = { a: {}, b: {} }
const validatorErrorPatterns = { common: { required: 'Missing', minLength: 'Too short' } }

beforeEach(async () => void (await setUpApp()))

test('only the ordered, visible fields are shown, and all keep their defaults', () => {
  const { wrapper, form } = mountForm({
    schema,
    uiSchema: {
      fields: { a: {}, b: {}, c: { default: '3' }, d: { widget: Widget.Hidden, default: '4' } },
      order: ['b', 'd', 'undescribed', 'a'],
    },
  })
  // The hidden d has no input and c is not in the order, while a name that only the order knows is
  // shown all the same.
  expect(wrapper.findAll('input[name]').map((input) => input.attributes('name'))).toEqual(['b', 'undescribed', 'a'])
  // The errors are null although a is missing, as nothing has called for them yet.
  expect(form.getCurrentOutput()).toEqual({ formData: { c: '3', d: '4' }, errors: null, customErrors: null, field: '' })
})

test('an error shows once its field is left, wins over that of the server, and goes with a reset', async () => {
  const { wrapper, form, field, outputs } = mountForm({ schema, uiSchema: { fields, validatorErrorPatterns } })
  const onBlur = vi.fn()
  form.addEventListener('blur', onBlur)
  await field('a').setValue('x')
  // Typing alone reports no error, though 'x' is too short.
  expect(outputs('input')).toEqual([{ formData: { a: 'x' }, errors: null, customErrors: null, field: 'a' }])

  await wrapper.setProps({ customErrors: { a: [{ message: 'Taken', value: 'x' }] } })
  expect(wrapper.text()).toBe('Taken')
  await field('a').trigger('blur')
  // The form's own error takes the place of the server's on the screen, while the output goes on
  // reporting both.
  expect(wrapper.text()).toBe('Too short')
  expect(outputs('blur')).toMatchObject([{ errors: { a: 'Too short' }, customErrors: { a: 'Taken' } }])
  // A listener added to the form gets the same output as the emitted event.
  expect(onBlur.mock.calls).toEqual([outputs('blur')])

  form.reset()
  await flushPromises()
  // The server's error is gone too, although its prop is still set.
  expect([wrapper.text(), field('a').element.value]).toEqual(['', ''])
})

// Plain objects inherit both names, so a lookup that did not ask for own properties would find a
// function where there is no value or error.
test.each(['constructor', 'toString'])('a field named "%s" starts empty and shows its errors', async (name) => {
  const { wrapper, field } = mountForm({
    schema: { properties: { [name]: { minLength: 2 } }, required: [name] },
    uiSchema: { fields: { [name]: {} }, validatorErrorPatterns },
  })
  expect([wrapper.text(), field(name).element.value]).toEqual(['', ''])
  await wrapper.trigger('submit')
  await eventually(() => expect(wrapper.text()).toBe('Missing'))
  await field(name).setValue('x')
  expect(wrapper.text()).toBe('Too short')
})

test('a button that waits for good data reports a press instead of submitting', async () => {
  const uiSchema = { fields, submitButton: { label: 'Go' }, submitMode: FormSubmitMode.DisabledByErrors }
  const { wrapper, field, outputs } = mountForm({ schema, uiSchema })
  const isDisabled = () => wrapper.get<HTMLButtonElement>('button[type=submit]').element.disabled
  // A disabled button gets no click of its own, so the press lands on the mask in the footer.
  await wrapper.get('.v-form__footer .v-form__mask').trigger('click')
  expect([isDisabled(), outputs('disabled-button-click').length, outputs('submit')]).toEqual([true, 1, []])
  await field('a').setValue('x')
  expect(isDisabled()).toBe(true)
  await field('a').setValue('xy')
  expect(isDisabled()).toBe(false)
  // The value 'xy' meets the form's own rules, yet the server's error about it disables the button
  // again.
  await wrapper.setProps({ customErrors: { a: [{ message: 'Taken', value: 'xy' }] } })
  expect(isDisabled()).toBe(true)
})

test('a pending form is not submitted again', async () => {
  const { wrapper, outputs } = mountForm({ schema, uiSchema: { fields }, isPending: true })
  await wrapper.trigger('submit')
  // The submit made while pending is dropped rather than saved up: only the one after it is
  // reported.
  await wrapper.setProps({ isPending: false })
  await wrapper.trigger('submit')
  expect(outputs('submit')).toHaveLength(1)
})

test('a form whose currency is on its way shows that instead of an error, and can then be sent', async () => {
  const { backend } = await setUpApp()
  // Holds back one answer, so the currency stays on its way until the release below.
  backend.addFault({ operation: 'getCurrenciesByCountry', hold: true, times: 1 })
  const { wrapper, outputs } = mountForm({
    schema: { properties: { a: {} }, required: ['a'] },
    uiSchema: {
      fields: { a: { widget: Widget.CurrencySelect, options: { countryCode: 'DE' } } },
      submitButton: { label: 'Go' },
      validatorErrorPatterns,
    },
  })
  await eventually(() => expect(backend.heldCount()).toBe(1))
  const button = () => wrapper.get('button[type=submit]')
  expect(button().attributes('aria-busy')).toBe('true')
  wrapper.vm.showValidationErrors()
  await wrapper.trigger('submit')
  await flushPromises()
  // Neither asking for the errors nor submitting may bring out 'Missing' while the currency loads;
  // the button's label is the only text.
  expect([outputs('submit'), wrapper.text()]).toEqual([[], 'Go'])

  backend.release()
  await eventually(() => expect(button().attributes('aria-busy')).toBeUndefined())
  await wrapper.trigger('submit')
  // The field has filled itself with the currency of DE, so the same submit now goes through
  // without any typing.
  await eventually(() => expect(outputs('submit')).toMatchObject([{ formData: { a: 'EUR' }, errors: null }]))
})

test.each([true, false])("the validation switch works on a developer's network only: %s", (isDeveloper) => {
  // The switch is on in both runs; only the developer flag differs.
  enableDebug(getValidationControlKey())
  useRootStore().setDevIP(isDeveloper)
  const { wrapper, form, outputs } = mountForm({ schema, uiSchema: { fields, submitButton: { disabled: true } } })
  form.submit()
  // With the switch in force, the missing a gives no error and even a button configured as
  // disabled can be pressed. For others both restrictions stay.
  expect(outputs('submit')[0]?.errors === null).toBe(isDeveloper)
  expect(wrapper.get<HTMLButtonElement>('button[type=submit]').element.disabled).toBe(!isDeveloper)
})

test('the focus starts on the autofocus field and moves only to fields that exist', async () => {
  const { form } = mountForm({ schema, uiSchema: { fields: { a: {}, b: { options: { autofocus: true } } } } })
  const expectFocusOn = async (name: string) => {
    await flushPromises()
    expect(document.activeElement?.getAttribute('name')).toBe(name)
  }
  await expectFocusOn('b')
  // The index counts from zero, so this is a.
  form.focusByIndex(0)
  await expectFocusOn('a')
  // The schema knows c but the form has no such field, so the focus stays on a.
  form.focusByName('c')
  await expectFocusOn('a')
})

test('only a press and its refusal lead to the first error; what is typed stays in its field', async () => {
  vi.stubGlobal('IntersectionObserver', undefined)
  const { wrapper, field } = mountForm({ schema: { properties: { a: {}, b: {} } }, uiSchema: { fields } })
  const focusAfter = async (event: Promise<unknown>) => {
    await event
    await flushPromises()
    return document.activeElement?.getAttribute('name')
  }
  const refuse = (message: string) => wrapper.setProps({ customErrors: { a: [{ message, value: 'x' }] } })
  const typeInB = () => {
    field('b').element.focus()
    return field('b').setValue('1')
  }
  await field('a').setValue('x')
  await typeInB()
  // An error that arrives without a press leaves the focus in b, where the user is typing.
  expect(await focusAfter(refuse('Found while typing'))).toBe('b')
  // The press finds that error still present and leads to a.
  expect(await focusAfter(wrapper.trigger('submit'))).toBe('a')

  await wrapper.setProps({ customErrors: {} })
  await typeInB()
  // With no error left the press moves nothing; the refusal that follows it then leads to a.
  expect(await focusAfter(wrapper.trigger('submit'))).toBe('b')
  expect(await focusAfter(refuse('Refused'))).toBe('a')

  await typeInB()
  // The earlier press has been answered by its refusal, so a further error no longer moves the
  // focus.
  expect(await focusAfter(refuse('Found while typing'))).toBe('b')
})

test('a form shows its fields together once their widgets have loaded, and keeps them for a later one', async () => {
  const first = { a: {}, b: { widget: Widget.Date, autofocus: true } }
  const { wrapper, form } = mountForm({ schema, uiSchema: { fields: first, submitButton: { label: 'Go' } } })
  const getNames = () => wrapper.findAll('input[name]').map((input) => input.attributes('name'))
  form.showValidationErrors()
  // Until the date widget has loaded, nothing is shown, not even the plain field or the button.
  // The validation works meanwhile, as the output already has the error of a.
  expect([wrapper.text(), getNames()]).toEqual(['', []])
  expect(form.getCurrentOutput().errors).toHaveProperty('a')

  // Waits for the widget's import; the flush after it lets the fields render and the focus move.
  await vi.dynamicImportSettled()
  await flushPromises()
  expect([getNames(), document.activeElement?.getAttribute('name')]).toEqual([['a', 'b'], 'b'])

  await wrapper.setProps({ uiSchema: { fields: { ...first, c: { widget: Widget.CPFNumber } } } })
  // The widget of c is still loading, and the fields already on the screen must not vanish for it.
  expect(getNames()).toEqual(['a', 'b'])
  await vi.dynamicImportSettled()
  await flushPromises()
  // The late field joins the others without taking the focus from b.
  expect([getNames(), document.activeElement?.getAttribute('name')]).toEqual([['a', 'b', 'c'], 'b'])
})

test("a screen's slot stands in for a widget that the form lacks; without one the field stays empty", async () => {
  // JSON.parse returns any, so the compiler does not check the widget names. One of them,
  // "constructor", is a name that plain objects inherit and must not be taken for a widget.
  const uiSchema: FormUiSchema = JSON.parse(
    '{ "fields": { "a": { "widget": "BonusCode", "default": "x" }, "b": { "widget": "Fio" }, "c": { "widget": "constructor" } } }',
  )
  const { wrapper, field, outputs } = mountForm(
    { schema, uiSchema },
    { BonusCode: ({ props, events }: FormWidgetSlotProps) => h(FormBonusCode, { ...props, onInput: events.input }) },
  )
  await field('a').setValue('GIFT')
  // The slot's widget reports through events.input, and its text replaces the default 'x'.
  expect(outputs('input')[0]?.formData).toEqual({ a: 'GIFT' })
  // Only a has an input; b and c have no slot and stay empty without breaking the form.
  expect(wrapper.findAll('input[name]')).toHaveLength(1)
})
