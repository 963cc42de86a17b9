/*
 * Decides what a spin shows and wins. `turnReels` either picks three symbols at random and reads
 * the multiple from them, or takes a multiple fixed beforehand and finds reels to suit it. The
 * random source and the queue of fixed wins belong to the world, so all its games share them.
 */
import type { MotifName } from '@backend/casino/pictures/motifs'
import { defineState, type World } from '@backend/core/world'
import { createRandom } from '@backend/line/random'
import Big from 'big.js'

export const STAKES = [0.1, 0.2, 0.5, 1, 2, 5, 10, 20, 50]
export const REEL_SYMBOLS = ['cherries', 'bell', 'clover', 'gem', 'star', 'seven'] as const satisfies MotifName[]

type ReelSymbol = (typeof REEL_SYMBOLS)[number]

/** With `PAIR_PAYS`, these give back some 95 % of the stakes. */
export const TRIPLE_PAYS: Record<ReelSymbol, number> = {
  cherries: 5,
  bell: 8,
  clover: 10,
  gem: 15,
  star: 25,
  seven: 52,
}
/**
 * Of the 216 ways three reels can fall, 90 hold exactly one pair and pay 1, and the six triples
 * pay 115 together: 205 / 216 is about 0.95.
 */
export const PAIR_PAYS = 1

export const useReels = defineState(() => ({
  random: createRandom(26),
  /** What the next spins win, as multiples of their stakes. */
  fixedWins: [] as number[],
}))

function multipleOf([first, ...rest]: readonly ReelSymbol[]): number {
  const kinds = new Set([first, ...rest]).size
  if (first && kinds === 1) return TRIPLE_PAYS[first]
  return kinds === 2 ? PAIR_PAYS : 0
}

function reelsFor(multiple: number): ReelSymbol[] {
  if (multiple <= PAIR_PAYS) return ['cherries', multiple ? 'cherries' : 'gem', 'bell']
  // Takes the first symbol that pays enough, which is the closest one only while `TRIPLE_PAYS`
  // rises in the order of `REEL_SYMBOLS`. A multiple of 12 shows three gems, 100 falls back to
  // sevens.
  const symbol = REEL_SYMBOLS.find((candidate) => TRIPLE_PAYS[candidate] >= multiple) ?? 'seven'
  return [symbol, symbol, symbol]
}

export function turnReels(world: World, stake: number) {
  const { random, fixedWins } = useReels(world)
  const fixed = fixedWins.shift()
  const reels = fixed === undefined ? Array.from({ length: 3 }, () => random.pick(REEL_SYMBOLS)) : reelsFor(fixed)
  // The fixed multiple wins over what the reels would pay, so 12 pays 12 and not the 15 of the
  // gems. `??` keeps a fixed 0 as a loss.
  const multiple = fixed ?? multipleOf(reels)
  // Decimal arithmetic avoids float remainders: 0.1 times 3 is 0.3 here.
  return { reels, multiple, win: Big(stake).times(multiple).round(2).toNumber() }
}
