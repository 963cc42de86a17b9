/*
 * Answers the casino's two jackpot queries from the world's catalogue. Pot sizes start as seeds
 * that jackpotValue turns into current values and moneyOf into money, so no amount is stored here.
 * The promo jackpot comes back only when its id is among those asked for; otherwise the list is
 * empty.
 */
import { sumBy } from 'lodash-es'
import type { PromoJackpot } from '@/api/types/casino/jackpots'
import type { Handlers } from '@backend/core/operationHandlers'
import type { World } from '@backend/core/world'
import { CATEGORIES } from './catalogue/categories'
import { gamesOfCategory } from './catalogue/gameLists'
import { PROVIDERS } from './catalogue/providers'
import { gameRecord, jackpotValue, moneyOf } from './catalogue/records'

const PROMO_JACKPOT_ID = 'lantern-drops'
const POTS = [184_250, 21_730, 1465]

/** The three pots that the jackpot banner shows. */
export function promoJackpot(world: World): PromoJackpot {
  const jackpots = POTS.map((seed) => ({ amount: moneyOf(world, jackpotValue(world, seed)) }))
  return { id: PROMO_JACKPOT_ID, providerId: PROVIDERS.lantern.id, jackpots }
}

export const jackpotOperations = {
  getPromoJackpots: ({ ids }, call) => ({
    jackpots: ids.some(({ id }) => id === PROMO_JACKPOT_ID) ? [promoJackpot(call)] : [],
  }),

  getTotalJackpot(_, call) {
    // The total sums the whole category, while the answer lists just its first three games, so it
    // can exceed what those three add up to.
    const games = gamesOfCategory(call, CATEGORIES.jackpots)
    return {
      total: moneyOf(
        call,
        sumBy(games, ({ jackpotSeed = 0 }) => jackpotValue(call, jackpotSeed)),
      ),
      games: games.slice(0, 3).map((game) => gameRecord(call, game)),
      incrementStep: 2,
      minIncrement: 1,
      maxIncrement: 9,
      animationThreshold: 50,
    }
  },
} satisfies Handlers
