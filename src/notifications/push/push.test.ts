/*
 * Checks the push settings and the handling of push messages against a fake backend and a fake
 * messaging plugin. Each test logs a customer in first and then drives the stores directly or
 * makes the plugin deliver messages, taps and new tokens. The results are read from the backend's
 * push state, the event bus and the stores.
 */
import { expect, test } from 'vitest'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { usePushNotificationsStore } from '@/stores/native/usePushNotificationsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { useLiveChatPushNotificationsStore } from '@/support/live-chat/store/useLiveChatPushNotificationsStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { createFakePushMessaging } from '@testing/native/fakePlugins'
import { setUpApp } from '@testing/setUpApp'
import startPushNotifications from './startPushNotifications'
import { usePushNotificationSettingsStore } from './usePushNotificationSettingsStore'

async function setUp() {
  // A login or a logout aborts the reloads that the one before it has started.
  collectUnhandledFailures()
  // The same object goes into the app and back to the test, so a call on it reaches the listeners
  // that the app has registered.
  const pushMessaging = createFakePushMessaging()
  const { backend } = await setUpApp({ plugins: { pushMessaging } })
  await feedBootAnswers()
  await logIn()
  return { backend, pushMessaging, settings: usePushNotificationSettingsStore() }
}

test('a toggle keeps the other settings, also when none was fetched and two overlap', async () => {
  const { backend, settings } = await setUp()
  await settings.changeSettings({ isWinOnlyBetOutcomePushEnabled: true })
  // Logging out and in again leaves the win-only setting known to the server but not to the store,
  // so a toggle must read it before saving.
  await useUserStore().logout()
  await logIn()

  // Both toggles start before either is saved. Each save sends the whole set, so one based on an
  // outdated read would switch the other setting off again.
  await Promise.all([settings.toggleBetOutcomePush(), settings.toggleIsForgottenCouponPushEnabled()])
  expect(Object.values(backend.pushStateOf().settings)).toEqual([true, true, true])
  expect(settings.wasSaved()).toBe(true)

  await useUserStore().logout()
  expect([settings.isBetOutcomePushEnabled, settings.isForgottenCouponPushEnabled]).toEqual([false, false])
})

test.each(['getPushSettings', 'savePushSettings'])(
  'a toggle is taken back and throws when %s fails',
  async (operation) => {
    const { backend, settings } = await setUp()
    backend.addFault({ operation, error: { errorCode: 'BROKEN' } })
    const toggling = settings.toggleBetOutcomePush()
    // The new value shows synchronously, before any answer can have arrived.
    expect(settings.isBetOutcomePushEnabled).toBe(true)

    await expect(toggling).rejects.toThrow()
    expect([settings.isBetOutcomePushEnabled, settings.wasSaved()]).toEqual([false, false])
  },
)

test('the token goes out once it is allowed, and again for a new token or customer', async () => {
  const { backend, pushMessaging } = await setUp()
  startPushNotifications()
  await usePushNotificationsStore().syncState()
  await usePushNotificationsStore().requestPermission()
  await eventually(() => expect(backend.pushStateOf().tokens).toEqual(['push-token']))

  // Resuming tries to register again, but an unchanged customer and token must not cause another
  // request.
  document.dispatchEvent(new Event('resume'))
  pushMessaging.refreshToken('second')
  await eventually(() => expect(backend.pushStateOf().tokens).toEqual(['second']))

  await useUserStore().logout()
  await logIn(SECOND_CUSTOMER)
  await eventually(() => expect(backend.pushStateOf(SECOND_CUSTOMER.login).tokens).toEqual(['second']))
  // Three requests: the first token, the second token, and the second token for the other
  // customer.
  expect(backend.inputsOf('doRegisterPushToken')).toHaveLength(3)
})

test('a tap opens its link or the chat, never a script, and only the messages of the CRM are reported', async () => {
  const { backend, pushMessaging } = await setUp()
  const links: string[] = []
  useEventsBus().on(BusEvent.DEEP_LINK, ({ url }) => links.push(url))
  useEventsBus().initialize()
  startPushNotifications()

  // The script and the number open nothing, the third link opens the chat, and the last becomes a
  // deep link marked as coming from a push message.
  for (const link of ['javascript:alert(1)', 7, '/live-chat', '/live?x=1']) pushMessaging.tap({ data: { link } })
  expect(links).toEqual(['/live?x=1&is-push=1'])
  expect(useLiveChatPushNotificationsStore().isChatOpenedByPush).toBe(true)

  // Only the prefixed member is reported, with 5 turned into the string '5'. The taps above
  // carried no such member and so add no report.
  const message = { data: { conversion_fasttrack_id: 5, other: 'x' } }
  pushMessaging.receive(message)
  pushMessaging.tap(message)
  const metadata = [{ key: 'conversion_fasttrack_id', value: '5' }]
  await eventually(() =>
    expect(backend.pushStateOf().reports).toEqual([
      { action: 'READ', metadata },
      { action: 'CLICKED', metadata },
    ]),
  )
})
