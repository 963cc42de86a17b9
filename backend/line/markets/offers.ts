/*
 * Decides which bets an event offers at the moment, and supplies the chances behind each one.
 * offersOf picks the periods that can still be bet on, offersOfPeriod lists the kinds for each of
 * them, and withLines sets lines around the expected score. outlookOf goes the other way and turns
 * a market key into an Outlook. Both sides draw on the same outlooks per period, so the lines and
 * their chances rest on the same state of play.
 */
import { memoize, minBy, range, sumBy } from 'lodash-es'
import { hasStarted, isEnded, type LineEvent, perVersion, rulesOf } from '@backend/line/lineEvent'
import { listedOutlook, type Outlook, settledOutlook } from '@backend/line/play/outlook'
import { shootOutOutlook } from '@backend/line/play/timedRules'
import { type MarketKey, MarketKind } from './marketIds'
import { LINE_WEIGHTS } from './marketTypes'

const LINES_EACH_WAY = 4
const UNLISTED_MARKET_COUNT = 12
const LIST_KINDS = [MarketKind.Result, MarketKind.ShootOut, MarketKind.Outright, MarketKind.Total, MarketKind.Handicap]

/**
 * Period 0 is the whole match. memoize keeps one outlook per period number, so the markets of a
 * period share it.
 */
const outlooksOf = perVersion((event) => memoize((period: number) => rulesOf(event).outlook(event.play, period)))

/** 1:0 when the hosts score the goal of that number, 0:1 when the guests do, 0:0 when it never falls. */
function goalOutlook(event: LineEvent, number: number): Outlook {
  const scorer = event.play.incidents.filter(({ type }) => type === 'goal').at(number - 1)
  if (scorer) return settledOutlook(scorer.side ? [0, 1] : [1, 0])
  const match = outlooksOf(event)(0)
  const falls = match.chance((home, away) => home + away >= number)
  // While goals can still come, mean less lowest is what is yet expected, without the goals
  // already scored. With 1.5 more expected from the hosts and 1 from the guests, homeShare is 0.6;
  // if the goal falls with chance 0.8, the outcomes get 0.48, 0.32 and 0.2.
  const [home = 0, total = 0] = [match.spread([1, 0]), match.spread([1, 1])].map(({ mean, lowest }) => mean - lowest)
  // Once nothing more is expected, total is 0, and the guard avoids 0 / 0.
  const homeShare = total ? home / total : 0
  return listedOutlook([
    { score: [1, 0], chance: falls * homeShare },
    { score: [0, 1], chance: falls * (1 - homeShare) },
    { score: [0, 0], chance: 1 - falls },
  ])
}

function outrightOutlook({ teams, winner }: LineEvent): Outlook {
  // The winner is an index into teams, so 0 is a real winner and only undefined means undecided.
  // The index takes the place of the home score.
  if (winner !== undefined) return settledOutlook([winner, 0])
  const weights = teams.map(({ strength }) => Math.exp(6 * strength))
  return listedOutlook(weights.map((weight, index) => ({ score: [index, 0], chance: weight / sumBy(weights) })))
}

/** What a market is priced and settled by. */
export function outlookOf(event: LineEvent, { kind, period, line }: MarketKey): Outlook {
  if (kind === MarketKind.Outright) return outrightOutlook(event)
  if (kind === MarketKind.ShootOut) return shootOutOutlook(event.play)
  if (kind === MarketKind.NextGoal || kind === MarketKind.NumberedGoal) return goalOutlook(event, line)
  return outlooksOf(event)(period)
}

function spreadOf(event: LineEvent, kind: MarketKind, period: number) {
  return outlooksOf(event)(period).spread(LINE_WEIGHTS[kind] ?? [1, 1])
}

/** The lines around what is expected, as far as either side of them is still a real bet. */
function withLines(event: LineEvent, kind: MarketKind, period: number, eachWay = LINES_EACH_WAY): MarketKey[] {
  const { mean, deviation, lowest, highest } = spreadOf(event, kind, period)
  // A wider spread gets coarser lines: a deviation of 1.6 gives steps of 1, one of 18 steps of 3.
  // A settled or empty outlook has no deviation, so the step is 0, the candidates become NaN and
  // the filter drops them all.
  const step = Math.ceil(deviation / 6)
  // The added half keeps a whole score from landing on a line. With mean 2.7, deviation 1.6 and
  // lowest 0, the candidates run from -1.5 to 6.5, and 0.5 to 5.5 remain.
  return range(-eachWay, eachWay + 1)
    .map((offset) => (Math.floor(mean / step) + offset) * step + 0.5)
    .filter((line) => line > lowest && line < highest && Math.abs(line - mean) < 2 * deviation + 0.5)
    .map((line) => ({ kind, period, line }))
}

function offersOfPeriod(event: LineEvent, period: number): MarketKey[] {
  const { hasGoalMarkets } = event.league.region.sport
  const { hasDraw, units, score } = rulesOf(event)
  // True for the whole match when it is scored in sets but its periods in points or games.
  const countsSets = !period && units[0] !== units[1]
  const current = period ? (event.play.periods[period - 1] ?? [0, 0]) : score(event.play)
  const single = (kind: MarketKind, isOffered = true, line = 0) => (isOffered ? [{ kind, period, line }] : [])
  const lines = (kind: MarketKind, isOffered = true) => (isOffered ? withLines(event, kind, period) : [])
  const hasGoals = !!hasGoalMarkets

  // The order matters beyond the page: offersOf may cut the list after its first entries.
  return [
    ...single(MarketKind.Result),
    ...lines(MarketKind.Total),
    ...single(MarketKind.NextGoal, hasGoals && !period && hasStarted(event), sumBy(current) + 1),
    ...single(MarketKind.DoubleChance, hasDraw),
    ...single(MarketKind.BothToScore, hasGoals && current.includes(0)),
    ...single(MarketKind.DrawNoBet, hasDraw),
    ...lines(MarketKind.Handicap),
    ...lines(MarketKind.HomeTotal, !period && !countsSets),
    ...lines(MarketKind.AwayTotal, !period && !countsSets),
    ...single(MarketKind.OddEven, !countsSets),
    ...single(MarketKind.CorrectScore, countsSets || (hasGoals && !period && Math.max(...current) < 4)),
  ]
}

function betBuilderOffers(event: LineEvent): MarketKey[] {
  return [
    ...withLines(event, MarketKind.ResultAndTotal, 0, 1),
    { kind: MarketKind.ResultAndBothToScore, period: 0, line: 0 },
    ...range(1, 4).map((line) => ({ kind: MarketKind.NumberedGoal, period: 0, line })),
  ]
}

export const hasBetBuilder = (event: LineEvent) =>
  !!event.isFeatured && !hasStarted(event) && !!event.league.region.sport.hasGoalMarkets

/** The markets that an event has now, in the order of its page. */
export const offersOf = perVersion((event): MarketKey[] => {
  const { play, restriction } = event
  if (isEnded(event) || restriction === 'noMarkets') return []
  if (event.isOutright) return [{ kind: MarketKind.Outright, period: 0, line: 0 }]
  if (play.shootOut) return [{ kind: MarketKind.ShootOut, period: 0, line: 0 }]

  // During a break the coming period already counts as the current one. With two halves, the first
  // half gives periods 0, 1 and 2, and half-time gives 0 and 2.
  const current = Math.max(play.periods.length + (play.pause ? 1 : 0), 1)
  const periods = [0, current, current + 1].filter((period) => period <= rulesOf(event).periodCount)
  const offers = periods.flatMap((period) => offersOfPeriod(event, period))
  if (restriction === 'noResult') return offers.filter(({ kind }) => kind !== MarketKind.Result)
  if (restriction === 'noListMarkets') return offers.slice(0, UNLISTED_MARKET_COUNT)
  return hasBetBuilder(event) ? [...offers, ...betBuilderOffers(event)] : offers
})

/** What a list row carries: the result, and the most even total and handicap. */
export const mainOffersOf = perVersion((event): MarketKey[] =>
  LIST_KINDS.flatMap((kind) => {
    const offers = offersOf(event).filter((offer) => offer.kind === kind && !offer.period)
    if (offers.length < 2) return offers
    const { mean } = spreadOf(event, kind, 0)
    // On a tie minBy keeps the first, which is the lower line.
    return minBy(offers, ({ line }) => Math.abs(line - mean)) ?? []
  }),
)
