/*
 * Keeps one shared list of jackpot amounts that grows as banners ask for theirs by id. Entries of
 * an answer that lack a text id are dropped before the merge.
 */
import { unionBy } from 'lodash-es'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getPromoJackpots } from '@/api/operations/casino/jackpots'
import type { PromoJackpot } from '@/api/types/casino/jackpots'
import { isString } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'

/** The latest amounts of every jackpot that a banner has asked for. */
export const useJackpotBannerStore = defineStore('jackpot-banners', () => {
  const jackpots = shallowRef<readonly PromoJackpot[]>([])

  async function getBannerJackpotsState(id: string, providerId?: string | null): Promise<void> {
    const options = { ids: [{ id, providerId }] }
    const answer = await getPromoJackpots(useGraphqlClient(), { options }, { silent: true })
    // The new answer comes first because unionBy keeps the first entry of each id; swapped, a
    // jackpot would stay at its earliest amount.
    jackpots.value = unionBy(keepReadable(answer?.jackpots, { id: isString }), jackpots.value, 'id')
  }

  return { jackpots, getBannerJackpotsState }
})
