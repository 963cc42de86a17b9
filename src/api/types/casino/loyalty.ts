import type { Sparse, TovuImageFields } from '@/api/types/common'

export interface CasinoLoyaltyLevel extends Sparse<{
  name: string
  description: string
  imageUrl: string
  image: TovuImageFields
  /** The colour of the current level's card. */
  background: string
  /** The background of the level's description. */
  settingsBackground: string
  /** From 1. */
  order: number
  requiredPoints: number
  multiplier: number
  freespinCount: number
  bonusPointsCount: number
  bonusAmount: number
  freespinAvailable: boolean
  freespinSpent: boolean
  freespinGameId: string
  freespinProvider: string
}> {
  id: number
}

export type CasinoLoyaltyStatusResult = Sparse<{
  /** The current level; 0 for none. */
  id: number
  name: string
  currentPoints: number
  multiplier: number
  pointsUntilNextLevel: number
  levelSettings: readonly CasinoLoyaltyLevel[]
  hideEgsLoyaltyOnboardingPage: boolean
}>
