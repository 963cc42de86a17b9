import { defineQuery, type EmptyInput } from '@/api/documents/defineOperation'
import { tovuImageFields } from '@/api/fragments/common'
import type { PromoJackpotsInput, PromoJackpotsResult, TotalJackpotResult } from '@/api/types/casino/jackpots'

/** The current amounts of the given jackpots. */
export const getPromoJackpots = defineQuery<PromoJackpotsInput, PromoJackpotsResult>({
  name: 'getPromoJackpots',
  path: 'externalGames.getPromoJackpots',
  input: 'PromoJackpotsQueryRequest!',
  select: `
    jackpots { id providerId jackpots { amount { currency value } } }
  `,
})

/** The sum of all jackpots, and the games behind it. */
export const getTotalJackpot = defineQuery<EmptyInput, TotalJackpotResult>({
  name: 'getTotalJackpot',
  path: 'externalGames.getTotalJackpot',
  input: 'EmptyQueryRequest!',
  select: `
    animationThreshold incrementStep minIncrement maxIncrement
    total { currency value }
    games { id name images { preview { ...TovuImageFields } phoneGamePage { ...TovuImageFields } } }
  `,
  fragments: [tovuImageFields],
})
