/*
 * Tests the way from banner groups to what a page shows: the filter by route and place, the
 * weighted draw, the store's loading and the amounts in texts. The filter and the draw work on
 * groups built by hand and need no app. The store tests each set up an app with a test backend,
 * whose recorded inputs tell how many requests were sent.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { BannerLocation } from '@/api/enums/banners'
import { HomePageType } from '@/api/enums/settings'
import type { BannerGroup } from '@/api/types/banners'
import * as environment from '@/kernel/environment/environment'
import { getDefaultBuiltinConfig } from '@/kernel/config/builtinConfig'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { setUpApp } from '@testing/setUpApp'
import { ALL_PAGES, getFilteredBannerGroups, pickGroupByWeight } from './bannerFilters'
import { useBannersStore } from './useBannersStore'
import { useBannerTexts } from './useBannerTexts'

const { TOP, TOP_SMALL, CUSTOM } = BannerLocation

/**
 * Every group holds one top banner and one for the custom place "soccer", so the place asked for
 * decides which of them is left. Without `values` the display route has no parameters and only its
 * name counts.
 */
function group(id: string, name: string, values?: string[], weight = 1): BannerGroup {
  return {
    id,
    name: id,
    weight,
    displayRoutes: [{ name, parameters: values && [{ name: 'id', availableValues: values }] }],
    banners: [
      { id: 'top', location: TOP },
      { id: 'inline', location: CUSTOM, customLocationId: 'soccer' },
    ],
  }
}

afterEach(() => vi.restoreAllMocks())

describe('the groups of a place', () => {
  const one = group('one', 'league', ['1'])
  const home = group('home', RouteName.HOME)
  const lobby = CasinoRouteName.CASINO_LOBBY

  test.each([
    { rule: 'an exact match wins', groups: [one, group('two', 'league', ['2'])], id: '2', found: ['two'] },
    { rule: 'the name alone is the fallback', groups: [one, home], id: '2', found: ['one'] },
    { rule: '"*" admits any value', groups: [one, group('any', 'league', ['*'])], id: '2', found: ['any'] },
    { rule: 'the empty text admits no value', groups: [one, group('none', 'league', [''])], found: ['none'] },
    { rule: 'a custom place never falls back', groups: [one], id: '2', location: CUSTOM, found: [] },
    { rule: 'a custom place has its own banners', groups: [one], id: '1', location: CUSTOM, found: ['one'] },
    { rule: 'a group of other places is left out', groups: [one], id: '1', location: TOP_SMALL, found: [] },
    {
      rule: 'the home lobby takes those of "/"',
      groups: [home],
      name: lobby,
      type: HomePageType.SLOTS,
      found: ['home'],
    },
    { rule: 'another lobby does not', groups: [home], name: lobby, type: HomePageType.SPORTS, found: [] },
    {
      rule: 'the heaviest come first, in their order',
      groups: [5, 10, 10].map((weight, index) => group(`g${index}`, ALL_PAGES, undefined, weight)),
      found: ['g1', 'g2', 'g0'],
    },
  ])('$rule', ({ groups, name = 'league', id, location = TOP, type, found }) => {
    // A case without an id gets no params at all, which the filter compares as the empty text: a
    // group that lists "" matches exactly, one that lists "1" does not.
    const route = { name, params: Object.fromEntries(id ? [['id', id]] : []) }
    // Must not be "soccer" for the other places: the inline banner would match by its custom id,
    // and the group would stay in the TOP_SMALL case.
    const customLocationId = location === CUSTOM ? 'soccer' : ''
    const result = getFilteredBannerGroups(groups, { route, location, customLocationId, homePageType: type })
    expect(result.map((allowed) => allowed.id)).toEqual(found)
  })

  // For 30 and 10 the border lies at 30 of 40: 0.75 draws exactly 30, which still belongs to the
  // first group, and 0.76 draws 30.4. With 30 and 0 the draw is 29.7. When all weights are 0 the
  // draw is 0, and the first group is taken.
  test.each([
    { weights: [30, 10], random: 0.75, picked: '0' },
    { weights: [30, 10], random: 0.76, picked: '1' },
    { weights: [30, 0], random: 0.99, picked: '0' },
    { weights: [0, 0], random: 0.99, picked: '0' },
  ])('of $weights a draw of $random picks group $picked', ({ weights, random, picked }) => {
    vi.spyOn(Math, 'random').mockReturnValue(random)
    const groups = weights.map((weight, index) => group(String(index), ALL_PAGES, undefined, weight))
    expect(pickGroupByWeight(groups)?.id).toBe(picked)
  })
})

describe('the store', () => {
  // A prefetch saves the first load its request only if it succeeded and the login state is still
  // the one it started with.
  test.each([
    { start: 'a prefetch', fails: false, logsIn: false, requests: 1 },
    { start: 'a failed prefetch', fails: true, logsIn: false, requests: 2 },
    { start: 'a prefetch and a login', fails: false, logsIn: true, requests: 2 },
  ])('after $start the first load makes $requests in all', async ({ fails, logsIn, requests }) => {
    const { backend } = await setUpApp()
    // One fault is used up by the prefetch, so the load's own request succeeds and the last check
    // can find the group.
    if (fails) backend.addFault({ operation: 'getBanners', times: 1, error: { errorCode: 'TECHNICAL' } })
    const store = useBannersStore()
    store.prefetchBanners()
    // The flag falls after a success and after a failure, so this wait fits every case.
    await eventually(() => expect(store.isPrefetching).toBe(false))

    // The prefetch noted the login state at its start; a change made now leads loadBanners to
    // discard its answer and ask again.
    useIsLoggedIn().isLoggedIn.value = logsIn
    await store.loadBanners()

    expect(backend.inputsOf('getBanners')).toHaveLength(requests)
    await eventually(() => expect(store.bannerGroups[0]?.id).toBe('home-top'))
  })

  test('a null for a group, a banner or the values of a parameter costs no other banner', async () => {
    const { backend } = await setUpApp()
    const sound = group('sound', 'league', ['1'])
    // The first group is readable but admits no value of the parameter, the second has a null
    // before its good banners, and the third is null itself. JSON.parse is typed as any, which
    // lets the nulls past the type check.
    const groups: BannerGroup[] = [
      {
        ...sound,
        id: 'no-values',
        displayRoutes: [{ name: 'league', parameters: [{ name: 'id', availableValues: null }] }],
      },
      { ...sound, banners: [JSON.parse('null'), ...sound.banners] },
      JSON.parse('null'),
    ]
    backend.setBannerGroups(groups)
    const store = useBannersStore()

    await store.loadBanners()

    const route = { name: 'league', params: { id: '1' } }
    // The match covers the length of both lists, so exactly one group with one banner may be left.
    expect(getFilteredBannerGroups(store.bannerGroups, { route, location: TOP })).toMatchObject([
      { id: 'sound', banners: [{ id: 'top' }] },
    ])
  })

  test("the host's groups are shown at once, and outlast the first load", async () => {
    const { backend } = await setUpApp()
    const banners = [{ id: 'a', location: TOP, image: { src: '/a.png' } }]
    // The spy has to be in place before the store is created, because the store reads the host's
    // groups during its set-up. The null in the payload is filtered out before the mapping.
    vi.spyOn(environment, 'getBuiltinConfig').mockReturnValue({
      ...getDefaultBuiltinConfig(),
      lcpBannerPayload: [{ id: 'host', weight: 1, displayRoutes: ['home'], banners }, null],
    })
    const store = useBannersStore()

    store.prefetchBanners()
    await store.loadBanners()
    expect(store.bannerGroups).toMatchObject([
      { displayRoutes: [{ name: 'home' }], banners: [{ content: { image: { src: '/a.png' } } }] },
    ])
    // Neither call has sent a request: the prefetch stops at the seeded groups, and the first load
    // merely clears the seeded mark.
    expect(backend.inputsOf('getBanners')).toEqual([])

    // With the mark cleared, the second load asks the backend, and its answer replaces the host's
    // group.
    await store.loadBanners()
    expect(store.bannerGroups[0]?.id).toBe('home-top')
  })
})

test('"{money}" becomes the amount each time, and stays where there is none', async () => {
  await setUpApp()
  await feedBootAnswers()
  const headline = '{money} + {money}'
  expect(useBannerTexts({ headline, money: { currency: 'USD', value: 10 } }).headline.value).toBe(
    '$\u00a010 + $\u00a010',
  )
  expect(useBannerTexts({ headline }).headline.value).toBe(headline)
})
