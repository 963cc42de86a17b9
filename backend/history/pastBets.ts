/*
 * Builds a fixed set of settled bets on invented matches and tells the results of those matches.
 * The two halves meet in the event id: `createLeg` adds the match's index to `FIRST_EVENT_ID`, and
 * `pastResultOf` subtracts it again to find the match. Times count back from the world's clock
 * when `createPastBets` runs, so the bets have the same ages in each new world.
 */
import { UiAccountType } from '@/api/enums/payments'
import { BetLine } from '@/api/enums/sportline'
import type { HistoryMatchResult, HistoryScore } from '@/api/types/finance/history'
import { HOUR_MS } from '@/kernel/time/durations'
import type { Bet, BetLeg } from '@backend/bets/book/betBook'
import { bestSettlementOf } from '@backend/bets/book/settlement'
import { accumulatorOf, combineOdds, type Layout, SINGLE, systemsOf } from '@backend/bets/pricing/layouts'
import type { World } from '@backend/core/world'
import { LEAGUES, toUrlName } from '@backend/line/fixtures'
import { itemAt } from '@backend/line/itemAt'

/**
 * The five matches take the ids 900 to 904. Events on the line must stay outside this range, since
 * an id is all that tells a past match from them.
 */
const FIRST_EVENT_ID = 900
/**
 * There are 5 written and 16 generated bets, so the ids run from 400001 to 400021.
 */
const FIRST_BET_ID = 400_001

/** Matches that have long left the line. Every past bet backed the hosts. */
const PAST_MATCHES = [
  { home: 'Harbour City', away: 'Port Marlow', odds: 1.85, score: [3, 1], halfTime: [1, 1] },
  { home: 'Aldwick Rovers', away: 'Dunmere Town', odds: 2.4, score: [0, 2], halfTime: [0, 1] },
  { home: 'Kestrel Athletic', away: 'Oakhurst Town', odds: 1.6, score: [2, 0], halfTime: [2, 0] },
  { home: 'Selby Vale', away: 'Farrow United', odds: 3.1, score: [1, 0], halfTime: [0, 0] },
  { home: 'Wexley Albion', away: 'Birchfield', odds: 2.05, score: [1, 1], halfTime: [1, 0] },
] as const

export const toScore = ([home, away]: readonly (string | number)[]): HistoryScore => ({ home, away })

export function pastResultOf(eventId: number): HistoryMatchResult | undefined {
  // Other event ids may be passed in: 899 gives the index -1, which finds no match and ends in
  // undefined.
  const match = PAST_MATCHES[eventId - FIRST_EVENT_ID]
  if (!match) return undefined
  const { score, halfTime } = match
  // Scores are running totals, so the second half is the difference: 3:1 after 1:1 at the break
  // leaves 2:0. A half-time score must not exceed the final one.
  const secondHalf = [score[0] - halfTime[0], score[1] - halfTime[1]]
  return {
    score: toScore(score),
    phaseScores: [halfTime, secondHalf].map((half) => ({ score: toScore(half) })),
    cornersScore: toScore([4 + score[0], 3 + score[1]]),
    yellowCards: toScore([1, 3]),
    redCards: toScore([0, 0]),
    yellowRedCards: toScore([0, 1]),
  }
}

function createLeg(matchIndex: number, kickoff: number): BetLeg {
  const { home, away, odds, score } = itemAt(PAST_MATCHES, matchIndex)
  const { sport, region, name: league } = LEAGUES.premier
  const eventName = `${home} - ${away}`
  // The leg backs a win of the hosts, so a draw loses as well: the match at index 4 ended 1:1 and
  // counts as lost.
  return {
    event: FIRST_EVENT_ID + matchIndex,
    market: 0,
    runner: 0,
    odds,
    isBanker: false,
    betLine: BetLine.PREMATCH,
    eventNameParts: [home, away],
    eventName,
    marketName: 'Match result',
    runnerName: home,
    sportId: sport.id,
    sportName: sport.name,
    regionName: region,
    leagueName: league,
    eventUrl: {
      sport: toUrlName(sport.family),
      region: toUrlName(region),
      league: toUrlName(league),
      event: toUrlName(eventName),
    },
    kickoff,
    outcome: score[0] > score[1] ? 'won' : 'lost',
  }
}

/**
 * The indexes in `matches` decide the outcome of each leg. The hosts won matches 0, 2 and 3, so
 * the third bet has only winning legs, while the system after it includes match 1, which they
 * lost. The generated singles reach from 190 to 640 hours back, with stakes cycling through 5, 10,
 * 15 and 20.
 */
const PAST_BETS: { hoursAgo: number; stake: number; matches: number[]; layout?: Layout }[] = [
  { hoursAgo: 5, stake: 20, matches: [0] },
  { hoursAgo: 20, stake: 10, matches: [1] },
  { hoursAgo: 30, stake: 5, matches: [0, 2, 3] },
  { hoursAgo: 52, stake: 30, matches: [0, 1, 2], layout: systemsOf(3, 0)[0] },
  { hoursAgo: 100, stake: 10, matches: [2, 4] },
  ...Array.from({ length: 16 }, (_, index) => ({
    hoursAgo: 190 + 30 * index,
    stake: 5 * (1 + (index % 4)),
    matches: [index % PAST_MATCHES.length],
  })),
]

/** All are settled, and their money is part of the opening balance. */
export function createPastBets(world: World): Bet[] {
  return PAST_BETS.map(({ hoursAgo, stake, matches, ...rest }, index) => {
    // Kickoff follows one hour after acceptance and settlement three hours after it. An entry in
    // `PAST_BETS` must thus be at least 3 hours old, or it would be settled in the future; the
    // newest, at 5 hours, was settled 2 hours ago.
    const acceptedAt = world.now() - hoursAgo * HOUR_MS
    const legs = matches.map((match) => createLeg(match, acceptedAt + HOUR_MS))
    // Without a layout of its own, a bet with several legs becomes an accumulator and a bet with
    // one leg a single.
    const layout = rest.layout ?? (legs.length > 1 ? accumulatorOf(legs.length) : SINGLE)
    const odds = combineOdds(
      legs.map((leg) => ({ value: leg.odds, isBanker: false })),
      layout,
    )
    const bet: Bet = {
      id: FIRST_BET_ID + index,
      acceptedAt,
      placement: { timestamp: acceptedAt, index: 0 },
      layout,
      legs,
      stake,
      odds,
      oddsWithoutBoost: odds,
      taxPercent: 0,
      accountType: UiAccountType.MAIN,
    }
    // The settlement is computed from the complete bet, legs' outcomes included, so it can only be
    // added to a copy afterwards.
    return { ...bet, settlement: { ...bestSettlementOf(bet), at: acceptedAt + 3 * HOUR_MS } }
  })
}
