/*
 * Offers the line's virtual matches through a widget page, with a feed that words them as the
 * provider would. The widget reads the feed by tournament code and reports bets under the
 * provider's keys, which getVirtualSportMapping turns back into the event, market and runner of
 * the line. Feed and mapping both go through findOutcome, so they apply the same conditions to a
 * bet.
 */
import { VirtualSportTournament } from '@/api/enums/sportline'
import type { GetVirtualSportMappingResult, VirtualSportBetKey } from '@/api/types/bet-line/virtualSport'
import { defineSubject } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'
import { isVirtual, listEvents } from '@backend/line/answers/eventFilters'
import { selectionOf } from '@backend/line/fixtures'
import { hasStarted } from '@backend/line/lineEvent'
import { describeSelection, findSelection } from '@backend/line/selections'
import { addWidgetPage, WIDGETS_PATH } from '@backend/widgets/widgetPage'
import { virtualSportWidget } from './widget'

const FEED_PATH = `${WIDGETS_PATH}/virtual-sport-feed`
const RESULT_MARKET = '1x2'
/**
 * The position in this list is also the index passed to selectionOf, so the order must match that
 * of the market's selections.
 */
const OUTCOMES = ['1', 'X', '2']

/** The widget's codes of the tournaments on offer. The line's virtual matches are dealt out among them. */
const TOURNAMENTS = [
  { sport: 'vflm', id: VirtualSportTournament.FOOTBALL_LEAGUE_MODE },
  { sport: 'vfwc', id: VirtualSportTournament.FOOTBALL_WORLD_CUP },
  { sport: 'vfcc', id: VirtualSportTournament.FOOTBALL_CHAMPIONS_CUP },
]

/**
 * Takes unknown values because they arrive from outside, and converts them itself. Outcome 'X'
 * gives index 1; a code that is not in OUTCOMES gives -1 and ends the search before any lookup.
 * Closed selections and matches that are not virtual count as not found.
 */
function findOutcome(world: World, matchId: unknown, outcomeId: unknown) {
  const index = OUTCOMES.indexOf(String(outcomeId))
  const selection = index < 0 ? undefined : findSelection(world, selectionOf({ id: Number(matchId) }, index))
  return selection && isVirtual(selection.event) && selection.state !== 'closed' ? selection : undefined
}

/** The matches of a tournament until their kick-off, with their bets as the provider words them. */
function listMatches(world: World, sport?: string) {
  const describeBet = (matchId: number, outcomeId: string) => {
    const selection = findOutcome(world, matchId, outcomeId)
    // An empty array lets flatMap drop the outcome, so a match may be listed with fewer than three
    // bets.
    if (!selection) return []
    const { oddsStr: odds, competitors, eventName, marketName, runnerName } = describeSelection(world, selection)
    // For match 12 and outcome X the selectionKey is '12:X'. The widget compares these keys with
    // those in the slip to mark its buttons.
    const key = { selectionKey: `${matchId}:${outcomeId}`, sport, matchId, marketId: RESULT_MARKET, outcomeId }
    return { ...key, odds, competitors, eventName, marketName, outcomeName: runnerName, shortName: outcomeId }
  }

  // Tournaments are dealt out by index before started matches are removed, so a match keeps its
  // tournament when another one kicks off. Index 4 gives 4 % 3 = 1, hence 'vfwc'; had one earlier
  // match been removed first, it would slide to index 3 and 'vflm'. A missing or unknown sport
  // matches no tournament and yields an empty list.
  return listEvents(world, isVirtual)
    .filter((_event, index) => TOURNAMENTS[index % TOURNAMENTS.length]?.sport === sport)
    .filter((event) => !hasStarted(event))
    .map(({ id, teams, kickoff }) => ({
      teams: teams.map(({ name }) => name),
      kickoff,
      bets: OUTCOMES.flatMap((outcome) => describeBet(id, outcome)),
    }))
    .filter(({ bets }) => bets.length > 0)
}

export const virtualSport = defineSubject({
  name: 'virtualSport',

  siteConfig: ({ origin }) => ({
    sportsbook: {
      virtualSport: {
        enabled: true,
        providerUrl: `${origin}${FEED_PATH}`,
        items: TOURNAMENTS.map(({ id }, order) => ({
          id,
          order,
          clientId: 'mirk-local',
          selectedByDefault: order === 0,
        })),
      },
    },
  }),

  operations: {
    // A null mapping is the regular answer for a bet that is unknown or has closed since the feed
    // was read.
    getVirtualSportMapping({ matchId, outcomeId }: VirtualSportBetKey, call): GetVirtualSportMappingResult {
      const found = findOutcome(call, matchId, outcomeId)
      return { mapping: found ? { event: found.event.id, market: found.market.id, runner: found.runner.id } : null }
    },
  },

  routes(app) {
    app.get(FEED_PATH, (c) => c.json(listMatches(c.var.call, c.req.query('sport'))))
    addWidgetPage(app, 'virtualSport', virtualSportWidget)
  },
})
