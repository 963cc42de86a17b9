/*
 * Builds a model event from a wire event in two steps. The core step fills in everything known
 * without a live status, giving the parsed catalog context to the parsers of markets, links and
 * tracker. For a live event the second step merges progress, periods and incident statistics into
 * the same record. The event's status is worked out before its markets, because they take it as an
 * input.
 */
import { MatchPhase, type SportEvent } from '@/sportline/data/model/sportEvent'
import { SportlineStatus, SportlineType } from '@/sportline/data/model/sportlineEnums'
import {
  type CoreSportEventResponse,
  isLiveEventResponse,
  isOutrightEventResponse,
} from '@/sportline/data/wire/eventResponse'
import { BetlineSportEventStatus, isBetlineMatchPhase } from '@/sportline/data/wire/wireEnums'
import { buildSportlineEventNavigationParameters } from './buildNavigationParameters'
import { parseSportResponse } from './parseCatalog'
import { createCompetitorsPair } from './parseCompetitors'
import {
  createSportEventLiveStatusInfo,
  createSportlineEventIncidentStatisticsInfo,
  createSportlineEventPeriodsInfo,
} from './parseLiveStatus'
import { createMarkets } from './parseMarkets'
import { createMarketGroups } from './parseSportMarkets'
import { createSportWidget } from './parseWidget'
import type { SportlineParseContext } from './SportlineParseContext'
import { readText } from './readText'

type OutrightNames = Pick<SportEvent, 'championshipName' | 'outrightName'>

const OUTRIGHT_NAME_SEPARATOR = ' - '
const noOutrightNames: OutrightNames = { championshipName: null, outrightName: null }

/** The status in lists. */
export function createEventStatusBasedOnOpenState({ open }: CoreSportEventResponse): SportlineStatus {
  // An event without the field counts as suspended.
  return open ? SportlineStatus.Open : SportlineStatus.Suspended
}

/** The status on the event's own page. */
export function createEventStatusBasedOnBetlineStatus({ status }: CoreSportEventResponse): SportlineStatus {
  // Whatever is neither open nor suspended, a missing status included, reads as closed.
  if (status === BetlineSportEventStatus.OPEN) return SportlineStatus.Open
  return status === BetlineSportEventStatus.SUSPENDED ? SportlineStatus.Suspended : SportlineStatus.Closed
}

export function createMatchPhase(phase: unknown, fallback: MatchPhase): MatchPhase {
  // The wire value is not trusted to be a known phase: one that the guard refuses gives way to the
  // fallback.
  return isBetlineMatchPhase(phase) ? phase : fallback
}

export function createOutrightNames({ name, outrightLeague }: CoreSportEventResponse): OutrightNames {
  const championship = readText(outrightLeague)
  // With a championship of its own, the event keeps its full name as the outright name, and
  // nothing is split.
  if (championship) return { championshipName: championship, outrightName: name }
  // Only the first separator divides: "Cup - Group A - Winner" gives "Cup" and "Group A - Winner",
  // with the remaining parts joined again. A plain "Cup" leaves the outright name null. `split`
  // yields at least one part here, so the default serves the types alone.
  const [championshipName = name, ...rest] = name.split(OUTRIGHT_NAME_SEPARATOR)
  return { championshipName, outrightName: rest.length > 0 ? rest.join(OUTRIGHT_NAME_SEPARATOR) : null }
}

/** The whole event but for what its live status adds. */
function createCoreSportlineEvent(response: CoreSportEventResponse, context: SportlineParseContext): SportEvent {
  const { sportResponse } = context
  const id = String(response.id)
  // Taken from the `open` flag and handed on to the markets, so that an event that is not open
  // suspends them and their runners too.
  const status = createEventStatusBasedOnOpenState(response)
  // Decides both the type and the phase to assume when the server sends no known one: in play for
  // a live event, pre-game otherwise.
  const isLive = isLiveEventResponse(response)
  const isOutright = isOutrightEventResponse(response)
  const { championshipName, outrightName } = isOutright ? createOutrightNames(response) : noOutrightNames

  const event: SportEvent = {
    id,
    name: response.name,
    type: isLive ? SportlineType.Live : SportlineType.Prematch,
    status,
    isOutright,
    championshipName,
    outrightName,
    eventComments: response.eventComments,
    competitors: createCompetitorsPair(response.competitors),
    markets: createMarkets(response.markets, { eventId: id, eventStatus: status }, context),
    moreCount: { markets: response.marketsCount, runners: response.runnersCount },
    marketGroups: createMarketGroups(sportResponse.marketGroups),
    kickoff: response.kickoff,
    lastUpdated: response.lastUpdated,
    navigationParameters: buildSportlineEventNavigationParameters({ sportEventResponse: response, ...context }),
    matchPhase: createMatchPhase(response.matchPhase, isLive ? MatchPhase.InPlay : MatchPhase.PreGame),
    earlyPayout: response.earlyPayout,
    hasZeroMargin: context.canUseZeroMargin && !!response.hasMarketWithZeroMargin,
    hasBetBuilder: response.hasBetBuilder ?? false,
    liveWidget: createSportWidget({ response, sportResponse }, context),
  }
  // The key is added only for a real end date, so other events do not have it.
  if (response.endDate) event.endDate = response.endDate
  return event
}

/** Always a new record. Whatever shows events goes through `createSportEventByResponses`, which keeps their identity. */
export function createSportEvent(response: CoreSportEventResponse, context: SportlineParseContext): SportEvent {
  const event = createCoreSportlineEvent(response, context)
  // An event in the live betline but without a live status stops here and stays prematch. Past
  // this check the live status can be read.
  if (!isLiveEventResponse(response)) return event

  const { liveStatus } = response
  // The representation holds `useFullProgress`, which selects how the clock is read. The sport is
  // memoised, so repeating this for each event of one sport costs little.
  const { representation } = parseSportResponse(context.sportResponse, context).sport
  // Writes into the record made above, which no one else holds yet. Where two sources share a key,
  // the later one wins.
  return Object.assign(
    event,
    createSportEventLiveStatusInfo(liveStatus, representation),
    createSportlineEventPeriodsInfo(liveStatus),
    createSportlineEventIncidentStatisticsInfo(liveStatus),
  )
}
