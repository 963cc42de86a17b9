/*
 * Runs the notification stores and the details page against a fake backend, with a new app and a
 * logged-in customer for each test. A test places notices on the backend, lets a store fetch them
 * or a subscription deliver them, and compares the store's state with the requests that the
 * backend has received. Faults refuse an operation or hold its answer, so the test decides whether
 * and when an answer arrives. Effects that nothing returns a promise for are awaited with repeated
 * checks.
 */
import { mount } from '@vue/test-utils'
import { disposePinia } from 'pinia'
import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { FrontNotificationType, RefProgramNotificationType } from '@/api/enums/notifications'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useUserStore } from '@/stores/user/useUserStore'
import { SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { logIn, startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { fomoOffer, news } from '@testing/notifications/sampleNotifications'
import { setUpApp } from '@testing/setUpApp'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { useMockedTheme } from '@testing/useMockedTheme'
import CustomerNotificationDetailsRoutePage from './centre/CustomerNotificationDetailsRoutePage.vue'
import { useCustomerNotificationsStore } from './centre/useCustomerNotificationsStore'
import { CustomerNotificationsModule } from './CustomerNotificationsModule'
import { useFrontNotificationsStore } from './front/useFrontNotificationsStore'
import { useFastTrackRewardsStore } from './rewards/useFastTrackRewardsStore'

const REFUSAL = { errorCode: 'REFUSED', message: 'No.' }

async function setUp() {
  const { app, backend, pinia, graphqlClient } = await setUpApp()
  onTestFinished(() => disposePinia(pinia))
  useMockedTheme()
  useEventsBus().initialize()
  await feedBootAnswers()
  await logIn()

  /** Runs `meanwhile` while the answer to a request is on its way. */
  async function overtake(operation: string, request: () => Promise<unknown>, meanwhile: () => Promise<unknown>) {
    // With one use, the fault holds just the first request, so the same operation called inside
    // `meanwhile` would get its answer.
    backend.addFault({ operation, hold: true, times: 1 })
    const answered = request()
    // Waiting for the held request proves that it went out before `meanwhile` starts. Otherwise
    // the two could run in the wrong order and the test would prove nothing.
    await eventually(() => expect(backend.heldCount()).toBe(1))
    // This is not awaited yet: its synchronous part runs before the release, and the rest may
    // finish on either side of the answer.
    const done = meanwhile()
    backend.release()
    await Promise.all([answered, done])
  }
  return { app, backend, graphqlClient, overtake, front: useFrontNotificationsStore() }
}

describe('front notifications', () => {
  test('all pages are read, unusable ones are skipped, and each delivery is reported once', async () => {
    const { backend, front } = await setUp()
    for (let count = 0; count < 21; count += 1) backend.notify(news(`News ${count}`))
    // These three lack what a notice needs to be shown: content, a payload and a message. The
    // backend then holds 24 notices, of which 21 are usable.
    backend.notify({ type: FrontNotificationType.ON_SITE })
    backend.notify({ type: FrontNotificationType.REFPRG })
    backend.notify(news('', { message: null }))

    await front.getUnreadNotifications()
    const first = front.frNotification
    await front.getUnreadNotifications()
    expect(first).toHaveLength(21)
    // `toBe` compares identity: a poll that brings nothing new must keep the very same array, so
    // that whatever watches it is not triggered.
    expect(front.frNotification).toBe(first)
    await eventually(() => expect(backend.notificationsOf().filter((held) => held.isDelivered)).toHaveLength(21))
    // The check before this one counts marked notices, this one counts requests. A repeated report
    // from the second poll would make it 22.
    expect(backend.inputsOf('doMarkAsDelivered')).toHaveLength(21)
  })

  test('neither a late poll nor a repeated frame undoes a mark or a removal, or drops a newer frame', async () => {
    const { backend, front, overtake } = await setUp()
    await startSubscriptions()
    // The notices below should arrive as frames, so the subscription has to stand before the first
    // of them is sent.
    await eventually(() => expect(backend.sockets()[0]?.subscriptions).toContain('onFrontNotification'))
    const id = backend.notify(news('Read'))
    const goneId = backend.notify(news('Gone'))
    await eventually(() => expect(front.frNotification).toHaveLength(2))

    await overtake('getNotifications', front.getUnreadNotifications, () => {
      // Sending the same id again repeats the frame of a notice that is being marked as read at
      // the same moment.
      backend.notify(news('Read', { id }))
      backend.notify({ type: FrontNotificationType.PLAY_TIME_ENDED, hours: 2 })
      return Promise.all([front.markAsRead({ id }), front.dismiss([{ id: goneId }])])
    })
    await eventually(() => expect(front.frNotification).toMatchObject([{ hours: 2 }, { id, isRead: true }]))
    // A fresh poll with no fault in its way must agree with the state reached during the race. The
    // length of the array is compared too, so the dismissed notice may not reappear.
    await front.getUnreadNotifications()
    expect(front.frNotification).toMatchObject([{ hours: 2 }, { id, isRead: true }])
  })

  test('a click is marked only once the server has it', async () => {
    const { backend, front } = await setUp()
    const id = backend.notify(news('News'))
    await front.getUnreadNotifications()
    // A fault without `times` stays in force until `clearFaults`, so the second click below needs
    // that call to succeed.
    backend.addFault({ operation: 'doMarkAsClicked', error: REFUSAL })
    await expect(front.markAsClicked({ id })).rejects.toThrow('No.')
    expect(front.frNotification[0]?.isClicked).toBe(false)

    backend.clearFaults()
    await front.markAsClicked({ id })
    expect(front.frNotification[0]?.isClicked).toBe(true)
  })

  test('an offer that has run out never counts, and a withdrawn one does not come back', async () => {
    const { backend, front } = await setUp()
    // The offer ended 60,000 ms ago, which is one minute before the fetch.
    backend.notify(fomoOffer({ availableBefore: Date.now() - 60_000 }))
    await front.getUnreadNotifications()
    expect(front.hasFomoNotification).toBe(false)

    backend.notify(fomoOffer())
    await front.getUnreadNotifications()
    expect(front.hasFomoNotification).toBe(true)

    // The event clears the offer on the client alone. The test does not remove it from the
    // backend, so the next fetch checks that the store still leaves it out.
    useEventsBus().emit(BusEvent.BONUS_FOMO_NOTIFICATIONS_CLEAR, {})
    await front.getUnreadNotifications()
    expect([front.hasFomoNotification, front.fomoBonusNotifications]).toEqual([false, []])
  })
})

describe('the centre', () => {
  test('a message is known by source and id, and the counter covers all sources', async () => {
    const { backend } = await setUp()
    const centre = useCustomerNotificationsStore()
    const referral = (type: RefProgramNotificationType) =>
      backend.notify({ type: FrontNotificationType.REFPRG, payload: { type } })
    // The three notices get the ids 1, 2 and 3 in the order they are sent, which the lookups below
    // rely on.
    referral(RefProgramNotificationType.BONUS_ELIGIBILITY_RULES)
    backend.notify(news('News'))
    referral(RefProgramNotificationType.REFERRER_REWARD_ASSIGNED)
    await centre.fetchMessages()
    // Two unread messages belong to the customer from the start, and the three sent here make
    // five.
    expect(centre.unreadCount).toBe(5)
    expect(centre.findMessage('ref', '1')).toMatchObject({ payload: { type: 'BONUS_ELIGIBILITY_RULES' } })
    // The second referral notice is found under another source than the first, and with a link of
    // its own.
    expect(centre.findMessage('text', '3')?.link).toBe('/bonuses?assigned=true')

    // Both the operator's message and the news have the id 2. Reading the first takes the counter
    // from 5 to 4 and must leave the other unread.
    await centre.markAsRead(centre.findMessage('operator', '2')!)
    expect(backend.inputsOf('doReadCustomerNotification')).toEqual([{ messageId: '2' }])
    expect([centre.findMessage('alcr', '2')?.isRead, centre.unreadCount]).toEqual([false, 4])
    // Deleting the unread news takes the counter from 4 to 3, and the operator's message with the
    // same id stays.
    await centre.deleteMessage(centre.findMessage('alcr', '2')!)
    expect([centre.findMessage('operator', '2')?.isRead, centre.unreadCount]).toEqual([true, 3])
  })

  test('a refused mark or delete leaves the message as it was', async () => {
    const { backend } = await setUp()
    const centre = useCustomerNotificationsStore()
    await centre.fetchMessages()
    const message = centre.messages[0]!
    for (const operation of ['doReadCustomerNotification', 'removeCustomerMessage']) {
      backend.addFault({ operation, error: REFUSAL })
    }
    // A refused mark resolves quietly, while a refused delete rejects, so a caller has to handle
    // only the second.
    await centre.markAsRead(message)
    await expect(centre.deleteMessage(message)).rejects.toThrow('No.')
    expect([centre.messages[0], centre.unreadCount]).toEqual([message, 2])
  })

  test('a deleted message leads back to the list, also when the latest refresh has failed', async () => {
    const { app, backend } = await setUp()
    const router = await setUpRouter(app, (routes) => new CustomerNotificationsModule().addRoutes(routes))
    const centre = useCustomerNotificationsStore()
    await centre.fetchMessages()
    await router.push('/notifications/operator/2')
    const page = mount(CustomerNotificationDetailsRoutePage)
    onTestFinished(() => page.unmount())
    // From here on each refresh fails. The lookup before the delete still finds the message, so a
    // failed refresh has to keep the list that was loaded earlier.
    backend.addFault({ operation: 'getNotifications', error: REFUSAL })
    await centre.fetchMessages()

    await centre.deleteMessage(centre.findMessage('operator', '2')!)
    await eventually(() => expect(router.currentRoute.value.path).toBe('/notifications'))
  })

  test('a poll behind the notice of a failure does not show until it has brought the list', async () => {
    // Only the timeouts are faked, and they also advance with real time, so code that waits on
    // them does not hang between the manual steps.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
    onTestFinished(() => void vi.useRealTimers())
    const { app, backend } = await setUp()
    const router = await setUpRouter(app, (routes) => new CustomerNotificationsModule().addRoutes(routes))
    // With sockets refused, the list has to come from polling, which the advanced clock below
    // brings about.
    backend.refuseSockets(true)
    await startSubscriptions()
    backend.addFault({ operation: 'getNotifications', error: REFUSAL })
    // No message has the id `none`. While the list cannot be loaded, the page shows a notice with
    // a button instead of leaving.
    await router.push('/notifications/operator/none')
    const page = mount(CustomerNotificationDetailsRoutePage)
    onTestFinished(() => page.unmount())
    await eventually(() => expect(page.find('button').exists()).toBe(true))

    backend.clearFaults()
    backend.addFault({ operation: 'getNotifications', hold: true })
    await eventually(async () => {
      // Each attempt moves the clock on by a second until the next poll has been sent and is held.
      await vi.advanceTimersByTimeAsync(1000)
      expect(backend.heldCount()).toBe(1)
    })
    // The poll is under way but unanswered, so the status and the button must be those of the
    // failure. A change here would make the page flicker with each poll.
    expect([useCustomerNotificationsStore().status, page.find('button').exists()]).toEqual(['failed', true])

    backend.release()
    // Now the list is known and does not contain the message, so the page gives way to the list.
    await eventually(() => expect(router.currentRoute.value.path).toBe('/notifications'))
  })

  test("an answer that outlives its customer's login reaches nobody", async () => {
    const { backend, graphqlClient, overtake } = await setUp()
    const centre = useCustomerNotificationsStore()
    backend.notify(news('News'))
    await centre.fetchMessages()
    // The logout begins while the answer is held, so the answer lands in a store that no longer
    // has a customer.
    await overtake('getNotifications', centre.fetchMessages, () => useUserStore().logout())
    expect([centre.messages, centre.unreadCount]).toEqual([[], 0])

    // A login aborts what the logout still has in the queue.
    await graphqlClient.flush()
    await logIn(SECOND_CUSTOMER)
    await centre.fetchMessages()
    expect([centre.status, centre.messages, centre.unreadCount]).toEqual(['ready', [], 0])
  })
})

test('an expired rewards token is renewed after five seconds, not at once, and a logout drops it', async () => {
  const { backend } = await setUp()
  const fastTrack = { rewardsEnabled: true, brandName: 'mirk', baseUrl: 'https://crm.test', scriptUrl: '/w.js' }
  backend.patchSiteConfig({ fastTrack })
  // A negative life makes the token expired when it is issued, so a renewal without a delay would
  // repeat endlessly.
  backend.setRewardsTokenLife(-60)
  await startSubscriptions()
  const rewards = useFastTrackRewardsStore()
  await eventually(() => expect(rewards.currentSid).toBeDefined())
  const first = rewards.currentSid

  // Faking starts after the first token has arrived, and without `shouldAdvanceTime` the clock
  // moves only when the test moves it.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  rewards.startSidUpdate()
  // At 4,900 ms there must still be the one request from the start. The next step of 100 ms
  // reaches the five seconds.
  await vi.advanceTimersByTimeAsync(4900)
  expect(backend.inputsOf('getFastTrackJwt')).toHaveLength(1)
  await eventually(async () => {
    await vi.advanceTimersByTimeAsync(100)
    expect(rewards.currentSid).not.toBe(first)
  })
  // The global object carries a copy of the sid, which has to change along with the store and be
  // emptied by the logout.
  expect(globalThis.fastTrackRewards?.sid).toBe(rewards.currentSid)

  vi.useRealTimers()
  await useUserStore().logout()
  expect([rewards.currentSid, globalThis.fastTrackRewards?.sid]).toEqual([undefined, undefined])
})
