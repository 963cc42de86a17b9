/*
 * Checks the loaders against a scripted back end: a test sets answers and refusals for paths,
 * calls the service, then compares the result and the requests sent. The script has to be in place
 * before the load. A shorter path also stands for the longer ones below it, as '/betline/events'
 * does for '/betline/events/inplay'.
 */
import { describe, expect, test, vi } from 'vitest'
import { Theme } from '@/kernel/enums/Theme'
import { useRootStore } from '@/stores/root/useRootStore'
import { eventually } from '@testing/eventually'
import { wireEvent, wireList, wireSport } from '@testing/line/lineResponses'
import { setUpScriptedLine } from '@testing/line/setUpScriptedLine'
import { type SportlineApiService, useSportlineApiService } from './useSportlineApiService'

const list = wireList([wireEvent(1)])
/**
 * Changes that hold no events. The version 'invalid' is the one that makes the loaders fall back
 * to a full list.
 */
const changes = (vtag: string) => ({ totalCount: 0, vtag, data: [] })
const FLAGS = 'reg,urlv2,orn2,cn'

describe('the change tag', () => {
  test('requests refused together or late renew it once, and are repeated with the new one', async () => {
    const line = await setUpScriptedLine()
    const api = useSportlineApiService()
    // Held back, so that this refusal arrives only after the league loads below have brought the
    // new tag.
    line.refuse('/betline/events/inplay', 'INVALID_CODE', { hold: true })
    // One refusal for each of the two league loads, which must make do with a single renewal
    // between them.
    line.refuse('/betline/events/all', 'INVALID_CODE', { times: 2 })
    line.answer('/betline/events', list)
    line.answer('/betline/ctag', { ctag: 'tag-2' })

    const late = api.loadLiveEvents({})
    await Promise.all([api.loadLeagueEvents({ leagueId: 1 }), api.loadLeagueEvents({ leagueId: 2 })])
    await eventually(() => expect(line.backend.heldCount()).toBe(1))
    line.backend.release()

    expect(await late).toEqual(list)
    expect(useRootStore().cTag).toBe('tag-2')
    // The late refusal finds 'tag-2' in the store although it had sent the older tag, so it is
    // repeated without another fetch: three refusals, one renewal.
    expect(line.sent('/betline/ctag')).toHaveLength(1)
    expect(line.sent('/betline/events').filter(({ ctag }) => ctag === 'tag-2')).toHaveLength(3)
  })

  // A request is repeated once at most. In the first row the renewal works but the repeat is
  // refused too, which makes two requests. In the second the renewal itself fails, and its 'DOWN'
  // replaces the first refusal. In the third the refusal is not about the tag, so nothing is
  // renewed or repeated.
  test.each([
    { refusal: 'INVALID_CODE', renewal: { ctag: 'tag-2' }, code: 'INVALID_CODE', requests: 2 },
    { refusal: 'INVALID_CODE', renewal: { errorCode: 'DOWN', message: 'Down', code: 1 }, code: 'DOWN', requests: 1 },
    { refusal: 'MISSING', renewal: { ctag: 'tag-2' }, code: 'MISSING', requests: 1 },
  ])('a lasting $refusal fails with $code after $requests request(s)', async ({ refusal, renewal, code, requests }) => {
    const line = await setUpScriptedLine()
    // More refusals than one load can use up, so a success cannot come from the script running
    // out.
    line.refuse('/betline/events', refusal, { times: 9 })
    line.answer('/betline/ctag', renewal)

    const error = await useSportlineApiService()
      .loadLiveEvents({ silent: true })
      .catch((caught) => caught)

    expect(String(error.code)).toBe(code)
    expect(line.sent('/betline/events')).toHaveLength(requests)
  })
})

describe('lists', () => {
  test('only equal loads that overlap share a request, and a failed one is forgotten', async () => {
    const line = await setUpScriptedLine({ sportLine: { zeroMarginEnabled: true } })
    const api = useSportlineApiService()
    // A single refusal, yet both loads below fail: the second has joined the first, since `silent`
    // is not compared.
    line.refuse('/betline/events', 'DOWN')
    line.answer('/betline/events', list)

    const joined = await Promise.allSettled([api.loadLiveEvents({}), api.loadLiveEvents({ silent: true })])
    expect(joined.map(({ status }) => status)).toEqual(['rejected', 'rejected'])

    // The failed load must have left the map by now, or the first call here would join its
    // rejection.
    await Promise.all([
      api.loadLiveEvents({}),
      api.loadLiveEvents({ sportFamily: 'Soccer' }),
      ...[60, 60, 120].map((to) => api.loadComingEvents({ filters: { from: 0, to } })),
      ...['a', 'a', 'b'].map((login) => api.loadFavoriteEvents({ login })),
      ...[5, 5, undefined].map((limit) => api.loadZeroMarginEvents({ limit })),
    ])
    // One request that failed, then live with and without a family, windows to 60 and 120, logins
    // 'a' and 'b', and limits 5 and undefined: 9 in all.
    expect(line.sent('/betline/events')).toHaveLength(1 + 2 + 2 + 2 + 2)
  })

  test('a load from before the phone slept is not joined', async () => {
    const line = await setUpScriptedLine()
    // Only `Date` is faked, as the age of a running load is measured with it; real timers keep
    // `eventually` and the requests going.
    vi.useFakeTimers({ toFake: ['Date'] })
    const api = useSportlineApiService()
    line.answerOnce('/betline/events', wireList([]), { hold: true })
    line.answer('/betline/events', list)
    const cutOff = api.loadLiveEvents({})
    await eventually(() => expect(line.backend.heldCount()).toBe(1))

    // 60 seconds is past the 15 in which a load can be joined, so the next call sends its own
    // request and is answered while the first is still held.
    vi.advanceTimersByTime(60_000)
    expect(await api.loadLiveEvents({})).toEqual(list)
    line.backend.release()
    await cutOff
  })

  // Good changes are returned as they are, and an invalid version leads to a second request for
  // the full list. Broken data comes out as an empty answer without an invalid version, so it
  // counts as changes and no second request follows.
  test.each([
    { answer: changes('v2'), paths: ['changes'], result: changes('v2') },
    { answer: changes('invalid'), paths: ['changes', 'events'], result: list },
    { answer: { data: 'broken' }, paths: ['changes'], result: { totalCount: 0, data: [] } },
  ])('with a version tag, $answer leads to $paths', async ({ answer, paths, result }) => {
    const line = await setUpScriptedLine()
    line.answer('/betline/changes', answer)
    line.answer('/betline/events', list)

    expect(await useSportlineApiService().loadLiveEvents({ vTag: 'v1' })).toEqual(result)
    expect(line.sent('/betline').map(({ path }) => path)).toEqual(paths.map((path) => `/betline/${path}/inplay`))
    expect(line.sent('/betline/changes')).toMatchObject([{ vtag: 'v1' }])
  })

  test('related events are asked for again without a version that cannot be served', async () => {
    const line = await setUpScriptedLine()
    // Serves only the request with the version; the standing answer below then serves the repeat
    // without one.
    line.answerOnce('/betline/related', wireList([], 'invalid'))
    line.answer('/betline/related', list)

    expect(await useSportlineApiService().loadRelatedEvents({ eventId: 1, vTag: 'old' })).toEqual(list)
    expect(line.sent('/betline/related').map(({ vtag }) => vtag)).toEqual(['old', undefined])
  })
})

test('a missing event is nothing, and any other refusal is an error', async () => {
  const line = await setUpScriptedLine()
  const load = () => useSportlineApiService().getEventDetails({ id: 1, silent: true })

  line.refuse('/betline/event', 'MISSING')
  expect(await load()).toBeUndefined()
  // The refusal above was used up by the first load, so this one meets only 'DOWN'.
  line.refuse('/betline/event', 'DOWN')
  await expect(load()).rejects.toThrow('DOWN')
})

// Each row holds a load, the answer scripted for it and the request it should cause. Parameters
// are compared as sent, hence texts such as '3' and 'true'. In the row for event details, the
// added flags follow the common ones in the order in which the loader appends them.
test.each<[load: (api: SportlineApiService) => Promise<unknown>, answer: unknown, request: Record<string, string>]>([
  [
    (api) => api.loadLiveEvents({ doAddUpcoming: true, regionId: 3 }),
    list,
    { path: '/betline/events/inplayupcomingall', region_id: '3', hideClosed: 'true', flags: FLAGS },
  ],
  [
    (api) => api.loadComingEvents({ filters: { from: 0, to: 180 } }),
    list,
    { path: '/betline/events/prematch', to: '180', hideClosed: 'true', flags: FLAGS },
  ],
  [
    (api) => api.loadFavoriteLeaguesEvents({ login: 'me' }),
    list,
    {
      path: '/betline/events/all',
      favoriteLeagues: 'true',
      login: 'me',
      order: 'SPORT_THEN_KICKOFF',
      hideClosed: 'true',
      flags: FLAGS,
    },
  ],
  [
    (api) => api.getEventDetails({ id: 1, doAddWidgetFlags: true, themeFlag: Theme.LIGHT }),
    wireEvent(1),
    { path: '/betline/event/all', eventId: '1', flags: `${FLAGS},smgv2,outv2,wd4,light` },
  ],
  [
    (api) => api.loadCounters(),
    { hideClosed: 1, zeroMarginMarkets: 0 },
    { path: '/betline/count/all', hideClosed: 'true', zeroMarginMarkets: 'false', flags: FLAGS },
  ],
  [
    (api) => api.loadLiveFiltersSportsTree({ dateTime: { from: 0, to: 60 } }),
    [],
    { path: '/betline/sports', from: '0', to: '60', betlines: 'inplay,prematch,outright,virtual', flags: 'urlv2' },
  ],
  [(api) => api.loadSport({ id: 'soccer' }), wireSport(), { path: '/betline/sport/soccer', flags: 'urlv2' }],
])('the settings shape request %#', async (load, answer, request) => {
  // Both settings show in the requests: live outrights as `LMCE`, and virtual live events as the
  // four betlines of the sports tree.
  const line = await setUpScriptedLine({
    sportLine: { virtualSportLiveEventsEnabled: true, liveOutrightsEnabled: true },
  })
  line.answer('/betline', answer)

  await load(useSportlineApiService())

  // Comparing the whole list also proves that one load sends one request, with no parameters
  // beyond those named.
  expect(line.sent('/betline')).toEqual([{ ...request, ctag: 'tag-1', LMCE: 'true', cors: '1' }])
})

// The live version alone leads to the full request. With both versions the changes are asked for,
// and an invalid live one adds the full request even though the prematch version is good.
test.each([
  { options: { inplayVTag: 'l' }, liveTag: 'l2', paths: [''] },
  { options: { inplayVTag: 'l', prematchVTag: 'p' }, liveTag: 'l2', paths: ['/changes'] },
  { options: { inplayVTag: 'l', prematchVTag: 'p' }, liveTag: 'invalid', paths: ['/changes', ''] },
])('top events for $options, answered "$liveTag", ask $paths', async ({ options, liveTag, paths }) => {
  // Duplicates are set to be removed, yet plain `FLAGS` are expected, because the headline loader
  // filters that flag out.
  const line = await setUpScriptedLine({ sportLine: { doRemoveDuplicateEvents: true } })
  line.answer('/betline/headline-matches/changes', { live: changes(liveTag), prematch: changes('p2') })
  line.answer('/betline/headline-matches', { live: list, prematch: list })

  await useSportlineApiService().loadHeadlineMatches(options)

  expect(line.sent('/betline')).toMatchObject(
    paths.map((path) => ({
      path: `/betline/headline-matches${path}`,
      flags: FLAGS,
      ...(!path && { merged: 'false' }),
    })),
  )
})
