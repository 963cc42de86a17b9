import { runInNewContext } from 'node:vm'
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { ScriptElement } from '@/kernel/dom/ScriptElement'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { COUNTER_ID } from '@backend/analytics/outsideServices'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { dataLayerEntries, queuedGoals, setUpAnalytics } from '@testing/setUpAnalytics'
import { createContainerSnippet } from './counters/outsideScripts'
import { MAX_QUEUE_LENGTH } from './counters/counterQueue'
import { getYMInstance } from './counters/YandexService'
import { initAnalytics } from './initAnalytics'
import { pushDL, pushDLAfterReload } from './service/dataLayer'
import { clickMap } from './service/goals'

const paintListeners: (() => void)[] = []
/**
 * The list is emptied before the listeners run, so a listener fires once, and one that is added
 * meanwhile waits for the next paint.
 */
const paint = () => paintListeners.splice(0).forEach((listener) => listener())
const addedScripts = () => vi.mocked(ScriptElement.prototype.addScript).mock.calls.length

beforeEach(() => {
  // Listeners that a test left unpainted would otherwise fire in the next one.
  paintListeners.length = 0
  vi.stubGlobal(
    'PerformanceObserver',
    class {
      constructor(private readonly listener: (list: { getEntries(): unknown[] }) => void) {}
      observe({ type }: PerformanceObserverInit) {
        // Observers of other entry types are ignored. A single empty entry is enough to report the
        // paint.
        if (type === 'largest-contentful-paint') paintListeners.push(() => this.listener({ getEntries: () => [{}] }))
      }
      disconnect() {}
    },
  )
  // The test's document runs no scripts, so this plays the counter's.
  vi.spyOn(ScriptElement.prototype, 'addScript').mockImplementation(async () =>
    globalThis.yandex_metrika_callbacks2?.splice(0).forEach((ready) => ready()),
  )
})

test('with both counters there is one parent domain and one visit a page, and scripts wait for the paint', async () => {
  const { router } = await setUpAnalytics({ prepare: (backend) => backend.enableCounters() })
  initAnalytics()
  // Sent while the counter has no id yet, to show that an early goal is kept.
  clickMap({ from: '/pwdreset/1/abc' })
  await router.push('/login')
  expect(getYMInstance().counterId).toBeUndefined()

  paint()
  await eventually(() => expect(addedScripts()).toBe(2))
  // The length of the array is compared too, so this also rules out a second parentDomain,
  // although the start-up emits that event once for each counter.
  expect(dataLayer).toMatchObject([
    { event: 'parentDomain' },
    { event: 'pageVisit', event_category: 'home', first_theme: 'DARK', lead_section: '' },
    expect.any(Function),
    { event: 'pageVisit', event_category: 'login', lead_section: 'home' },
  ])
  expect(dataLayerEntries('pageVisit')[1]).not.toHaveProperty('first_theme')
  // The early click stands behind init in the queue, and its address has the two parts after
  // pwdreset masked.
  expect(ym?.a).toEqual([
    [COUNTER_ID, 'init', expect.objectContaining({ webvisor: true })],
    [COUNTER_ID, 'reachGoal', 'zClickMap', { clickCounter: { from: '/pwdreset/*/*' } }],
    [COUNTER_ID, 'reachGoal', 'zInit', expect.objectContaining({ type: { cordova: 'phone' } })],
  ])
})

test('no counter starts on a secret page until it is left', async () => {
  const { router } = await setUpAnalytics({
    address: '/#/pwdreset/123/abc',
    prepare: (backend) => backend.enableCounters(['web-counter']),
  })
  initAnalytics()
  paint()
  // One secret page follows another, so the watched condition stays true and the start remains on
  // hold.
  await router.push('/pwdreset/456/abc')
  await nextTick()
  expect(getYMInstance().counterId).toBeUndefined()

  await router.push('/')
  await eventually(() => expect(getYMInstance().isInitialized).toBe(true))
  expect(JSON.stringify(dataLayer)).not.toContain('abc')
})

test('the first visit waits for a direct modal navigation, and the counter for five seconds without a paint', async () => {
  await setUpAnalytics({ prepare: (backend) => backend.enableCounters(['web-counter']) })
  // Faked before the start, so that the time limit set during initAnalytics runs on the test's
  // clock.
  vi.useFakeTimers()
  useDesktopModalStore().setDirectModalNavigationPending(true)
  initAnalytics()
  expect(dataLayerEntries('pageVisit')).toEqual([])

  useDesktopModalStore().setDirectModalNavigationPending(false)
  // One millisecond short of the limit: the visit is out, because it waits for the modal
  // navigation but not for the paint.
  await vi.advanceTimersByTimeAsync(4999)
  expect(dataLayerEntries('pageVisit')).toHaveLength(1)
  // Once the imports have settled, a missing id means that the start is still waiting, not that a
  // module is still loading.
  await vi.dynamicImportSettled()
  expect(getYMInstance().counterId).toBeUndefined()
  vi.advanceTimersByTime(1)
  await vi.dynamicImportSettled()
  expect(getYMInstance().counterId).toBe(COUNTER_ID)
  await eventually(() => expect(getYMInstance().isInitialized).toBe(true))
})

test('a blocked counter is logged, and its queue stays bounded', async () => {
  const { backend } = await setUpAnalytics({ prepare: (backend) => backend.enableCounters(['web-counter']) })
  // Replaces the successful loading that the shared set-up has put in place.
  vi.mocked(ScriptElement.prototype.addScript).mockRejectedValue(new Error('blocked'))
  initAnalytics()
  paint()
  await eventually(() => expect(JSON.stringify(backend.inputsOf('doSaveLog'))).toContain('registration error'))

  // The loop includes its upper bound, so it sends one click more than the queue may hold.
  for (let click = 0; click <= MAX_QUEUE_LENGTH; click++) clickMap({ click })
  expect(queuedGoals('zClickMap')).toHaveLength(MAX_QUEUE_LENGTH)
})

test('nothing is loaded while the addresses are empty', async () => {
  await setUpAnalytics({
    prepare(backend) {
      backend.enableCounters()
      backend.patchStartupSettings({ MIRK_COUNTER_SCRIPT_URL: '', MIRK_TAG_MANAGER_URL: '' })
    },
  })
  vi.useFakeTimers()
  initAnalytics()
  // Both the paint and the time limit pass, so neither wait can be the reason that no script is
  // added.
  paint()
  await vi.dynamicImportSettled()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(addedScripts()).toBe(0)
})

test('a hostile container id stays data in the snippet and in the loader address', () => {
  // Holds quotes, a closing script tag and an ampersand, so the string literal, the markup and the
  // address are tried at once.
  const containerId = `'"); hacked = true; //</script>&x=1`
  const snippet = createContainerSnippet('https://example.com/loader.js', containerId)
  const loader = { src: '' }
  const page = { window: {}, document: { createElement: () => loader, head: { appendChild() {} } } }
  // An undeclared variable that the snippet assigned would show up as a property of this context
  // object.
  runInNewContext(snippet, page)

  expect(snippet).not.toContain('</script')
  expect(page).not.toHaveProperty('hacked')
  expect(page.window).toMatchObject({ dataLayer: [{ event: 'gtm.js' }] })
  // A single pair proves that the ampersand was encoded and did not begin a second parameter.
  expect([...new URL(loader.src).searchParams]).toEqual([['id', containerId]])
})

test("a logout takes the customer's entries out of the data layer", async () => {
  const { graphqlClient } = await setUpAnalytics()
  initAnalytics()
  // Pushed before the login, so it has to outlast the logout, unlike betSubmit below.
  pushDL('asGuest')
  await logIn()
  // The logout would abort the refreshes that the login has set off.
  await graphqlClient.flush()
  pushDL('betSubmit', { value: '10' })
  pushDLAfterReload('systemEvent')
  // Shows that the login name was there at all, without which the checks after the logout would
  // prove nothing.
  expect(JSON.stringify(dataLayer)).toContain(DEMO_CUSTOMER.login)
  expect(JSON.stringify(sessionStorage)).toContain(DEMO_CUSTOMER.login)
  await useUserStore().logout()
  expect(JSON.stringify(sessionStorage)).not.toContain(DEMO_CUSTOMER.login)
  expect(JSON.stringify(dataLayer)).not.toMatch(new RegExp(`${DEMO_CUSTOMER.login}|betSubmit`))
  expect(dataLayerEntries('asGuest')).toHaveLength(1)
})
