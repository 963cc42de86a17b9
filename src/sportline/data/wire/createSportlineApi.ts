/*
 * Maps each call on the sports line to a path, a query and a guard, and passes the three to
 * request, which encodes them and hands them to the REST client. The query helpers hold the key
 * names that several endpoints share, so a key is renamed there once for its whole group. The
 * guard also sets the type of the answer: endpoints with isResponseUnknownGuard give back unknown,
 * which the caller has to narrow. The api object keeps no state between calls.
 */
import { requireRestClient } from '@/api/connection/apiClients'
import { ApiTechnicalError } from '@/api/errors/transportErrors'
import type { Guard } from '@/kernel/guards/guards'
import { SECOND_MS } from '@/kernel/time/durations'
import { isDailyComboResponse } from './dailyComboResponse'
import {
  isGetCountersResponse,
  isGetCTagResponse,
  isGetLeagueResponse,
  isGetRegionResponse,
  isGetSportResponse,
  isGetSportsResponse,
  isResponseUnknownGuard,
} from './envelopes'
import { isSingleEventResponse } from './eventResponse'
import type {
  GetChangesInput,
  GetDailyComboInput,
  GetEventInput,
  GetEventsInput,
  GetLeagueInput,
  GetRegionInput,
  GetRelatedEventsInput,
  GetSportInput,
  GetSportsInput,
  HeadlineMatchesChangesInput,
  HeadlineMatchesInput,
  LineInput,
  MatchOfTheDayInput,
  SearchEventsInput,
  SilentInput,
} from './requestInputs'

type QueryValue = string | number | boolean | readonly string[] | null | undefined
type Query = Record<string, QueryValue>

const CORS = '1'
/**
 * Applies to silent requests; the others pass undefined and leave the waiting time to the client.
 */
const POLL_PATIENCE = 10 * SECOND_MS

/** Joined by bare commas, which is how the server reads a list. An empty list leaves its key out. */
export function serializeFlags(flags?: readonly string[]): string | undefined {
  // Items are encoded before the join, so a comma inside an item cannot be taken for a separator:
  // ['a,b', 'c'] gives a%2Cb,c. Joining an empty list gives an empty string, which the last
  // operator turns into undefined.
  return flags?.map(encodeURIComponent).join(',') || undefined
}

/** "Off" is said by leaving the key out. */
export function getLiveOutrightOptions({ LMCE }: Pick<LineInput, 'LMCE'>): { LMCE?: true } {
  return LMCE ? { LMCE } : {}
}

// The REST client writes values as they are, and ours come from routes and from the search field.
function encodeValue(value: QueryValue): string | undefined {
  // False and 0 are real values and must get past this line; they go out as the texts "false" and
  // "0".
  if (value === null || value === undefined) return undefined
  // Null is already gone, so an object can only be a list here.
  return typeof value === 'object' ? serializeFlags(value) : encodeURIComponent(value)
}

/**
 * Being async, it reports a refused path as a rejected promise, not as a throw at the call.
 */
async function request<Answer>(
  path: readonly (string | number)[],
  query: Query,
  guard: Guard<Answer>,
  { silent }: SilentInput,
): Promise<Answer> {
  // Encoding leaves dots alone, and these two segments would lead to another resource.
  if (path.some((segment) => segment === '.' || segment === '..')) throw new ApiTechnicalError({ silent })

  // The cors key is spread last, so it wins over a key of the same name in the query.
  const entries = Object.entries({ ...query, cors: CORS }).map(([key, value]) => [key, encodeValue(value)])
  // The client is looked up for each request, so creating the api object does not need one yet.
  return requireRestClient().request({
    endpoint: `/${path.map(encodeURIComponent).join('/')}`,
    query: Object.fromEntries(entries),
    guard,
    silent,
    patience: silent ? POLL_PATIENCE : undefined,
  })
}

function getFlagsQuery(input: LineInput): Query {
  return { flags: input.flags, ...getLiveOutrightOptions(input) }
}

function getRecordQuery(input: LineInput): Query {
  return { ctag: input.ctag, curLang: input.curLang, ...getFlagsQuery(input) }
}

/**
 * The vtag is a parameter of its own because only getChanges sends it; for getEvents and
 * getCounters it stays undefined and is dropped by encodeValue. Sharing the rest keeps the three
 * calls on the same filters.
 */
function getListQuery(input: GetEventsInput, vtag?: string | null): Query {
  return {
    ctag: input.ctag,
    vtag,
    curLang: input.curLang,
    from: input.from,
    to: input.to,
    region_id: input.regionId,
    league_id: input.leagueId,
    sport_id: input.sportId,
    family: input.sportFamily,
    limit: input.limit,
    hideClosed: input.hideClosed,
    flags: input.flags,
    favorite: input.favorite,
    favoriteLeagues: input.favoriteLeagues,
    login: input.login,
    zeroMarginMarkets: input.zeroMarginMarkets,
    order: input.order,
    ...getLiveOutrightOptions(input),
  }
}

/** The line's resources, with no retry and no sharing. Lists come back unchecked: see `answers/checkedRequests`. */
export function createSportlineApi() {
  return {
    getCTag: (input: SilentInput = {}) => request(['betline', 'ctag'], {}, isGetCTagResponse, input),

    // The guard wants league, region and sport written out, so an answer whose league is a bare
    // reference is refused.
    getEvent(input: GetEventInput) {
      const query = { ctag: input.ctag, eventId: input.eventId, ...getFlagsQuery(input) }
      return request(['betline', 'event', input.betline], query, isSingleEventResponse, input)
    },

    getEvents: (input: GetEventsInput) =>
      request(['betline', 'events', input.betline], getListQuery(input), isResponseUnknownGuard, input),

    getChanges: (input: GetChangesInput) =>
      request(['betline', 'changes', input.betline], getListQuery(input, input.vtag), isResponseUnknownGuard, input),

    // Takes the same filters as getEvents, but its answer is small and is checked in full by its
    // guard.
    getCounters: (input: GetEventsInput) =>
      request(['betline', 'count', input.betline], getListQuery(input), isGetCountersResponse, input),

    // There is no betline segment in this path; the choice of lines travels in the query as
    // betlines.
    getSports(input: GetSportsInput) {
      const { ctag, curLang, from, to, flags, betlines } = input
      const query = { ctag, curLang, from, to, flags, betlines, ...getLiveOutrightOptions(input) }
      return request(['betline', 'sports'], query, isGetSportsResponse, input)
    },

    getRelatedEvents(input: GetRelatedEventsInput) {
      const { eventId, ctag, vtag, hideClosed } = input
      const query = { eventId, ctag, vtag, hideClosed, ...getFlagsQuery(input) }
      return request(['betline', 'related', input.betline], query, isResponseUnknownGuard, input)
    },

    // Silent is fixed here and not left to the caller, which also puts a search under
    // POLL_PATIENCE. The typed text goes out as q, encoded like other values: "real madrid"
    // becomes real%20madrid.
    searchEvents: ({ query, curLang, flags }: SearchEventsInput) =>
      request(['betline', 'search'], { q: query, curLang, flags }, isResponseUnknownGuard, { silent: true }),

    headlineMatches(input: HeadlineMatchesInput) {
      const { ctag, hideClosed, curLang, flags, merged } = input
      const query = { ctag, hideClosed, curLang, flags, merged, ...getLiveOutrightOptions(input) }
      return request(['betline', 'headline-matches'], query, isResponseUnknownGuard, input)
    },

    // Sends three version tags side by side, where getChanges sends a single vtag.
    headlineMatchesChanges(input: HeadlineMatchesChangesInput) {
      const { ctag, inplayHeadlineVtag, prematchHeadlineVtag, allVtag, hideClosed, curLang } = input
      const query = {
        ctag,
        inplayHeadlineVtag,
        prematchHeadlineVtag,
        allVtag,
        hideClosed,
        curLang,
        ...getFlagsQuery(input),
      }
      return request(['betline', 'headline-matches', 'changes'], query, isResponseUnknownGuard, input)
    },

    getSport: (input: GetSportInput) =>
      request(['betline', 'sport', input.sportId], getRecordQuery(input), isGetSportResponse, input),

    getRegion: (input: GetRegionInput) =>
      request(['betline', 'region', input.regionId], getRecordQuery(input), isGetRegionResponse, input),

    getLeague: (input: GetLeagueInput) =>
      request(['betline', 'league', input.leagueId], getRecordQuery(input), isGetLeagueResponse, input),

    // Differs from getLeague in the path and in leaving its answer unchecked; input and query are
    // the same.
    getLeagueMatches: (input: GetLeagueInput) =>
      request(['betline', 'league-matches', input.leagueId], getRecordQuery(input), isResponseUnknownGuard, input),

    // The language goes out as locale here, not as curLang.
    getDailyCombo(input: GetDailyComboInput) {
      const query = { ctag: input.ctag, locale: input.curLang, cors: CORS, flags: input.flags }
      return request(['betline', 'daily-combo'], query, isDailyComboResponse, input)
    },

    // A limit of 0 is turned into undefined so that the key is left out; encodeValue alone would
    // send it as "0". The flags travel under betlineFlags.
    matchOfTheDay(input: MatchOfTheDayInput) {
      const query = { limit: input.limit || undefined, betlineFlags: input.flags }
      return request(['matches-of-the-day'], query, isResponseUnknownGuard, input)
    },
  }
}

/**
 * The same function under a hook's name. Each call builds a new object, so its identity should not
 * serve as a dependency.
 */
export const useSportlineApi = createSportlineApi
