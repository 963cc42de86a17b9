/*
 * Defines the casino's levels and works out each one's rewards from its id and threshold, so a
 * changed threshold changes the bonus and points too.
 */
import type { MotifName } from './pictures/motifs'

export interface LoyaltyLevel {
  id: number
  name: string
  requiredPoints: number
  multiplier: number
  motif: MotifName
  palette: number
}

/** What a customer is given on reaching the level. */
export const rewardsOf = ({ id, requiredPoints }: LoyaltyLevel) => ({
  bonus: requiredPoints / 20,
  freeSpins: (id - 1) * 10,
  points: requiredPoints / 10,
})

/**
 * Must stay sorted by requiredPoints, with the first at 0, so that every customer has a level. The
 * ids must rise with it: upgrades are detected by comparing them.
 */
export const LOYALTY_LEVELS: readonly LoyaltyLevel[] = [
  { id: 1, name: 'Spark', requiredPoints: 0, multiplier: 1, motif: 'star', palette: 12 },
  { id: 2, name: 'Ember', requiredPoints: 100, multiplier: 1.1, motif: 'flame', palette: 5 },
  { id: 3, name: 'Lantern', requiredPoints: 500, multiplier: 1.25, motif: 'lantern', palette: 7 },
  { id: 4, name: 'Crescent', requiredPoints: 2000, multiplier: 1.5, motif: 'moon', palette: 4 },
  { id: 5, name: 'Prism', requiredPoints: 8000, multiplier: 2, motif: 'gem', palette: 3 },
  { id: 6, name: 'Aurora', requiredPoints: 25_000, multiplier: 3, motif: 'crown', palette: 0 },
]
