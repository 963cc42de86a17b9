/*
 * Tests sport banners against the line fixtures of the test backend: which event a block shows,
 * when it is refreshed, in which format its odds appear and where a refreshed banner ends up. Each
 * test first loads the banner groups, since the sport store and the blocks find their banners
 * there. Blocks are mounted in a keep-alive wrapper, so that leaving a page can be told from
 * unmounting.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { useBannersStore } from '@/home/banners/model/useBannersStore'
import { useOddsStore } from '@/sportline/data/settings/useOddsStore'
import { EVENTS } from '@backend/line/fixtures'
import { formatOdds } from '@backend/line/markets/odds'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpApp } from '@testing/setUpApp'
import { useSportBannersStore } from './useSportBannersStore'
import { useSportEventInfo } from './useSportEventInfo'

const groupId = 'home-top'
const HOCKEY = `event-${EVENTS.iceHockey.id}`
const FOOTBALL = `event-${EVENTS.featured.id}`

async function setUpBanners() {
  const { backend } = await setUpApp()
  await feedBootAnswers()
  const banners = useBannersStore()
  await banners.loadBanners()
  // Only the refresh is an interval, so the requests still run on real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  // Created after the clock is faked, so that an interval started from here on is counted, while
  // those of the app's set-up are not.
  return { backend, banners, store: useSportBannersStore() }
}

afterEach(() => vi.useRealTimers())

test('each block shows its own event, and is refreshed only while its slide and its page are shown', async () => {
  await setUpBanners()
  // Reactive, so that the steps below can switch the slide on and off in the mounted block.
  const props = reactive({ groupId, bannerId: HOCKEY, isActive: false })
  const hockey = mountKeptAlive(() => useSportEventInfo(props))
  const football = mountKeptAlive(() => useSportEventInfo({ groupId, bannerId: FOOTBALL, isActive: false }))
  expect(hockey.result.sportlineEvent.value?.name).toBe(EVENTS.iceHockey.name)
  expect(football.result.sportlineEvent.value?.name).toBe(EVENTS.featured.name)
  expect(hockey.result.market.value?.id).not.toBe(football.result.market.value?.id)

  // Each step is paired with the number of intervals that should run after it. The football block
  // is never active, so its unmounting must leave hockey's interval alone; parking hockey stops it
  // and showing it again starts it.
  const steps: [() => unknown, number][] = [
    [() => {}, 0],
    [() => (props.isActive = true), 1],
    [() => football.unmount(), 1],
    [() => hockey.park(), 0],
    [() => hockey.show(), 1],
    [() => (props.isActive = false), 0],
    [() => (props.isActive = true), 1],
    [() => hockey.unmount(), 0],
  ]
  const timers = []
  for (const [step] of steps) {
    await step()
    // Vue runs watchers after the change, so the count is taken one tick later.
    await nextTick()
    timers.push(vi.getTimerCount())
  }
  expect(timers).toEqual(steps.map(([, count]) => count))
})

test('the odds are in the format that the customer has chosen', async () => {
  await setUpBanners()
  const { result } = mountKeptAlive(() => useSportEventInfo({ groupId, bannerId: FOOTBALL }))
  const hockey = mountKeptAlive(() => useSportEventInfo({ groupId, bannerId: HOCKEY }))
  const odds = () => result.market.value?.runners.map(({ value }) => value)
  expect(odds()).toEqual(['2.60', '3.25', '3.25'])
  useOddsStore().setCustomerOdd(CustomerConfig.IS_ODDS_TYPE_AMERICAN)
  // Decimal 2.60 becomes (2.60 - 1) * 100 = +160, and 3.25 becomes +225. The same mounted block is
  // read again, so the change has to reach it without a new mount.
  expect(odds()).toEqual(['+160', '+225', '+225'])
  const favourite = hockey.result.market.value?.runners[0]
  // Compared with the backend's own formatter, so both have to round the price alike.
  expect(favourite?.value).toBe(formatOdds(favourite?.price ?? 0, true))
})

test('an answer goes to the group that was asked for, whichever is active by then', async () => {
  const { backend, banners, store } = await setUpBanners()
  const top = banners.bannerGroups.filter(({ id }) => id === groupId)
  // The second group is a copy of the first under another id, so both hold the same hockey banner
  // and only the group id tells them apart.
  banners.setBannerGroups([...top, ...top.map((group) => ({ ...group, id: 'other' }))])
  backend.endEvent(EVENTS.iceHockey.id)

  store.activateSlide(HOCKEY, groupId)
  // Follows without a wait, so the other group is the active one by the time hockey's answer
  // arrives.
  store.activateSlide('boost', 'other')

  await eventually(() => expect(store.findBannerEvent({ groupId, bannerId: HOCKEY })).toBeUndefined())
  expect(store.findBannerEvent({ groupId: 'other', bannerId: HOCKEY })).toBeDefined()
  // One request in all: activating the "boost" slide has asked for nothing.
  expect(backend.inputsOf('getBanner')).toMatchObject([{ groupId, id: HOCKEY }])
})

test('a refresh that cannot be shown leaves the banner as it was', async () => {
  const { backend, banners, store } = await setUpBanners()
  // An object is no readable text colour, so hockey's refreshed banner is rejected as a whole,
  // while football's is sound.
  const colors = new Map<unknown, unknown>([
    [HOCKEY, { broken: true }],
    [FOOTBALL, 'white'],
  ])
  const colorOf = (id: string) =>
    banners.bannerGroups.flatMap((group) => group.banners).find(({ bannerId }) => bannerId === id)?.textColor
  backend.setBannerGroups(
    banners.bannerGroups.map((group) => ({
      ...group,
      banners: group.banners.map((banner) =>
        Object.assign({}, banner, { textColor: colors.get(banner.bannerId) ?? null }),
      ),
    })),
  )

  store.activateSlide(HOCKEY, groupId)
  store.activateSlide(FOOTBALL, groupId)

  // Football's new colour is the sign to look, because a hockey banner left as it was gives
  // nothing to wait for.
  await eventually(() => expect(colorOf(FOOTBALL)).toBe('white'))
  expect(colorOf(HOCKEY)).toBeFalsy()
})
