/*
 * Turns stored bets into the records that the client shows, for the list of open bets and for a
 * single history entry. Both readers take the customer from the call, pick bets out of the book
 * and map them with the customer's odds format. Nothing is changed here. A single puts its leg's
 * details on the record itself, while other layouts leave those fields out or empty.
 */
import { BetType, SlipTypeId } from '@/api/enums/bets'
import { CustomerConfig } from '@/api/enums/customer'
import { AccountHistoryStatus } from '@/api/enums/history'
import { BetLine } from '@/api/enums/sportline'
import type { HistoryEventUrl, HistoryItemInput, MinimalBetHistoryItem } from '@/api/types/finance/historyLog'
import type { PendingBet, PendingBetsInput, PendingBetsResult } from '@/api/types/bets/pendingBets'
import { type Customer, requireCustomer } from '@backend/accounts/customers'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { formatOdds } from '@backend/line/markets/odds'
import { type Bet, type BetLeg, findBet, hasBuilder, openBetsOf } from './betBook'
import { cashOutAmountOf } from './cashOut'

export const prefersAmericanOdds = ({ config }: Customer) => !!config[CustomerConfig.IS_ODDS_TYPE_AMERICAN]

export const betTypeOf = ({ layout }: Bet): BetType => BetType[layout.typeId]

/**
 * Undefined for anything but a single, which is how both record builders tell the two shapes
 * apart.
 */
export const singleLegOf = ({ layout, legs }: Bet) => (layout.typeId === SlipTypeId.SINGLE ? legs[0] : undefined)

export const eventUrlOf = (leg: BetLeg): HistoryEventUrl => ({ ...leg.eventUrl, eventId: String(leg.event) })

/**
 * Won, lost and void bets share one status; just a cash-out has its own.
 */
export function historyStatusOf({ settlement }: Bet): AccountHistoryStatus {
  if (!settlement) return AccountHistoryStatus.BET_WAITING
  const isCashedOut = settlement.result === 'cashed-out'
  return isCashedOut ? AccountHistoryStatus.BET_CALCULATED_CASHOUT : AccountHistoryStatus.BET_CALCULATED
}

function pendingRecord(world: World, bet: Bet, isAmerican: boolean): PendingBet {
  const single = singleLegOf(bet)
  // Worked out anew at each request, so the figure follows the present prices. An amount of 0
  // turns the offer off and is sent as null.
  const cashoutAmount = cashOutAmountOf(world, bet)
  // Without a single leg, the optional reads give undefined, the name parts an empty list, and
  // oddsType falls back to the bet type.
  return {
    betId: bet.id,
    betLine: single?.betLine,
    combiStatus: bet.layout.system && bet.layout.shortName,
    eventId: single?.event,
    eventNameParts: single?.eventNameParts ?? [],
    isEnabledForCashout: cashoutAmount > 0,
    cashoutAmount: cashoutAmount || null,
    itemsQuantity: bet.legs.length,
    odds: bet.odds,
    oddsStr: formatOdds(bet.odds, isAmerican),
    oddsType: single?.marketName ?? betTypeOf(bet),
    outcomeSr: bet.legs.map(({ runnerName }) => runnerName).join(', '),
    stake: bet.stake,
    acceptDate: bet.acceptedAt,
    freeBetId: bet.freeBet?.freeBetId,
    isLive: bet.legs.some(({ betLine }) => betLine === BetLine.LIVE),
    accountType: bet.accountType,
    containsBetBuilder: hasBuilder(bet),
  }
}

export function getPendingBets({ count, from }: PendingBetsInput, call: Call): PendingBetsResult {
  const customer = requireCustomer(call)
  const open = openBetsOf(customer)
  // The page is cut before the records are built, so cash-out amounts are worked out just for the
  // bets shown. With 13 open bets, from 10 and count 10 give 3 records, and totalCount stays 13.
  const bets = open.slice(from, from + count).map((bet) => pendingRecord(call, bet, prefersAmericanOdds(customer)))
  return { totalCount: open.length, bets }
}

function minimalRecord(bet: Bet, isAmerican: boolean): MinimalBetHistoryItem {
  const single = singleLegOf(bet)
  // Each leg of a bet builder is marked as one, since the 1 carried by its later legs is truthy
  // too.
  const betItems = bet.legs.map((leg) => ({
    betLine: leg.betLine,
    event: leg.eventName,
    eventParts: leg.eventNameParts,
    betBuilder: !!leg.builderOdds,
    eventUrl: eventUrlOf(leg),
    league: leg.leagueName,
    market: leg.marketName,
    outcome: leg.runnerName,
    priceStr: formatOdds(leg.odds, isAmerican),
  }))
  // A single sends an empty betItems and has its leg spread into the record; for other bets the
  // spread of undefined adds nothing.
  return {
    accountType: bet.accountType,
    date: bet.acceptedAt,
    objectId: bet.id,
    status: historyStatusOf(bet),
    betClientPriceStr: formatOdds(bet.odds, isAmerican),
    combiStatusText: bet.layout.system && bet.layout.shortName,
    betType: betTypeOf(bet),
    countItems: bet.legs.length,
    debit: bet.stake,
    betItems: single ? [] : betItems,
    ...(single && {
      betEventId: String(single.event),
      betLine: single.betLine,
      betEventParts: single.eventNameParts,
      betEvent: single.eventName,
      betLeague: single.leagueName,
      betMarket: single.marketName,
      betOutcome: single.runnerName,
      eventUrl: eventUrlOf(single),
    }),
  }
}

export function getMinimalCustomerHistoryItemForLog({ id }: HistoryItemInput, call: Call) {
  const customer = requireCustomer(call)
  // The search covers the archive as well, so bets settled before the start can be opened. An
  // unknown id gives a null item, not an error.
  const bet = findBet(customer, id)
  if (!bet) return { item: null }
  return { item: { __typename: 'ExtendedAccountBetHistoryItem', ...minimalRecord(bet, prefersAmericanOdds(customer)) } }
}
