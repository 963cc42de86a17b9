/*
 * Turns a bet from the book into the transaction that the history shows. `toBetTransaction` fills
 * the common fields and `describeMoney` adds stake, payout and odds. If `singleLegOf` finds a leg,
 * `describeSingle` puts its event on the transaction itself; otherwise `describeSelection` makes
 * one item per leg. Both paths rest on `describeEvent`, which reads the event as it stands at the
 * time of the call, so an open bet can be told differently from one call to the next.
 */
import { OutcomeState } from '@/api/enums/bets'
import { StatusColor, TransactionGroup } from '@/api/enums/history'
import type { HistoryBetItem, HistoryMatchResult } from '@/api/types/finance/history'
import { decimal, floorToPlaces, sumAmounts } from '@/kernel/values/decimals'
import type { Customer } from '@backend/accounts/customers'
import { useSportBonuses } from '@backend/bets/bonuses'
import { type Bet, type BetLeg, hasBuilder } from '@backend/bets/book/betBook'
import { betTypeOf, eventUrlOf, historyStatusOf, prefersAmericanOdds, singleLegOf } from '@backend/bets/book/betRecords'
import { cashOutAmountOf } from '@backend/bets/book/cashOut'
import { bestSettlementOf } from '@backend/bets/book/settlement'
import { factorOf } from '@backend/bets/pricing/quote'
import type { World } from '@backend/core/world'
import { competitorsOf } from '@backend/line/answers/eventRecords'
import { isEnded, isLive, type LineEvent, rulesOf } from '@backend/line/lineEvent'
import { formatOdds } from '@backend/line/markets/odds'
import { findEvent } from '@backend/line/selections'
import { pastResultOf, toScore } from './pastBets'
import texts from './texts'
import { createTransaction, type Transaction, type TransactionFields } from './transactions'

const STATUS_NAMES = { open: 'Open', won: 'Won', lost: 'Lost', void: 'Returned', 'cashed-out': 'Cashed out' }

/** A system can pay and still return less than its stake, which nobody would call won. */
function statusNameOf({ settlement, stake, freeBet }: Bet): string {
  // The comparison is strict: with a stake of 30, a payout of 18 reads "Partly won" and a payout
  // of 30 reads "Won". A free bet skips this check, so a win on it reads "Won" whatever the
  // payout.
  const isPartlyWon = settlement?.result === 'won' && !freeBet && settlement.payout < stake
  return isPartlyWon ? 'Partly won' : STATUS_NAMES[settlement?.result ?? 'open']
}

/**
 * The first three keys are leg outcomes; the last two serve legs without an outcome. `void` and
 * `coming` set no colour, so the field is missing from their items.
 */
const LEG_STATES = {
  won: { outcomeState: OutcomeState.WIN, outcomeStateText: 'Won', outcomeStateColor: StatusColor.POSITIVE },
  lost: { outcomeState: OutcomeState.LOSE, outcomeStateText: 'Lost', outcomeStateColor: StatusColor.NEGATIVE },
  void: { outcomeState: OutcomeState.RETURN, outcomeStateText: 'Returned' },
  live: { outcomeState: OutcomeState.IN_PLAY, outcomeStateText: 'In play', outcomeStateColor: StatusColor.PENDING },
  coming: { outcomeState: OutcomeState.PRE_GAME, outcomeStateText: 'Not started' },
}

function resultOf(event: LineEvent): HistoryMatchResult | undefined {
  // An event that has not ended has no final result yet, and an outright is not told as a match
  // score, so neither gets one.
  if (!isEnded(event) || event.isOutright) return undefined
  const { periods, shootOut } = event.play
  return {
    score: toScore(rulesOf(event).score(event.play)),
    phaseScores: periods.map((period) => ({ score: toScore(period) })),
    penaltyScore: shootOut && toScore(shootOut.score),
  }
}

/** What a single and a selection of a combination both tell of their event. */
function describeEvent(world: World, leg: BetLeg) {
  // The event may no longer be on the line. The leg then has no URL or live status, and
  // `pastResultOf` is asked for the result instead.
  const event = findEvent(world, leg.event)
  const isUnderWay = !!event && isLive(event)
  // The leg's own outcome comes before the state of the event, so a leg settled during play reads
  // "Won" or "Lost" rather than "In play".
  return {
    ...LEG_STATES[leg.outcome ?? (isUnderWay ? 'live' : 'coming')],
    betLine: leg.betLine,
    kickoff: leg.kickoff,
    eventUrl: event && eventUrlOf(leg),
    liveStatus: isUnderWay ? rulesOf(event).describe(event.play) : undefined,
    matchResult: event ? resultOf(event) : pastResultOf(leg.event),
  }
}

const leagueOf = (leg: BetLeg) => [leg.sportName, leg.regionName, leg.leagueName].join(' - ')

function describeSelection(world: World, leg: BetLeg, isAmerican: boolean): HistoryBetItem {
  // When the factor is exactly 1, `price` keeps the 1 but `priceStr` shows the leg's own odds.
  // Odds of 1 leave no profit to express, so they have no American form.
  return {
    ...describeEvent(world, leg),
    banker: leg.isBanker,
    betBuilder: !!leg.builderOdds,
    eventId: leg.event,
    event: leg.eventName,
    eventParts: leg.eventNameParts,
    league: leagueOf(leg),
    market: leg.marketName,
    outcome: leg.runnerName,
    price: factorOf(leg),
    priceStr: formatOdds(factorOf(leg) === 1 ? leg.odds : factorOf(leg), isAmerican),
  }
}

function describeSingle(world: World, leg: BetLeg): TransactionFields {
  const told = describeEvent(world, leg)
  const event = findEvent(world, leg.event)
  // The parts stay strings: "2:1" becomes a home score of "2" and an away score of "1".
  const placeBetMatchScore = leg.scoreAtPlacing ? toScore(leg.scoreAtPlacing.split(':')) : undefined
  // `matchResult` must follow the spread, or the plain result in `told` would overwrite the one
  // with the score at placing. Where there is no result yet, spreading undefined adds nothing, so
  // the object holds that score alone.
  return {
    ...told,
    matchResult: { ...told.matchResult, placeBetMatchScore },
    betEventId: String(leg.event),
    betEventParts: leg.eventNameParts,
    betLeague: leagueOf(leg),
    betMarket: leg.marketName,
    betOutcome: leg.runnerName,
    competitorsWithLogo: event && competitorsOf(world, event),
  }
}

function describeMoney(bet: Bet, isAmerican: boolean): TransactionFields {
  const { boost, settlement, stake } = bet
  // Computed for settled bets too, so `potentialWin` and `maxWin` come from the best settlement
  // and not from the actual payout.
  const best = bestSettlementOf(bet)
  // The odds that the sale amounted to, rounded down: a stake of 30 sold for 20 gives 0.66. It is
  // false for a bet that was not cashed out.
  const soldAt = settlement?.result === 'cashed-out' && floorToPlaces(decimal(settlement.payout).div(stake), 2)
  // A boost comes in two forms that must give the same percentage: a win boost of 0.1 is a share,
  // and an odds boost of 1.1 is a multiplier, so 1 is taken off first. Both read 10. `maxWin` puts
  // the tax back and takes the win boost out: a payout of 100 with a tax of 5 and a boost of 10
  // gives 95.
  return {
    debit: stake,
    credit: settlement?.payout ?? 0,
    betClientPrice: bet.odds,
    betClientPriceStr: formatOdds(bet.odds, isAmerican),
    betClientPriceWithoutAccumulatorBoost: bet.oddsWithoutBoost,
    betClientPriceStrWithoutAccumulatorBoost: formatOdds(bet.oddsWithoutBoost, isAmerican),
    // Odds below 1 have no American form.
    betClientPriceAtCashoutStr: soldAt ? formatOdds(soldAt, isAmerican && soldAt > 1) : undefined,
    accumulatorBoostUIPct: boost && Math.round((boost.isWinBoost ? boost.value : boost.value - 1) * 100),
    accumulatorBoostValue: (settlement ?? best).winBoost,
    potentialWin: best.payout,
    maxWin: sumAmounts([best.payout, best.tax, -best.winBoost]),
    // The bookmaker takes no tax from a bet that it buys back.
    taxPercent: soldAt ? 0 : bet.taxPercent,
    taxAmount: settlement?.tax,
  }
}

export function toBetTransaction(world: World, customer: Customer, bet: Bet): Transaction {
  const isAmerican = prefersAmericanOdds(customer)
  const single = singleLegOf(bet)
  const { wager } = useSportBonuses(customer)
  // Expiry and terms are known only while the customer's present wager is the one that this bet
  // names. Afterwards the transaction still tells `bonusId`, but without these details.
  const bonus = bet.bonusId && wager?.bonusId === bet.bonusId ? wager : undefined

  // A cash-out amount of 0 is sent as null. The money and event fields are spread last, so a field
  // they share with the list above would take their value.
  return createTransaction(world, {
    objectId: bet.id,
    objectType: TransactionGroup.BET,
    date: bet.acceptedAt,
    accountType: bet.accountType,
    status: historyStatusOf(bet),
    statusName: statusNameOf(bet),
    txTypeKind: texts.TOVU_TX_KIND_SPORT_BETS,
    txTypeName: bet.layout.shortName,
    betType: betTypeOf(bet),
    countItems: bet.legs.length,
    containsBetBuilder: hasBuilder(bet),
    cashoutAmount: cashOutAmountOf(world, bet) || null,
    freebetId: bet.freeBet?.freeBetId,
    bonusId: bet.bonusId,
    bonusExpiredAt: bonus?.expiredAt,
    campaignTerms: bonus?.campaignTerms,
    ...describeMoney(bet, isAmerican),
    ...(single
      ? describeSingle(world, single)
      : {
          betEventParts: [],
          combiStatusText: bet.layout.system ? `${bet.layout.shortName} system` : bet.layout.shortName,
          betSystemM: bet.layout.system?.outOf,
          betItems: bet.legs.map((leg) => describeSelection(world, leg, isAmerican)),
        }),
  })
}
