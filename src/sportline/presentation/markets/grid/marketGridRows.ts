import { type Market, SelectionTag } from '@/sportline/data/model/market'
import type { RunnerPlaces } from '@/sportline/presentation/market-columns/runnerPlaces'
import { fillRunnerGrid } from '@/sportline/presentation/market-columns/useMarketRunners'

/** One line of buttons. It has as many columns as `runners` has places. */
export interface MarketGridRow {
  market: Market
  runners: RunnerPlaces
}

const OPPOSITE_TAGS = [
  [SelectionTag.HOME, SelectionTag.AWAY],
  [SelectionTag.OVER, SelectionTag.UNDER],
] as const

const builtRows = new WeakMap<Market, readonly MarketGridRow[]>()

/** The same market gives the same rows, so a line is not redrawn when its neighbour moves. */
export function createMarketGridRows(market: Market): readonly MarketGridRow[] {
  const rows = builtRows.get(market) ?? fillRunnerGrid(market).map((runners) => ({ market, runners }))
  builtRows.set(market, rows)
  return rows
}

/** How far apart the prices of a line's two sides are; infinite when it has no two sides. */
export function getRunnersDistance(runners?: RunnerPlaces | null): number {
  const prices = new Map(runners?.flatMap((runner) => runner?.tags.map((tag) => [tag, runner.price] as const) ?? []))
  for (const [one, other] of OPPOSITE_TAGS) {
    const [a, b] = [prices.get(one), prices.get(other)]
    if (a !== undefined && b !== undefined) return Math.abs(a - b)
  }
  return Infinity
}
