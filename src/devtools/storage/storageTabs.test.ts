/*
 * Mounts the storage and cookie tabs with one plain and one secret entry each: the name of a
 * secret may be shown, its value may not. Each test then presses a clearing button, once with
 * success and once against a backend fault.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { createHttpStandIn } from '@/platform/browser/httpStandIn'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import CookiesTab from './CookiesTab.vue'
import LocalStorageTab from './LocalStorageTab.vue'

test('stored secrets are hidden, and everything can be cleared', async () => {
  await setUpApp()
  localStorage.setItem('theme', 'DARK')
  localStorage.setItem('slip_deposit_session', '{"returnToken":"hush"}')
  const tab = mount(LocalStorageTab)
  expect(tab.text()).toContain('"theme": "DARK"')
  expect(tab.text()).toContain('slip_deposit_session')
  expect(tab.text()).not.toContain('hush')

  await tab.get('button').trigger('click')
  // The hidden entry must go as well as the visible one.
  expect(localStorage).toHaveLength(0)
})

test('the cookies are shown without the session, and a failed clearing is no success', async () => {
  const http = { ...createHttpStandIn(), getCookieString: () => 'theme=DARK; JSESSIONID=hush' }
  const { backend } = await setUpApp({ plugins: { http } })
  const tab = mount(CookiesTab)
  await eventually(() => expect(tab.text()).toContain('"theme": "DARK"'))
  expect(tab.text()).toContain('JSESSIONID')
  expect(tab.text()).not.toContain('hush')

  backend.addFault({ operation: 'clearCookies', error: { errorCode: 'TECHNICAL_ERROR' } })
  await tab.findAll('button')[1]?.trigger('click')
  // One dialog must be queued and carry the error code, so the user learns that the clearing
  // failed.
  await eventually(() => expect(useDialogsStore().queue).toHaveLength(1))
  expect(useDialogsStore().queue[0]?.dialog.confirmMessage).toContain('TECHNICAL_ERROR')
})
