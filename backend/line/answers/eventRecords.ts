/*
 * Writes events of the line as the records that the client reads. The fields that depend only on
 * the event and its world come from one shared place; the league and the markets are added
 * afterwards, since they vary with the request. A list passes through a single league writer, so
 * only the first event of a league carries it in full, while a lone record spells it out by
 * itself.
 */
import { sumBy } from 'lodash-es'
import { WidgetType } from '@/api/enums/sportline'
import { BetlineFlag, BetlineType, type EventBetlineType } from '@/sportline/data/wire/betline'
import type { CoreCompetitorResponse, CoreSportEventResponse } from '@/sportline/data/wire/eventResponse'
import { BetlineMatchPhase, BetlineSportEventStatus, CompetitorType } from '@/sportline/data/wire/wireEnums'
import { defineState, type World } from '@backend/core/world'
import { crestUrlOf } from '@backend/line/catalog/crests'
import { toUrlName } from '@backend/line/fixtures'
import { hasStarted, isEnded, type LineEvent, perVersion, rulesOf, takesBets } from '@backend/line/lineEvent'
import { allMarketsOf, hasZeroMargin, listMarketsOf, withAmericanOdds } from '@backend/line/markets/markets'
import { hasBetBuilder, offersOf } from '@backend/line/markets/offers'
import { createLeagueWriter, leagueRecord } from './catalogRecords'

/**
 * The order of the tests decides: an outright stays an outright, and a virtual match that has
 * started is reported as live, not as virtual.
 */
export function betlineOf(event: LineEvent): EventBetlineType {
  if (event.isOutright) return BetlineType.Outright
  if (hasStarted(event)) return BetlineType.Live
  return event.league.region.sport.isVirtual ? BetlineType.Virtual : BetlineType.Prematch
}

/** An outright has none: its field stands in its market. */
export function competitorsOf(world: World, event: LineEvent): CoreCompetitorResponse[] {
  if (event.isOutright) return []
  // The first team is the host and the second the guest, so the order of the teams carries
  // meaning.
  return event.teams.map(({ id, name }, side) => ({
    id,
    name,
    homeAway: side ? CompetitorType.Guest : CompetitorType.Host,
    logo: crestUrlOf(world, name),
  }))
}

/**
 * An ended event is closed whatever takesBets says; the other events are either open or suspended.
 */
function statusOf(event: LineEvent): BetlineSportEventStatus {
  if (isEnded(event)) return BetlineSportEventStatus.CLOSED
  return takesBets(event) ? BetlineSportEventStatus.OPEN : BetlineSportEventStatus.SUSPENDED
}

function phaseOf(event: LineEvent): BetlineMatchPhase {
  // Tested first, so that a match that has both started and ended is not reported as in play.
  if (isEnded(event)) return BetlineMatchPhase.PostGame
  if (!hasStarted(event)) return BetlineMatchPhase.PreGame
  return event.play.pause ? BetlineMatchPhase.BreakInPlay : BetlineMatchPhase.InPlay
}

/**
 * Holds neither league nor markets, because those depend on the flags and on what the answer has
 * already written. A false earlyPayout or hasBetBuilder becomes undefined, which JSON leaves out.
 * Apart from outrights, an event gets a widget if it has a tracker or its league is a top league;
 * without a tracker the type falls back to a default.
 */
const useEventFields = defineState((world) =>
  perVersion((event): Omit<CoreSportEventResponse, 'league'> => ({
    id: event.id,
    name: event.name,
    nameDefault: event.name,
    url: toUrlName(event.name),
    competitors: competitorsOf(world, event),
    kickoff: event.kickoff,
    lastUpdated: event.lastUpdated,
    betline: betlineOf(event),
    open: takesBets(event),
    status: statusOf(event),
    matchPhase: phaseOf(event),
    liveStatus: hasStarted(event) ? { ...rulesOf(event).describe(event.play), createAt: event.clockTime } : undefined,
    marketsCount: offersOf(event).length,
    hasMarketWithZeroMargin: hasZeroMargin(event),
    earlyPayout: hasZeroMargin(event) || undefined,
    hasBetBuilder: hasBetBuilder(event) || undefined,
    ...(event.isOutright && { outrightLeague: event.league.name, endDate: event.kickoff }),
    ...((event.tracker || event.league.topOrder) &&
      !event.isOutright && { widgetId: String(event.id), widgetType: event.tracker ?? WidgetType.BETRADAR }),
  })),
)

interface RecordOptions {
  flags?: readonly string[]
  /** All markets in place of the main ones. */
  isDetailed?: boolean
}

/** One event with its league, region and sport written out, unless the caller has a `league` for it. */
export function eventRecord(
  world: World,
  event: LineEvent,
  { flags = [], isDetailed }: RecordOptions = {},
  league: CoreSportEventResponse['league'] = leagueRecord(event.league),
): CoreSportEventResponse {
  const markets = isDetailed ? allMarketsOf(event) : listMarketsOf(event)
  // The spread makes a new object, so the additions and the deletion below don't touch the one
  // from useEventFields.
  const record = {
    ...useEventFields(world)(event),
    league,
    markets: flags.includes(BetlineFlag.AmericanOddsType) ? markets.map(withAmericanOdds) : markets,
  }
  // Counts over all markets even when the record shows only the main ones: markets with 3, 2 and 2
  // runners give 7.
  if (flags.includes(BetlineFlag.UseRunnersCount)) record.runnersCount = sumBy(allMarketsOf(event), 'runners.length')
  // Damages the record deliberately, so that the client's own check has something to reject.
  if (event.isCorrupt) Reflect.deleteProperty(record, 'lastUpdated')
  return record
}

export function eventRecords(world: World, events: readonly LineEvent[], flags: readonly string[]) {
  // One writer serves the whole answer. The result has to keep this order: a later sort could put
  // a bare reference before the league it refers to.
  const writeLeague = createLeagueWriter()
  return events.map((event) => eventRecord(world, event, { flags }, writeLeague(event.league)))
}
