/*
 * Runs the intercom store against a fake plugin, in an app with a logged-in customer. The tests
 * cover a start that fails and is repeated, the change from one customer to the next, and the page
 * address that the messenger receives.
 */
import { HelpChatType } from '@/api/enums/support'
import { expect, test, vi } from 'vitest'
import { START_LOCATION } from 'vue-router'
import type { IntercomPlugin } from '@/platform/plugins/messengerPlugin'
import { setSensitiveAnalyticsPaths } from '@/kernel/url/analyticsMasking'
import { noop } from '@/kernel/values/functions'
import { useRouterStore } from '@/routing/useRouterStore'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { logIn, logOut } from '@testing/customerApp'
import { useIntercomStore } from './useIntercomStore'
import { IntercomShowSpace } from './useIntercomEvents'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'

async function setUp(helpChatType: HelpChatType) {
  const intercom = {
    command: vi.fn<NonNullable<IntercomPlugin['command']>>(),
    setLauncherVisibility: noop,
    displayMessenger: vi.fn<() => void>(),
    displayConversations: vi.fn<() => void>(),
    displayHelpCenter: vi.fn<() => void>(),
    updateUser: vi.fn<IntercomPlugin['updateUser']>(),
    logEvent: noop,
    registerUser: vi.fn<IntercomPlugin['registerUser']>().mockResolvedValue(),
    logout: vi.fn<IntercomPlugin['logout']>().mockResolvedValue(),
  }
  const { backend } = await setUpApp({ plugins: { intercom } })
  backend.patchSiteConfig({ support: { helpChatType } })
  // Set before the boot answers and the login, because the store's connect goes no further without
  // an app id.
  backend.setMessengerAppId('app-1')
  await feedBootAnswers()
  await logIn()
  const store = useIntercomStore()
  // A function, so that a test can wait for readiness again after each change of customer.
  return { intercom, store, whenReady: () => eventually(() => expect(store.isIntercomReady).toBe(true)) }
}

test('the next request repeats a failed start, and only the last space that was asked for opens', async () => {
  const { intercom, store, whenReady } = await setUp(HelpChatType.INTERCOM)
  // Only the first registration fails; later ones get the resolved default from setUp.
  intercom.registerUser.mockRejectedValueOnce(new Error('offline'))
  store.openSpaceWhenReady(IntercomShowSpace.MESSAGES)
  await eventually(() => expect(intercom.registerUser).toHaveBeenCalledOnce())
  // The failed start leaves the store unready, but the request for MESSAGES is still pending.
  expect(store.isIntercomReady).toBe(false)

  // HELP takes the place of the pending MESSAGES, so the repeated start opens the help center
  // alone.
  store.openSpaceWhenReady(IntercomShowSpace.HELP)
  await whenReady()
  expect(intercom.displayHelpCenter).toHaveBeenCalledOnce()
  expect(intercom.displayConversations).not.toHaveBeenCalled()
})

test.each([HelpChatType.INTERCOM, HelpChatType.LIVECHAT])(
  'with %s the messenger forgets who has left, and serves who comes',
  async (type) => {
    const { intercom, store, whenReady } = await setUp(type)
    store.openMessengerWhenReady()
    await whenReady()

    await logOut()
    // Logging out connects anew by itself, so the store becomes ready again without a request.
    await whenReady()
    expect(intercom.logout).toHaveBeenCalledOnce()
    // The registration after the logout is that of a visitor; an id or hash left over from the
    // first customer would fail here.
    expect(intercom.registerUser.mock.lastCall?.[0]).toMatchObject({
      isLoggedIn: false,
      userId: undefined,
      userHash: undefined,
    })
    expect(intercom.command.mock.lastCall).toMatchObject(['boot', { user_id: undefined, user_hash: undefined }])

    await logIn(SECOND_CUSTOMER)
    store.openMessengerWhenReady()
    // One opening for each customer. The connection made at logout adds none, since no request is
    // pending by then.
    await eventually(() => expect(intercom.displayMessenger).toHaveBeenCalledTimes(2))
    expect(intercom.registerUser.mock.lastCall?.[0]).toMatchObject({ userId: '1000002', userHash: 'hash-1000002' })
  },
)

test('the messenger hears which page is shown, without the token of a link that was sent', async () => {
  const { intercom } = await setUp(HelpChatType.INTERCOM)
  // The two parameters of this path are the parts that must arrive masked.
  setSensitiveAnalyticsPaths(['/pwdreset/:id/:code'])
  const route = { ...START_LOCATION, fullPath: '/pwdreset/7/hunter2' }
  useRouterStore().setCurrentRoute(route, `#${route.fullPath}`)
  // No request to open the messenger is made in this test; the change of route alone has to bring
  // the update.
  await eventually(() => expect(intercom.updateUser).toHaveBeenCalled())
  expect(intercom.updateUser.mock.lastCall).toMatchObject([{ location: '/pwdreset/*/*' }])
})
