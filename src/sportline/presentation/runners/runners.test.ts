/*
 * Mounts the runner buttons with sample data and checks what they show, when they can be tapped
 * and what a tap hands to the slip. The slip's store is the state they share: select sets the ids
 * it holds, from which the buttons tell whether they are selected, and handedOver reads the first
 * entry that a tap left there. The app is set up again before each test, and mounted components
 * are removed after it.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type Component, h, nextTick, shallowRef } from 'vue'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { SportlineStatus, SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useProvideGtmSourceLabel } from '@/sportline/presentation/analytics/sourceLabels'
import PrimaryMarketRunner from '@/sportline/presentation/primary-market/PrimaryMarketRunner.vue'
import { useProvideTopLeagueEventPosition } from '@/unused/sportline/views/betSource'
import SimpleRunner from '@/unused/sportline/views/SimpleRunner.vue'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { sampleMarket, sampleRunner } from '@testing/line/lineRecords'
import { setUpApp } from '@testing/setUpApp'
import CardRunner from './CardRunner.vue'
import InGroupRunner from './InGroupRunner.vue'
import InListRunner from './InListRunner.vue'
import { useSlipCaptionRef } from './slipCaption'
import StreamOverlayRunner from './StreamOverlayRunner.vue'

const market = sampleMarket()
const given = { runner: sampleRunner(), market, sportEventId: '1', sportlineType: SportlineType.Live }
const suspended = sampleRunner(101, { status: SportlineStatus.Suspended })
const variants: Record<string, Component> = {
  CardRunner,
  InGroupRunner,
  InListRunner,
  SimpleRunner,
  StreamOverlayRunner,
  PrimaryMarketRunner,
}

/**
 * The props of a test win over the shared ones, so passing undefined takes a shared prop away.
 */
const show = (component: Component, props: object = {}) => mount(component, { props: { ...given, ...props } })
const handedOver = () => useSlipSelectedEntriesStore().runnersToAddToSlip[0]

/**
 * An id joins event, market and runner, so 1**10**101 is runner 101 of market 10 in event 1. A
 * call without ids clears the selection. Await the result, or the assertions run before the
 * buttons are redrawn.
 */
function select(...ids: string[]) {
  useSlipSelectedEntriesStore().setSelectedEntriesIds(ids)
  return nextTick()
}

enableAutoUnmount(afterEach)
beforeEach(async () => {
  await setUpApp()
  await feedBootAnswers()
})
// The test of price moves turns on fake timers, which would otherwise stay on for the tests after
// it.
afterEach(() => void vi.useRealTimers())

test.each(Object.entries(variants))('a locked %s can be tapped only to leave the slip', async (_, component) => {
  const button = show(component, { runner: suspended }).get('button')
  expect(button.attributes('aria-label')).toBe('Runner 101, Betting paused')
  expect([button.element.disabled, button.find('svg').exists()]).toEqual([true, true])

  // A button is disabled while it is locked and not selected, so putting its id into the slip
  // enables it although the runner is still suspended.
  await select('1**10**101')
  expect([button.element.disabled, button.attributes('aria-pressed')]).toEqual([false, 'true'])
  button.element.click()
  expect(handedOver()?.item).toMatchObject({ event: 1, market: 10, runner: 101 })
})

// The carousel position is 0 on purpose: it is left out only when undefined, so a falsy position
// must still arrive.
test('a tap hands over the current price, the outright mark and where it came from', async () => {
  const runner = shallowRef(sampleRunner(101, { name: 'Harbour City', shortName: '1' }))
  const wrapper = mount({
    setup() {
      useProvideGtmSourceLabel(BetAddLabel.HOME_PAGE)
      useProvideTopLeagueEventPosition(0)
      return () => h(CardRunner, { ...given, runner: runner.value, isOutrightEvent: true, sportEventKickoff: 5 })
    },
  })
  // The price changes after mounting and before the tap, so odds of 2.5 show that the entry is
  // built from the current runner and not from the first one.
  runner.value = { ...runner.value, price: 2.5, value: '2.50' }
  await nextTick()
  expect(wrapper.findAll('span').map((part) => part.text())).toEqual(['1', '2.50'])

  wrapper.get('button').element.click()
  expect(handedOver()).toMatchObject({
    item: { runnerName: 'Harbour City', odds: 2.5, betline: 'OUTRIGHT', kickoff: 5 },
    gtmData: { gtmAddSourceLabel: 'Home page', topLeagueCarouselEventPosition: 0, runnerOrigin: 'default' },
  })
})

// The preview and the empty place are turned away by the first check in addToSlip, the latter
// because a missing runner counts as locked. The other two get past it and stop for want of a slip
// entry.
test.each([
  ['a preview', { runner: { ...sampleRunner(), isPreview: true } }],
  ['one without a market', { market: undefined }],
  ['one without a line type', { sportlineType: undefined }],
  ['an empty place', { runner: undefined }],
])('a tap on %s does not reach the slip', (_, props) => {
  show(InListRunner, props).get('button').element.click()
  expect(handedOver()).toBeUndefined()
})

test('an empty place shows dashes and no lock, and an unknown layout nothing', () => {
  const empty = show(InListRunner, { runner: undefined, doDisplayName: true })
  expect([empty.text(), empty.find('svg').exists()]).toEqual(['--', false])
  // The layouts that usePrimaryMarket can give are v1, v2 and v4.
  expect(show(PrimaryMarketRunner, { version: 'v3' }).find('button').exists()).toBe(false)
})

// The short name is used only when it includes the handicap: "1 (-1.5)" does, while a bare "1"
// gives way to the full name in a group and to "-1.5" in a list. In the last row the handicap
// comes from the market, so "Over" is replaced by "Over 2.5".
test.each([
  { name: 'Over 2.5', handicap: '2.5', inList: 'Over 2.5', inGroup: 'Over 2.5' },
  { name: 'Harbour City (-1.5)', shortName: '1 (-1.5)', handicap: '-1.5', inList: '1 (-1.5)', inGroup: '1 (-1.5)' },
  { name: 'Harbour City (-1.5)', shortName: '1', handicap: '-1.5', inList: '-1.5', inGroup: 'Harbour City (-1.5)' },
  { name: 'Harbour City (-1.5)', handicap: '-1.5', inList: '-1.5', inGroup: 'Harbour City (-1.5)' },
  { name: 'Over 2.5', shortName: 'Over', ofMarket: '2.5', inList: 'Over 2.5', inGroup: 'Over 2.5' },
])('$name, short $shortName, keeps its handicap in sight', ({ inList, inGroup, ofMarket, ...names }) => {
  const captionOf = (component: Component) =>
    show(component, { runner: sampleRunner(101, names), market: { ...market, handicap: ofMarket } })
      .get('span')
      .text()
  expect([captionOf(InListRunner), captionOf(InGroupRunner)]).toEqual([inList, inGroup])
})

test('a selection redraws only its own buttons', async () => {
  const redrawn: string[] = []
  // Each runner of the market gets its own button, which notes its id whenever it is redrawn.
  for (const runner of market.runners) show(InListRunner, { runner, onVnodeUpdated: () => redrawn.push(runner.id) })
  await select('1**10**102')
  // The added entry belongs to another market and 102 stays selected, so this step must redraw
  // none of the buttons and 102 is noted just once.
  await select('1**10**102', '2**20**201')
  expect(redrawn).toEqual(['102'])
})

test.each([
  { name: 'list', component: InListRunner, duration: 3000 },
  { name: 'card', component: CardRunner, duration: 1000 },
])('a $name runner marks a move for $duration ms after the last one', async ({ component, duration }) => {
  // The fake timers must be in place before mounting, so that the timers of the component are
  // counted and can be advanced.
  vi.useFakeTimers()
  const wrapper = show(component)
  const marks = () => wrapper.classes().filter((name) => /--(up|down)$/.test(name))
  expect([marks(), vi.getTimerCount()]).toEqual([[], 0])

  await wrapper.setProps({ runner: sampleRunner(101, { price: 2.1 }) })
  expect(marks()).toEqual(['runner--up'])
  await vi.advanceTimersByTimeAsync(500)
  // A second move clears the running timer and starts a full one. For the list runner the fall
  // comes 500 ms after the rise, so its mark is still there 2999 ms later and goes at 3000.
  await wrapper.setProps({ runner: sampleRunner(101, { price: 2.05 }) })
  await vi.advanceTimersByTimeAsync(duration - 1)
  expect(marks()).toEqual(['runner--down'])
  await vi.advanceTimersByTimeAsync(1)
  expect(marks()).toEqual([])

  // This move starts a timer that is still running at the unmount, which must clear it and so
  // leave one timer fewer.
  await wrapper.setProps({ runner: sampleRunner(101, { price: 3 }) })
  const timers = vi.getTimerCount()
  wrapper.unmount()
  expect(vi.getTimerCount()).toBe(timers - 1)
})

test('a group runner reports changes of its selection, but not the one that it starts with', async () => {
  // The runner is selected before it is mounted, and the watcher does not fire for its first
  // value, so no runner-select is expected.
  await select('1**10**101')
  const wrapper = show(InGroupRunner)
  await select()
  expect(Object.keys(wrapper.emitted())).toEqual(['runner-deselect'])
})

test('a tap on a primary-market runner does not reach the link around it', async () => {
  const onClick = vi.fn()
  const onClickRunner = vi.fn()
  await mount(() => h('a', { onClick }, h(PrimaryMarketRunner, { ...given, onClickRunner })))
    .get('button')
    .trigger('click')
  // The link's own handler must stay silent while click-runner still reaches the parent once.
  expect([onClick.mock.calls.length, onClickRunner.mock.calls.length]).toEqual([0, 1])
})

test('the slip caption keeps its identity until a name changes', () => {
  const event = shallowRef({ name: 'Cup', isOutright: false, competitors: [{ id: '1', name: 'Valmora', names: [] }] })
  const caption = useSlipCaptionRef(event)
  const first = caption.value
  expect(first).toEqual({ competitors: ['Valmora', ''] })
  // A new event record with the same names must give back the very same caption object, which is
  // why toBe is used here and toEqual elsewhere.
  event.value = { ...event.value }
  expect(caption.value).toBe(first)
  event.value = { ...event.value, isOutright: true }
  expect(caption.value).toEqual({ eventName: 'Cup' })
})
