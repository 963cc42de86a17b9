import { clamp, range } from 'lodash-es'
import { SlipTypeId } from '@/api/enums/bets'
import type { SlipType } from '@/api/types/bets/slip'
import { decimal, floorToPlaces } from '@/kernel/values/decimals'

/** How the selections of one bet are combined. */
export interface Layout extends SlipType {
  shortName: string
  /** Each combination holds all bankers, and `size` of the `outOf` others. */
  system?: { size: number; outOf: number }
}

/** What one selection multiplies a stake by. */
export interface Factor {
  value: number
  isBanker: boolean
}

const SMALLEST_SYSTEM = 3
const SMALLEST_COMBINATION = 2

export const SINGLE: Layout = { code: 's', typeId: SlipTypeId.SINGLE, shortName: 'Single' }

export function accumulatorOf(count: number): Layout {
  return { code: `e-${count}`, typeId: SlipTypeId.EXPRESS, shortName: 'Accumulator' }
}

export const maxBankersOf = (count: number) => Math.max(count - SMALLEST_SYSTEM, 0)

export function systemsOf(count: number, bankers: number): Layout[] {
  const outOf = count - bankers
  if (outOf < SMALLEST_SYSTEM) return []
  return range(SMALLEST_COMBINATION, outOf).map((size) => ({
    code: `${bankers}_${size}/${count}`,
    typeId: SlipTypeId.SYSTEM,
    shortName: `${size} of ${outOf}${bankers ? ` + ${bankers}B` : ''}`,
    system: { size, outOf },
  }))
}

/** The system nearest to a code, which may date from before the last change of the entries or the bankers. */
export function matchSystem(code: string | null | undefined, systems: readonly Layout[]): Layout | undefined {
  const size = /^\d+_(\d+)\/\d+$/.exec(code ?? '')?.[1]
  return size ? systems[clamp(Number(size) - SMALLEST_COMBINATION, 0, systems.length - 1)] : undefined
}

function combinations<Item>(items: readonly Item[], size: number): Item[][] {
  if (size === 0) return [[]]
  return items.flatMap((item, index) => combinations(items.slice(index + 1), size - 1).map((rest) => [item, ...rest]))
}

/** What a unit of stake returns, cut to two decimals. A system spreads the stake evenly over its combinations. */
export function combineOdds(factors: readonly Factor[], { system }: Layout): number {
  const bankers = factors.filter(({ isBanker }) => isBanker)
  const others = factors.filter(({ isBanker }) => !isBanker)
  const products = combinations(others, system?.size ?? others.length).map((chosen) =>
    [...bankers, ...chosen].reduce((product, { value }) => product.times(value), decimal(1)),
  )
  return floorToPlaces(products.reduce((sum, product) => sum.plus(product)).div(products.length), 2)
}
