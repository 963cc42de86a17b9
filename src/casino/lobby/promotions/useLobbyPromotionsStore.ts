/*
 * Connects a lobby card's link with a promotion through the last segment of the link.
 * updateLobbyPromotions has to run first, since it brings in the promotions' code and list; until
 * then lookups find nothing. Ids and banner images stay available after the list changes, while
 * the promotion itself and its analytics payload are read from the current list alone.
 */
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { CategoryType } from '@/api/enums/promotions'
import type { TovuImageFields } from '@/api/types/common'
import { isLobbyPromotionsItem, type LobbyItem } from '@/casino/lobby/data/lobbyItems'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { importComponent } from '@/routing/lazy/importComponent'

type Url = string | null | undefined

/**
 * "#/promotions/casino/spring" gives "spring"; a missing link or a trailing slash gives an empty
 * slug, which getPromotion treats as no match.
 */
const getSlug = (url: Url) => url?.split('/').at(-1) ?? ''

/** The promotions' code loads with the first lobby that shows some. */
async function loadPromotions() {
  const [{ usePromotionsStore }, { getPromotionRewardAnalyticsPayload }] = await importComponent(() =>
    Promise.all([import('@/promotions/store/usePromotionsStore'), import('@/promotions/store/promotionStatus')]),
  )
  return { store: usePromotionsStore(), getPromotionRewardAnalyticsPayload }
}

/** Tells which promotion a card's link leads to. It remembers, for the list may be replaced by another category's. */
export const useLobbyPromotionsStore = defineStore('lobby-promotions-update', () => {
  const promotions = shallowRef<Awaited<ReturnType<typeof loadPromotions>>>()

  /** Never rejects: without the list the cards show their own pictures. */
  async function updateLobbyPromotions(items: readonly LobbyItem[]): Promise<void> {
    if (!items.some(isLobbyPromotionsItem)) return
    try {
      // The code is imported once. A failed import leaves the value unset, so the next lobby tries
      // again.
      promotions.value ??= await loadPromotions()
      await promotions.value.store.fetchPromotions({ categoryType: CategoryType.ALL })
    } catch (error) {
      reportQuietly(error)
    }
  }

  function getPromotion(url: Url) {
    const slug = getSlug(url)
    return slug ? promotions.value?.store.promotions.get(slug) : undefined
  }

  // Each reader gets a map of its own that lives as long as the store. The list is read on every
  // call, so a computed caller keeps tracking it, and a missing value never erases a remembered
  // one.
  function remembering<Value>(read: (url: Url) => Value | null | undefined) {
    const memory = new Map<string, Value>()
    return (url: Url) => {
      const value = read(url)
      if (value) memory.set(getSlug(url), value)
      return memory.get(getSlug(url))
    }
  }

  return {
    arePromotionsLoaded: computed(() => !!promotions.value?.store.promotionsLoaded),
    updateLobbyPromotions,
    getPromotion,
    getPromotionId: remembering<string>((url) => getPromotion(url)?.id),
    getPromotionShortBannerImage: remembering<TovuImageFields>((url) => getPromotion(url)?.shortBannerImage),
    // Not remembered, so once the promotion has left the list reportPromotionClick falls back to
    // the card's headline.
    getRewardAnalyticsPayload(url: Url) {
      const promotion = getPromotion(url)
      return promotion && promotions.value?.getPromotionRewardAnalyticsPayload(promotion)
    },
  }
})
