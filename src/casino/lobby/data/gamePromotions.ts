/*
 * Asks for the promotions of a game and picks the address of the running one that ends first, or
 * null when there is none.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getPromotionsByEgsGame } from '@/api/operations/promotions/gamePromotions'
import type { EgsGame } from '@/api/types/casino/games'
import { keepReadable } from '@/kernel/guards/readAnswer'
import { ServerDate } from '@/kernel/time/ServerDate'

interface GamePromotion {
  actionUrl?: string | null
  endDateNumber?: number | null
}

/** Of the running promotion that ends first. */
export function getLatestCasinoPromotionUrl(promotions: readonly GamePromotion[]): string | null {
  const now = ServerDate.now()
  // A promotion without an end date gets 0, which lies in the past, so it never counts as running.
  const endOf = ({ endDateNumber }: GamePromotion) => endDateNumber ?? 0
  const running = promotions.filter((promotion) => endOf(promotion) > now)
  // Sorts the filtered copy, so the caller's list keeps its order. An empty address becomes null.
  return running.sort((one, other) => endOf(one) - endOf(other))[0]?.actionUrl || null
}

export async function getPromoDetailsUrlForGame({ id, providerId }: EgsGame): Promise<string | null> {
  const options = { gameId: id, providerId }
  const answer = await getPromotionsByEgsGame(useGraphqlClient(), { options }, { silent: true })
  return getLatestCasinoPromotionUrl(keepReadable(answer?.promotions))
}
