/*
 * Mounts the personal data page on a test backend and checks what happens while a request is still
 * unanswered. `openPage` gives the tests the page and its backend; a fault with `hold` keeps a
 * request waiting until `release`, which opens the gap in which each test acts.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test } from 'vitest'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { setUpProfile } from '@testing/profile/setUpProfile'
import PersonalDataRoutePageV2 from './PersonalDataRoutePageV2.vue'
import { usePersonalDataStageStore } from './usePersonalDataStageStore'

/**
 * `prepare` can alter the backend's customer before the page is mounted. The helper returns once
 * the city field is there and disabled, which is the state before editing.
 */
async function openPage(prepare?: (backend: Backend) => void) {
  const { backend } = await setUpProfile(prepare)
  const page = mount(PersonalDataRoutePageV2, { attachTo: document.body })
  onTestFinished(() => page.unmount())
  // Looked up on every call, so a field that was rendered anew is still found.
  const city = () => page.get<HTMLInputElement>('[name="CITY"]')
  const button = (label: string) => page.findAll('button').find((button) => button.text() === label)
  await eventually(() => expect(city().element.disabled).toBe(true))
  return { backend, page, city, button }
}

test('what is typed while the data are being saved does not pass for saved', async () => {
  const { backend, page, city, button } = await openPage()
  await button('Edit')?.trigger('click')
  await eventually(() => expect(city().element.disabled).toBe(false))
  await city().setValue('Halifax')
  backend.addFault({ operation: 'updateCustomerProfileFields', hold: true })
  await page.get('form').trigger('submit')
  // The next typing has to fall between the request and its answer, so the test waits until the
  // request is held.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await city().setValue('Halifax2')
  backend.release()
  await eventually(() => expect(city().element.disabled).toBe(true))
  // "Halifax" is what was sent. "Halifax2" came after the submit and must not stay on a form that
  // looks saved.
  await eventually(() => expect(city().element.value).toBe('Halifax'))
})

test('a contact that is about to be confirmed lets nobody begin to edit', async () => {
  const { backend, button } = await openPage((backend) => backend.patchCustomerData({ isPhoneConfirmed: false }))
  backend.addFault({ operation: 'sendPhoneConfirmationCode', hold: true })
  await button('Confirm')?.trigger('mousedown')
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // The code is still being requested here. Editing must be barred already, since the answer
  // replaces the form with the verification step.
  expect(button('Edit')?.element.disabled).toBe(true)
  backend.release()
  await eventually(() => expect(usePersonalDataStageStore().isVerificationStage).toBe(true))
})
