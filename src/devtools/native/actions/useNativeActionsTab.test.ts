import { beforeEach, expect, test, vi } from 'vitest'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { Deferred } from '@/kernel/async/Deferred'
import { reloadLocation } from '@/kernel/dom/pageNavigation'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { useNativeActionsTab } from './useNativeActionsTab'

vi.mock(import('@/kernel/dom/pageNavigation'), async (load) => ({ ...(await load()), reloadLocation: vi.fn() }))
beforeEach(() => void vi.mocked(reloadLocation).mockClear())

const shownDialogs = () => useDialogsStore().queue.map(({ dialog }) => [dialog.title, dialog.confirmMessage])

test('a first launch begins once the key store has deleted the mark, and not at all when it fails', async () => {
  const deletion = new Deferred<void>()
  const remove = vi.fn(() => deletion.promise)
  await setUpApp({ plugins: { keyStore: { get: vi.fn(), set: vi.fn(), remove } } })
  const { emulateFirstLaunch } = useNativeActionsTab()
  const emulation = emulateFirstLaunch()
  await eventually(() => expect(remove).toHaveBeenCalledWith('IS_FIRST_LAUNCH'))
  expect(reloadLocation).not.toHaveBeenCalled()
  deletion.resolve()
  await emulation
  expect(reloadLocation).toHaveBeenCalledOnce()

  remove.mockRejectedValue(new Error('locked'))
  await emulateFirstLaunch()
  expect(reloadLocation).toHaveBeenCalledOnce()
  expect(shownDialogs()).toEqual([['Emulate first launch', 'Error: locked']])
})

test('an answer is fetched from the version file unless another address is typed, and shown as text', async () => {
  const { backend } = await setUpApp()
  const { typedUrl, defaultUrl, doHttpGetRequest } = useNativeActionsTab()
  await eventually(() => expect(defaultUrl.value).toContain('.apkversion'))
  await doHttpGetRequest()
  typedUrl.value = `${backend.origin}/api-2/version`
  await doHttpGetRequest()
  typedUrl.value = `${backend.origin}/nowhere`
  await doHttpGetRequest()
  expect(shownDialogs()).toEqual([
    ['URL Data', expect.stringMatching(/^[\d.]+$/)],
    ['URL Data', expect.stringMatching(/^{&quot;git/)],
    ['URL Data', 'Http request error: HttpError: HTTP 404'],
  ])
  const icons = useDialogsStore().queue.map(({ dialog }) => dialog.iconName)
  expect(icons.map((icon) => icon === CommonIconName.CHECK_OUTLINE)).toEqual([true, true, false])
})

test('without a launcher nobody knows whether an app is installed', async () => {
  await setUpApp()
  await useNativeActionsTab().checkIsAppInstalled()
  expect(useDialogsStore().queue[0]?.dialog).toMatchObject({ iconName: CommonIconName.ATTENTION_OUTLINE })
})

test('the form is prefilled with the base URL of each client, and refuses others even without its own check', async () => {
  await setUpApp()
  const { uiSchema, onApiFormSubmit } = useNativeActionsTab()
  const prefilled = () => Object.values(uiSchema.value.fields ?? {}).map((field) => field.default)
  expect(prefilled()).toEqual(['/api-1', '/api-2', '/api-3'])

  const submit = (formData: FormOutput['formData']) =>
    onApiFormSubmit({ formData, errors: null, customErrors: null, field: '' })
  submit({ api1Url: '/one', api2Url: '/two' })
  submit({ api1Url: '/one', api2Url: '/two', api3Url: '@other.host' })
  expect([prefilled(), shownDialogs().length]).toEqual([['/api-1', '/api-2', '/api-3'], 2])
  submit({ api1Url: '/one', api2Url: '/two', api3Url: '/three' })
  expect(prefilled()).toEqual(['/one', '/two', '/three'])
})
