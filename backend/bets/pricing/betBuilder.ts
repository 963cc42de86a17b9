import { uniqBy } from 'lodash-es'
import { SlipStatus } from '@/api/enums/bets'
import type { BetBuilderSelection } from '@/api/types/bets/slip'
import { floorDecimal } from '@/kernel/values/decimals'
import type { CoreMarketResponse } from '@/sportline/data/wire/marketResponses'
import type { LineEvent } from '@backend/line/lineEvent'
import { MarketKind, runnerIndexOf } from '@backend/line/markets/marketIds'
import { allMarketsOf, keyOf, planOf } from '@backend/line/markets/markets'
import { hasBetBuilder, outlookOf } from '@backend/line/markets/offers'
import type { ScoreTest } from '@backend/line/play/outlook'
import type { Selection } from '@backend/line/selections'

type Pick = Omit<Selection, 'event' | 'state'>

/** Markets that the final score alone decides, and that never return the stake. */
const BUILDER_KINDS = new Set([
  MarketKind.Result,
  MarketKind.Total,
  MarketKind.DoubleChance,
  MarketKind.BothToScore,
  MarketKind.Handicap,
  MarketKind.HomeTotal,
  MarketKind.AwayTotal,
])
const SMALLEST_CHANCE = 0.005

function testOf(event: LineEvent, { market, runner }: Pick): ScoreTest | undefined {
  const key = keyOf(event, market.id)
  if (!hasBetBuilder(event) || !key || key.period || !BUILDER_KINDS.has(key.kind)) return undefined
  return planOf(event, key).runners[runnerIndexOf(runner.id)]?.wins
}

function chanceOfAll(event: LineEvent, tests: readonly ScoreTest[]): number {
  const outlook = outlookOf(event, { kind: MarketKind.Result, period: 0, line: 0 })
  return outlook.chance((home, away) => tests.every((wins) => wins(home, away)))
}

/** One price for several runners of an event, or the reason why they have none. */
export function priceBuilder(event: LineEvent, picks: readonly Pick[]): number | SlipStatus {
  const tests = picks.flatMap((pick) => testOf(event, pick) ?? [])
  if (tests.length < picks.length || uniqBy(picks, 'market.id').length < picks.length) return SlipStatus.DUPLICATE_EVENT
  const together = chanceOfAll(event, tests)
  if (together < SMALLEST_CHANCE) return SlipStatus.INVALID_BET_BUILDER

  // The product of the prices, less what the runners have in common.
  const apart = tests.reduce((product, wins) => product * chanceOfAll(event, [wins]), 1)
  const prices = picks.map(({ runner }) => runner.price)
  const price = prices.reduce((product, each) => product * each, apart / together)
  return Math.max(floorDecimal(price), ...prices)
}

function openPicksOf(market: CoreMarketResponse): Pick[] {
  return market.runners.filter(({ open }) => open && market.open).map((runner) => ({ market, runner }))
}

/** The chosen runners themselves, and all that could join them. Nothing where the chosen cannot start a builder. */
export function suitableSelections(event: LineEvent, chosen: readonly Pick[]): BetBuilderSelection[] {
  const fits = (picks: readonly Pick[]) => typeof priceBuilder(event, picks) === 'number'
  if (!fits(chosen)) return []
  const others = allMarketsOf(event).flatMap(openPicksOf)
  return [...chosen, ...others.filter((pick) => fits([...chosen, pick]))].map(({ market, runner }) => ({
    eventId: event.id,
    marketId: market.id,
    selectionId: runner.id,
  }))
}
