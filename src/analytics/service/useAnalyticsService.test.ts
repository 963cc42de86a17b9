/*
 * Tests the analytics service from the outside: a call or a store change goes in, and the data
 * layer or the queue of goals is read afterwards. Most tests call `setUpAnalytics` first, some
 * with counters enabled in the backend, and those that depend on time switch to fake timers after
 * it.
 */
import { describe, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { dataLayerEntries, queuedGoals, setUpAnalytics } from '@testing/setUpAnalytics'
import { getDataLayer, MAX_UNREAD_ENTRIES } from './dataLayer'
import { useAnalyticsService } from './useAnalyticsService'

const service = useAnalyticsService()

describe('the data layer', () => {
  test('an entry has the context of its own moment under the payload, with secret paths masked', async () => {
    await setUpAnalytics({ address: '/#/pwdreset/123/abc' })
    vi.useFakeTimers({ now: 1000 })
    service.pushDL('game', { previous_page_url: 'given', nested: { links: ['/pwdreset/1/abc?x=1', 7] } })
    vi.setSystemTime(2000)
    // Both parts of the address hold an id. The expected `77` shows that the one before the "#"
    // counts, and the new time stamp that the context was taken afresh.
    useAnalyticsCommonDataStore().setCurrentFullUrl('https://example.com/?retid=77#/?retid=1')
    service.pushDL('game')

    expect(dataLayerEntries('game')).toMatchObject([
      {
        event_timestamp: 1000,
        customer_status: 'logged_out',
        full_url: expect.stringMatching(/#\/pwdreset\/\*\/\*$/),
        previous_page_url: 'given',
        nested: { links: ['/pwdreset/*/*?x=1', 7] },
        retention_id: 'no active retention id',
      },
      { event_timestamp: 2000, retention_id: '77' },
    ])
  })

  test('only the newest entries are kept, until a tag manager reads them', async () => {
    await setUpAnalytics()
    // The loop runs from 0 to 100 and so pushes 101 entries. One is too many, and the entry with
    // order 0 gives way, which leaves order 1 in front.
    for (let order = 0; order <= MAX_UNREAD_ENTRIES; order++) service.pushDL('game', { order })
    expect(dataLayer?.[0]).toMatchObject({ order: 1 })

    // A `push` of the list's own is the sign of a tag manager. The next entry then makes 101, and
    // nothing is dropped.
    Object.assign(getDataLayer(), { push: Array.prototype.push })
    service.pushDL('game')
    expect(dataLayer).toHaveLength(MAX_UNREAD_ENTRIES + 1)
  })

  test('a tag manager that throws does not fail the caller', async () => {
    await setUpAnalytics()
    const report = vi.spyOn(console, 'error').mockImplementation(() => {})
    // Parsing `{` throws a syntax error, which stands for a failure inside the tag manager's own
    // code.
    vi.stubGlobal('dataLayer', { push: () => JSON.parse('{') })
    service.pushDL('game')
    expect(report).toHaveBeenCalledOnce()
  })

  test('only the last saved entry is replayed, once, and one that does not parse is discarded', async () => {
    await setUpAnalytics()
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    service.pushDLAfterReload('share', { order: 1 })
    service.pushDLAfterReload('share', { order: 2 })
    service.checkAndPushDLFromStorage()
    // The first call has already removed the saved entry, so this one must add nothing.
    service.checkAndPushDLFromStorage()
    // JSON that was cut short. It must neither reach the list nor stay in storage.
    sessionStorage.setItem('SAVED_EVENT_TO_PUSH_AFTER_RELOAD', '{"event"')
    service.checkAndPushDLFromStorage()

    expect(dataLayer).toMatchObject([{ event: 'share', order: 2 }])
    expect(sessionStorage.getItem('SAVED_EVENT_TO_PUSH_AFTER_RELOAD')).toBeNull()
  })
})

describe('page visits', () => {
  test('nothing is pushed without a counter', async () => {
    const { router } = await setUpAnalytics()
    service.handleParentDomainEvent()
    await router.push('/login')
    // Not even an empty list exists, because the list is created by the first push.
    expect(globalThis.dataLayer).toBeUndefined()
  })

  test.each(['the id arrives', 'three seconds pass'])("a customer's visit waits until %s", async (ending) => {
    await setUpAnalytics({ prepare: (backend) => backend.enableCounters() })
    vi.useFakeTimers()
    const data = useAnalyticsCommonDataStore()
    data.setIsLoggedIn(true)
    service.handlePageVisitEvent(true)
    // One millisecond short of the wait of 3000, so nothing may have been sent yet.
    vi.advanceTimersByTime(2999)
    expect(dataLayerEntries('pageVisit')).toEqual([])

    if (ending === 'three seconds pass') vi.advanceTimersByTime(1)
    // In the case of the timeout the visit has already gone out with an empty id, and an id that
    // comes later must not send it again.
    data.setCustomerId('15')
    await nextTick()
    // Passes the end of the wait once more. If the arriving id had not cleared the timer, a second
    // entry would show up here.
    vi.advanceTimersByTime(5000)
    expect(dataLayerEntries('pageVisit')).toMatchObject([{ customer_id: ending === 'the id arrives' ? '15' : '' }])
  })

  test('visits that waited are each reported with their own page', async () => {
    const { router } = await setUpAnalytics({ prepare: (backend) => backend.enableCounters() })
    const data = useAnalyticsCommonDataStore()
    data.setIsLoggedIn(true)
    service.handlePageVisitEvent(true)
    // The second visit begins to wait while the first still does. The id then releases both, and
    // each must keep the address and section it was asked for with.
    await router.push('/login')
    data.setCustomerId('15')
    await nextTick()

    expect(dataLayerEntries('pageVisit')).toMatchObject([
      { event_category: 'home', full_url: expect.stringMatching(/#\/$/), customer_id: '15', lead_section: '' },
      {
        event_category: 'login',
        full_url: expect.stringMatching(/#\/login$/),
        customer_id: '15',
        lead_section: 'home',
      },
    ])
  })
})

// Each row gives an item and the clicks expected in order. A row without `isLoggedIn` or `place`
// passes undefined, so the defaults apply: logged out and not in `BaseMenu`.
test.each([
  { item: { routeName: 'deposits' }, clicks: [{ deposit: 'bottomLowBalance' }, { enter: 'bottomLowBalanceEnter' }] },
  { item: { routeName: 'deposits', id: 'sidebar-left-deposits' }, clicks: [{ deposit: 'sideMenuDeposit' }] },
  { item: { routeName: 'profile' }, isLoggedIn: true, clicks: [] },
  { item: { routeName: 'promotions', id: 'top-promotions' }, place: 'BaseMenu', clicks: [{ promo: 'sideMenuPromo' }] },
  { item: { routeName: 'promotions', id: 'top-promotions' }, clicks: [{ promo: 'tab' }] },
  { item: { props: { metrics: 'headerLive' } }, clicks: [{ LIVE: 'headerLive' }] },
  { item: { props: { metrics: 'linkInProfile' } }, clicks: [] },
])('a tap on $item counts as $clicks', async ({ item, isLoggedIn, place, clicks }) => {
  await setUpAnalytics()
  service.navigationItemClick(item, isLoggedIn, place)
  expect(queuedGoals('zClickMap').map(({ clickCounter }) => clickCounter)).toEqual(clicks)
})

test('a login is reported to both counters, without its password', async () => {
  await setUpAnalytics()
  const { login, password } = DEMO_CUSTOMER
  // Set before the login, since the report reads the mark from session storage. It comes back as
  // the string `'true'`, not as a boolean.
  sessionStorage.setItem('captchaChallengeWasShown', 'true')
  await useUserStore().auth({ username: login, password })

  expect(dataLayerEntries('login')).toMatchObject([{ login_type: 'Default', method: 'default', userId: login }])
  expect(queuedGoals('zInit')).toMatchObject([{ userId: login, customerType: 'normal', type: { cordova: 'phone' } }])
  // `toEqual` passes over undefined properties, so the captcha type, which this login lacks, need
  // not be listed.
  expect(queuedGoals('zLoggedIn')).toEqual([
    { login: { ok: { default: { captchaChallengeWasShown: 'true', loginType: 'Default' } } } },
  ])
  // Searches the whole list as one string, so that a password in a nested field would be found
  // too.
  expect(JSON.stringify(dataLayer)).not.toContain(password)
})
