import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport } from '@/sportline/data/model/catalog'
import type { Market, MarketType, Runner } from '@/sportline/data/model/market'
import { type RunnerPlaces, createPlaces, placeRunnersToColumns } from './runnerPlaces'

export function useMarketRunners({
  market,
  marketType,
  sport,
}: {
  market: OptionalSource<Market>
  /** Decides the number of places while there is no market. */
  marketType?: OptionalSource<MarketType>
  sport?: OptionalSource<Sport>
}) {
  const runnersPlaces = computed(() =>
    placeRunnersToColumns({
      market: toValue(market),
      marketType: toValue(marketType),
      sportFamily: toValue(sport)?.representation.family,
    }),
  )
  return { runnersPlaces }
}

/** All of a market's runners as rows of equal length. A row number that no runner has makes no row. */
export function fillRunnerGrid({ type, runners }: Pick<Market, 'type' | 'runners'>): RunnerPlaces[] {
  const width = Math.max(type.columns, ...runners.map(({ column }) => column + 1))
  const rows: (Runner | undefined)[][] = []
  for (const runner of runners) (rows[runner.row] ??= createPlaces(width))[runner.column] = runner
  return rows.filter(Boolean)
}
