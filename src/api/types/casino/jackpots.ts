import type { Sparse } from '@/api/types/common'
import type { EgsImages, EgsMoney } from './games'

/** The pots of one provider's jackpot, the largest first. */
export interface PromoJackpot {
  id: string
  providerId?: string | null
  jackpots?: readonly { amount: EgsMoney }[] | null
}

export interface PromoJackpotsInput {
  ids: readonly Pick<PromoJackpot, 'id' | 'providerId'>[]
}

export interface PromoJackpotsResult {
  jackpots: readonly PromoJackpot[]
}

export type TotalJackpotResult = Sparse<{
  total: EgsMoney
  games: readonly { id: string; name: string; images?: Pick<EgsImages, 'preview' | 'phoneGamePage'> | null }[]
  /** Seconds between two increments. */
  incrementStep: number
  minIncrement: number
  maxIncrement: number
  /** The growth after which coins burst. */
  animationThreshold: number
}>
