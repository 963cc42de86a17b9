import { defaultSportsMarketColumns } from '@/sportline/data/model/defaultMarketColumns'
import type { Market, MarketType, Runner } from '@/sportline/data/model/market'

/** One place a column, from left to right. */
export type RunnerPlaces = readonly (Runner | undefined)[]

export interface MarketColumnsOptions {
  /** The sport's usual number of columns wins over the market type's. */
  preferSportCount: boolean
}

export const defaultMarketColumnsOptions: MarketColumnsOptions = { preferSportCount: false }

const DEFAULT_COLUMNS_COUNT = 3

/** By the market type's columns and then the shown columns: the place of each runner column. */
export const runnerPlaceMap: Partial<Record<number, Partial<Record<number, readonly number[]>>>> = {
  2: { 2: [0, 1], 3: [0, 2] },
  3: { 2: [0, 1], 3: [0, 1, 2] },
}

interface ColumnsSubject {
  marketType?: Pick<MarketType, 'columns'> | null
  sportFamily?: string | null
}

export function getMarketTypeColumnsCount(
  { marketType, sportFamily, runnersCount }: ColumnsSubject & { runnersCount?: number },
  { preferSportCount } = defaultMarketColumnsOptions,
): number {
  const sportCount = sportFamily ? defaultSportsMarketColumns[sportFamily]?.size : undefined
  if (preferSportCount && sportCount) return sportCount
  return marketType?.columns || runnersCount || sportCount || DEFAULT_COLUMNS_COUNT
}

export function createPlaces(length: number): (Runner | undefined)[] {
  return Array.from({ length }, () => undefined)
}

/** The first runner of a column keeps it, and one whose column has no place is left out. */
export function placeRunnersToColumns(
  { market, marketType, sportFamily }: ColumnsSubject & { market?: Market | null },
  options = defaultMarketColumnsOptions,
): RunnerPlaces {
  const type = market?.type ?? marketType
  const runnersCount = market ? market.runners.length : DEFAULT_COLUMNS_COUNT
  const places = createPlaces(getMarketTypeColumnsCount({ marketType: type, sportFamily, runnersCount }, options))
  const layout = runnerPlaceMap[type?.columns || places.length]?.[places.length]

  for (const runner of market?.runners ?? []) {
    const place = layout ? layout[runner.column] : runner.column
    if (place !== undefined && place in places) places[place] ??= runner
  }
  return places
}
