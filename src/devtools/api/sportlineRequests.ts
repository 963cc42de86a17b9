/*
 * Lists the sportline requests that a tester can send by hand, all behind the same send signature.
 * Most of them go through withCTag, which fetches a ctag and adds it to the tester's settings;
 * withAllLines and forHeadline build on that with the fields that their groups share. The entry
 * then adds its typed value, if it takes one, and calls the request function.
 */
import {
  getCounters,
  getCTag,
  getDailyCombo,
  getEvent,
  getEvents,
  getEventsChanges,
  getLeague,
  getLeagueMatches,
  getMatchOfTheDay,
  getRegion,
  getRelatedEvents,
  getSport,
  getSports,
  searchEvents,
} from '@/sportline/data/answers/checkedRequests'
import { getHeadlineMatches, getHeadlineMatchesChanges } from '@/sportline/data/answers/headlineAnswers'
import { BetlineFlag, BetlineType } from '@/sportline/data/wire/betline'

/** What every request is sent with. */
export interface SportlineRequestSettings {
  flags: readonly BetlineFlag[]
  curLang: string
  /** Asks for live outrights too. */
  LMCE: boolean
}

export interface SportlineRequest {
  /**
   * Must be unique, as the tab looks a request up by it and takes the first match.
   */
  id: string
  label: string
  /** The name of the one value that the tester must type. */
  parameter?: string
  /**
   * The value is the text as typed, and entries without a parameter ignore it. The promise also
   * rejects when fetching the ctag fails, in which case the request itself is not sent.
   */
  send: (settings: SportlineRequestSettings, value: string) => Promise<unknown>
}

const LOUD = { silent: false }
const ALL_LINES = { betline: BetlineType.All, hideClosed: true }

/**
 * The ctag is asked for at every send and not kept here, so one test shows up as two requests in
 * the traffic.
 */
async function withCTag(settings: SportlineRequestSettings) {
  const { ctag } = await getCTag(LOUD)
  return { ...settings, ...LOUD, ctag }
}

/**
 * ALL_LINES is spread last, so its betline and hideClosed win over fields of the same name.
 */
const withAllLines = async (settings: SportlineRequestSettings) => ({ ...(await withCTag(settings)), ...ALL_LINES })

/** The top events have no duplicates to remove. */
async function forHeadline({ flags, ...settings }: SportlineRequestSettings) {
  // Filters into a new array, so the tester's selection stays whole: NoDuplicate and UrlNamesV2
  // become UrlNamesV2 alone for this request, and both are still there for the next.
  const ownFlags = flags.filter((flag) => flag !== BetlineFlag.NoDuplicate)
  return { ...(await withCTag({ ...settings, flags: ownFlags })), hideClosed: true, merged: true }
}

export const SPORTLINE_REQUESTS: readonly SportlineRequest[] = [
  { id: 'getCTag', label: 'Get CTag', send: () => getCTag(LOUD) },
  {
    id: 'getCounters',
    label: 'Get Counters',
    send: async (settings) => getCounters(await withAllLines(settings)),
  },
  {
    id: 'getDailyCombo',
    label: 'Get Daily Combo',
    send: async (settings) => getDailyCombo(await withCTag(settings)),
  },
  {
    id: 'getEvent',
    label: 'Get Event',
    parameter: 'eventId',
    send: async (settings, eventId) => getEvent({ ...(await withAllLines(settings)), eventId }),
  },
  {
    id: 'getEvents',
    label: 'Get Events',
    send: async (settings) => getEvents({ ...(await withAllLines(settings)), limit: 1 }),
  },
  {
    id: 'getEventsChanges',
    label: 'Get Events Changes',
    parameter: 'vtag',
    send: async (settings, vtag) => getEventsChanges({ ...(await withAllLines(settings)), limit: 1, vtag }),
  },
  {
    id: 'getHeadlineMatches',
    label: 'Get Headline Matches',
    send: async (settings) => getHeadlineMatches(await forHeadline(settings)),
  },
  {
    id: 'getHeadlineMatchesChanges',
    label: 'Get Headline Matches Changes',
    parameter: 'allVtag',
    send: async (settings, allVtag) => getHeadlineMatchesChanges({ ...(await forHeadline(settings)), allVtag }),
  },
  {
    id: 'getLeagueMatches',
    label: 'Get League Matches',
    parameter: 'leagueId',
    // Goes with the ctag alone, without the betline and hideClosed that withAllLines would add;
    // the sport, region and league requests below do the same.
    send: async (settings, leagueId) => getLeagueMatches({ ...(await withCTag(settings)), leagueId }),
  },
  {
    id: 'getMatchOfTheDay',
    label: 'Get Match Of The Day',
    // Takes nothing but the flags from the settings: no ctag is fetched, and neither the language
    // nor LMCE is passed on.
    send: ({ flags }) => getMatchOfTheDay({ ...LOUD, limit: 1, flags }),
  },
  {
    id: 'getRelatedEvents',
    label: 'Get Related Events',
    parameter: 'eventId',
    send: async (settings, eventId) => getRelatedEvents({ ...(await withAllLines(settings)), eventId }),
  },
  {
    id: 'getSport',
    label: 'Get Sport',
    parameter: 'sportId',
    send: async (settings, sportId) => getSport({ ...(await withCTag(settings)), sportId }),
  },
  {
    id: 'getRegion',
    label: 'Get Region',
    parameter: 'regionId',
    send: async (settings, regionId) => getRegion({ ...(await withCTag(settings)), regionId }),
  },
  {
    id: 'getLeague',
    label: 'Get League',
    parameter: 'leagueId',
    send: async (settings, leagueId) => getLeague({ ...(await withCTag(settings)), leagueId }),
  },
  {
    id: 'getSports',
    label: 'Get Sports',
    // This request takes a list of betlines in place of the single betline in ALL_LINES, so it
    // builds on withCTag directly.
    send: async (settings) => getSports({ ...(await withCTag(settings)), betlines: [BetlineType.All] }),
  },
  {
    id: 'searchEvents',
    label: 'Search Events',
    parameter: 'query',
    // Needs no ctag, and LMCE is left out of what is passed on.
    send: ({ curLang, flags }, query) => searchEvents({ query, curLang, flags }),
  },
]
