/*
 * Turns the markets an event offers into the records that the client receives. A key leads to a
 * plan, the plan's tests are run against the outlook to get chances, and the chances become
 * prices, adjusted where one was set by hand. The finished lists are kept per version of the
 * event, so a change shows up only after `touch`. `keyOf` goes the other way, from an id back to
 * its key.
 */
import { MarketTypeTag } from '@/api/enums/sportline'
import type { CoreMarketResponse, CoreMarketRunnerResponse } from '@/sportline/data/wire/marketResponses'
import { hasStarted, type LineEvent, perVersion, rulesOf } from '@backend/line/lineEvent'
import type { ScoreTest } from '@backend/line/play/outlook'
import { nameOfPeriod } from '@backend/line/play/play'
import { type MarketKey, marketIdOf, MarketKind, marketTypeIdOf, readMarketId, runnerIdOf } from './marketIds'
import { LINE_WEIGHTS, type MarketPlan, PLANNERS } from './marketTypes'
import { formatOdds, isWorthABet, priceOf, roundPrice } from './odds'
import { mainOffersOf, offersOf, outlookOf } from './offers'

const always: ScoreTest = () => true

/**
 * Ends as soon as the match has started, even for a featured event.
 */
export const hasZeroMargin = (event: LineEvent) => !!event.isFeatured && !hasStarted(event)

/**
 * Decides the price as well as the two flags on the market, so these cannot disagree. Results of
 * single periods are left out.
 */
function isPromoted(event: LineEvent, { kind, period }: MarketKey): boolean {
  return hasZeroMargin(event) && kind === MarketKind.Result && !period
}

export const planOf = (event: LineEvent, key: MarketKey): MarketPlan => PLANNERS[key.kind](event, key)

/** Nothing for an id that no market of this event can have. */
export function keyOf(event: LineEvent, marketId: number): MarketKey | undefined {
  // The id holds the line rounded down, so kinds with a half line get 0.5 back: -1.5 is stored as
  // -2 and read as -2 + 0.5.
  const { kind, period, wholeLine } = readMarketId(marketId)
  const key = { kind, period, line: kind in LINE_WEIGHTS ? wholeLine + 0.5 : wholeLine }
  // The event's own number is not read from the id. Encoding the key again and comparing is what
  // turns away ids of other events.
  return kind in PLANNERS && marketIdOf(event.id, key) === marketId ? key : undefined
}

/** Of each runner, given that the bet stands. Nothing when it cannot stand any more. */
export function chancesOf(event: LineEvent, key: MarketKey): number[] | undefined {
  const { runners, stands = always } = planOf(event, key)
  const outlook = outlookOf(event, key)
  const whole = outlook.chance(stands)
  // Also keeps the division below from dividing by zero.
  if (!whole) return undefined
  return runners.map(({ wins }) => outlook.chance((home, away) => stands(home, away) && wins(home, away)) / whole)
}

export function fairPriceOf(event: LineEvent, key: MarketKey, chance = 0): number {
  return priceOf(chance, isPromoted(event, key))
}

function createRunners(event: LineEvent, key: MarketKey, plan: MarketPlan): CoreMarketRunnerResponse[] {
  const chances = chancesOf(event, key)
  const isScoreList = key.kind === MarketKind.CorrectScore
  /** How many runners each column has so far. */
  const heights: number[] = []

  // Ids are given before unlikely scores are filtered out, so hiding a score does not shift the
  // ids of the rest. Places are counted afterwards, which leaves no gaps in the layout.
  return plan.runners
    .map((runner, index) => ({
      ...runner,
      id: runnerIdOf(marketIdOf(event.id, key), index),
      chance: chances?.[index] ?? 0,
    }))
    .filter(({ chance }) => !isScoreList || isWorthABet(chance))
    .map(({ id, name, shortName, tag, handicap, column, chance }, place) => {
      // A runner's own column wins over its place; its row is the number of runners already in
      // that column.
      const c = column ?? place % plan.columns
      const r = heights[c] ?? 0
      heights[c] = r + 1
      const fair = fairPriceOf(event, key, chance)
      // Without a price set by hand, the fair price stands in for both numbers and passes through
      // unchanged.
      const set = event.setPrices.get(id) ?? { price: fair, fair }
      // Scales the winnings, not the whole price. Set to 3 when 2 was fair, a price moves to 1 + 2
      // * 1.5 / 1 = 4 once 2.5 is fair.
      const price = set.fair === fair ? set.price : roundPrice(1 + ((set.price - 1) * (fair - 1)) / (set.fair - 1))
      return {
        id,
        name,
        shortName,
        open: (isWorthABet(chance) || key.kind === MarketKind.Outright) && !event.suspendedIds.has(id),
        r,
        c,
        tags: [tag],
        price,
        priceStr: formatOdds(price),
        handicap,
      }
    })
}

export function createMarket(event: LineEvent, key: MarketKey): CoreMarketResponse {
  const id = marketIdOf(event.id, key)
  const plan = planOf(event, key)
  // Compared by id, because equal keys can be separate objects. The first main offer is the
  // primary market; with no main offers there is none.
  const mainIds = mainOffersOf(event).map((offer) => marketIdOf(event.id, offer))
  const periodName = key.period ? `${nameOfPeriod(rulesOf(event).periodName, key.period)}: ` : ''
  return {
    id,
    marketTypeId: marketTypeIdOf(key.kind, key.period),
    name: periodName + plan.name,
    open: !event.suspendedIds.has(id),
    primary: id === mainIds[0],
    isMainMarket: mainIds.includes(id),
    cols: plan.columns,
    selectionTypes: [...new Set(plan.runners.map(({ tag }) => tag))],
    typeTag: plan.typeTag ?? MarketTypeTag.REGULAR,
    handicap: plan.handicap,
    specifiers: plan.specifiers,
    groupName: plan.groupName,
    groupItemName: plan.groupItemName,
    hasZeroMargin: isPromoted(event, key) || undefined,
    earlyPayout: isPromoted(event, key) || undefined,
    runners: createRunners(event, key, plan),
  }
}

/**
 * Callers share the kept records until the next `touch`, so they must copy a market before
 * changing it.
 */
export const allMarketsOf = perVersion((event) => offersOf(event).map((key) => createMarket(event, key)))

export const listMarketsOf = perVersion((event) =>
  event.restriction === 'noListMarkets' ? [] : mainOffersOf(event).map((key) => createMarket(event, key)),
)

/** Only the texts change: `price` stays decimal. */
export function withAmericanOdds(market: CoreMarketResponse): CoreMarketResponse {
  // Copies the market and its runners, since the one passed in may be a kept record that others
  // still read.
  return {
    ...market,
    runners: market.runners.map((runner) => ({ ...runner, priceStr: formatOdds(runner.price, true) })),
  }
}
