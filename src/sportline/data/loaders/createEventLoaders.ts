/*
 * Builds the loaders for single events, related events, counters and the short selections. All of
 * them send through `tryRequestWithCTag`, and those that draw on the whole line start from
 * `fromWholeLine`. Only the counters share running loads; the other loaders send a request for
 * each call.
 */
import { Theme } from '@/kernel/enums/Theme'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import {
  getCounters,
  getDailyCombo,
  getEvent,
  getLeagueMatches,
  getMatchOfTheDay,
  getRelatedEvents,
} from '@/sportline/data/answers/checkedRequests'
import { BetlineFlag, BetlineType } from '@/sportline/data/wire/betline'
import type { GetCountersResponse } from '@/sportline/data/wire/envelopes'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { isInvalidVTagError, SportlineRestErrorCode } from '@/sportline/data/wire/SportlineRestErrorCode'
import { getEventsRequestSettings, type LoaderContext } from './loaderContext'
import { useSportlineApiPending } from './useSportlineApiPending'
import type { LoadEventsOptions } from './useSportlinePendingApi'

export interface EventDetailsOptions extends SilentInput {
  id: string | number
  /** Asks for the addresses of the match trackers. */
  doAddWidgetFlags?: boolean
  /** The theme that the trackers should have. */
  themeFlag?: Theme | null
}

/** Single events, counts and the short selections. */
export function createEventLoaders({ settings, tryRequestWithCTag }: LoaderContext) {
  const pendingCounters = useSportlineApiPending<GetCountersResponse>()
  // A function and not a constant, so that settings switched after the loaders were made still
  // count.
  const fromWholeLine = () => ({ betline: BetlineType.All, ...getEventsRequestSettings(settings) })

  /** Gives nothing for an event that the server does not know, or no longer does. */
  async function getEventDetails({ id, silent, doAddWidgetFlags, themeFlag }: EventDetailsOptions) {
    const input = fromWholeLine()
    // A new array, because `input.flags` is the settings' own list and the pushes below would
    // otherwise change it for other requests too.
    const flags = [...input.flags, BetlineFlag.WithSportMarketGroupsV2, BetlineFlag.OutrightExtendedMarketLayout]
    if (doAddWidgetFlags) flags.push(BetlineFlag.AllowedWidgetsVersion4)
    if (themeFlag === Theme.LIGHT) flags.push(BetlineFlag.ThemeLight)
    if (themeFlag === Theme.DARK) flags.push(BetlineFlag.ThemeDark)
    try {
      // The `await` matters: without it a rejection would bypass the `catch`, and a missing event
      // would reach the caller as an error.
      return await tryRequestWithCTag((ctag) => getEvent({ ...input, flags, eventId: id, ctag, silent }))
    } catch (error) {
      // A refusal for a stale tag has already had its one repeat when it gets here, so it is
      // thrown on like other errors.
      if (SportlineRestErrorCode.MISSING_EVENT.equals(toAbstractError(error).code)) return undefined
      throw error
    }
  }

  async function loadRelatedEvents({ eventId, vTag, silent }: LoadEventsOptions & { eventId: string | number }) {
    const input = { ...fromWholeLine(), eventId, hideClosed: true, silent }
    const load = (vtag?: string) => tryRequestWithCTag((ctag) => getRelatedEvents({ ...input, ctag, vtag }))
    // A null or empty version skips this first request. Otherwise its answer is kept unless it
    // reports the version as invalid, and then the same request goes out without one: for 'old'
    // the versions sent are 'old' and undefined.
    const answer = vTag ? await load(vTag) : undefined
    return answer && !isInvalidVTagError(answer) ? answer : load()
  }

  function loadCounters({ silent }: SilentInput = {}) {
    const input = { ...fromWholeLine(), hideClosed: true, zeroMarginMarkets: settings.isZeroMarginEnabled, silent }
    // The empty parameters make all calls equal, so a call joins whatever count is running, as
    // long as that is recent enough.
    return pendingCounters.shareApiPending({}, () => tryRequestWithCTag((ctag) => getCounters({ ...input, ctag })))
  }

  function loadLeagueMatches({ id, silent }: SilentInput & { id: string | number }) {
    const input = { ...getEventsRequestSettings(settings), leagueId: id, silent }
    return tryRequestWithCTag((ctag) => getLeagueMatches({ ...input, ctag }))
  }

  function loadDailyCombo({ locale, flags, silent }: SilentInput & { locale: string; flags?: readonly BetlineFlag[] }) {
    return tryRequestWithCTag((ctag) => getDailyCombo({ curLang: locale, flags, ctag, silent }))
  }

  function loadMatchOfTheDay({ limit, silent }: SilentInput & { limit?: number } = {}) {
    return tryRequestWithCTag(() => getMatchOfTheDay({ limit, flags: settings.defaultRestApiFlags, silent }))
  }

  return { getEventDetails, loadRelatedEvents, loadCounters, loadLeagueMatches, loadDailyCombo, loadMatchOfTheDay }
}
