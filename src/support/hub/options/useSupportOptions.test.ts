import { expect, test, vi } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { logIn } from '@testing/customerApp'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { blankPage, setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useSupportOptions } from './useSupportOptions'

test('two quick taps on the chat go back one page, and open it once', async () => {
  const { app } = await setUpApp()
  await feedBootAnswers()
  await logIn()
  const router = await setUpRouter(app, (routes) => {
    for (const name of ['one', 'two', 'support'])
      routes.addDefaultRoute({ name, path: `/${name}`, component: blankPage })
  })
  for (const path of ['/one', '/two', '/support?betId=4']) await router.push(path)
  const { result } = mountKeptAlive(useSupportOptions)
  const isChat = ({ testId }: { testId: string }) => testId === 'support-option-item-chat'
  await eventually(() => expect(result.contactOptions.value.some(isChat)).toBe(true))

  const onOpenChat = vi.fn()
  useEventsBus().initialize()
  useEventsBus().on(BusEvent.OPEN_CHAT, onOpenChat)
  const chat = result.contactOptions.value.find(isChat)
  chat?.open()
  chat?.open()
  await eventually(() => expect(onOpenChat.mock.calls).toEqual([[{ betId: '4' }]]))
  expect(router.currentRoute.value.path).toBe('/two')
})

test('the phone keeps its place in the list until the hotline is known to be open', async () => {
  const { app, backend } = await setUpApp()
  await feedBootAnswers()
  await logIn()
  await setUpRouter(app)
  backend.addFault({ operation: 'getCallCenter', hold: true })
  const { result } = mountKeptAlive(useSupportOptions)
  const getPhone = () => result.contactOptions.value.find(({ testId }) => testId === 'support-option-item-callback')
  expect(getPhone()).toMatchObject({ isAwaited: true })

  backend.release()
  await eventually(() => expect(getPhone()).toMatchObject({ isAwaited: false }))
})
