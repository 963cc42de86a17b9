/*
 * Mounts the support options on a real router and checks two rows: what the chat row sends when
 * pressed, and how the phone row behaves while its answer is pending. Both tests start the app,
 * feed the boot answers and log in before mounting, because the rows depend on settings and on the
 * login.
 */
import { expect, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { logIn } from '@testing/customerApp'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { settled } from '@testing/settled'
import { useSupportOptions } from './useSupportOptions'

test('the chat opens over the support page, and knows the bet', async () => {
  const { app } = await setUpApp()
  await feedBootAnswers()
  await logIn()
  const router = await setUpRouter(app, (routes) => {
    for (const name of ['one', 'support']) routes.addDefaultRoute({ name, path: `/${name}`, component: blankPage })
  })
  // The second address supplies the bet, which must come out of the route as the string '4'.
  for (const path of ['/one', '/support?betId=4']) await router.push(path)
  const { result } = mountKeptAlive(useSupportOptions)
  const isChat = ({ testId }: { testId: string }) => testId === 'support-option-item-chat'
  await eventually(() => expect(result.contactOptions.value.some(isChat)).toBe(true))

  const onOpenChat = vi.fn()
  useEventsBus().initialize()
  useEventsBus().on(BusEvent.OPEN_CHAT, onOpenChat)
  result.contactOptions.value.find(isChat)?.open()
  await settled()
  // `toEqual` passes over keys that are undefined, so a missing `subject` does not fail this.
  expect(onOpenChat.mock.calls).toEqual([[{ betId: '4' }]])
  expect(router.currentRoute.value.path).toBe('/support')
})

test('the phone keeps its place in the list until the hotline is known to be open', async () => {
  const { app, backend } = await setUpApp()
  await feedBootAnswers()
  await logIn()
  await setUpRouter(app)
  // Holding the answer freezes the hotline in its unknown state until `release`.
  backend.addFault({ operation: 'getCallCenter', hold: true })
  const { result } = mountKeptAlive(useSupportOptions)
  const getPhone = () => result.contactOptions.value.find(({ testId }) => testId === 'support-option-item-callback')
  expect(getPhone()).toMatchObject({ isAwaited: true })

  backend.release()
  await eventually(() => expect(getPhone()).toMatchObject({ isAwaited: false }))
})
