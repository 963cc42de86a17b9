/*
 * Loads the HTML of terms and keeps it in a reactive cache, from which the contents of both
 * windows are computed, so a text appears as soon as its load ends. Requests with the same key
 * share one load. Opening a window raises the loading flag if its text is not there yet, while a
 * prefetch runs silently and leaves the flag alone. A failed load is logged and caches nothing, so
 * the next request tries again.
 */
import { computed, ref, shallowReactive, shallowRef } from 'vue'
import { useAdventStore } from '@/gamification/games/advent/store/useAdventStore'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCmsStore } from '@/support/cms/useCmsStore'

export interface AdventMapTermsRequest {
  /** A key of the content system; empty when there are no terms. */
  termsKey: string
  campaignId?: number | null
  campaignType?: string | null
}

/**
 * `join` turns null and `undefined` into empty parts: key "rules" with campaign 7 and no type
 * gives "rules:7:".
 */
const toCacheKey = ({ termsKey, campaignId, campaignType }: AdventMapTermsRequest) =>
  [termsKey, campaignId, campaignType].join(':')

const logFailure = (what: string) => (error: unknown) => logger.error(`Advent map: failed to ${what}`, error)

/** The terms of the promotion and of the prizes, each loaded once a visit. */
export function useAdventMapTerms() {
  const store = useAdventStore()
  const cms = useCmsStore()
  const siteConfig = useSiteConfigStore()
  // Reactive, so that the computed texts notice a new entry; the loads under way need no such
  // tracking.
  const cache = shallowReactive(new Map<string, string>())
  const inFlight = new Map<string, Promise<void>>()
  const opening = createLatestGuard()
  const selected = shallowRef<AdventMapTermsRequest>()
  const isInfoLoading = ref(false)
  let isPrefetching = false

  const promotionRequest = computed((): AdventMapTermsRequest | undefined => {
    const promotion = store.promotionUpdatedData
    if (!promotion) return undefined
    return {
      termsKey: promotion.termsOfActions ?? '',
      campaignId: promotion.actionId,
      campaignType: promotion.promotionType,
    }
  })

  /** Empty where there are no terms, and `undefined` while they are not loaded. */
  const getHtml = (request?: AdventMapTermsRequest) =>
    request && (request.termsKey ? cache.get(toCacheKey(request)) : '')
  // An empty string counts as resolved: no terms is an answer, and nothing is loaded for it.
  const isResolved = (request?: AdventMapTermsRequest) => getHtml(request) !== undefined

  async function fetchTerms({ termsKey: key, campaignId, campaignType }: AdventMapTermsRequest, silent: boolean) {
    // Without a campaign, or with the id 0, the text comes from the general content, which is
    // fetched first and then read.
    if (campaignId)
      return cms.fetchPromotionVizPage({ key, campaignId, campaignType: campaignType ?? undefined, silent })
    await cms.fetchCmsContentTranslation({ key, silent })
    return cms.getCmsContent(false, key).value
  }

  async function loadTerms(request: AdventMapTermsRequest | undefined, silent: boolean) {
    if (!request || isResolved(request)) return
    const key = toCacheKey(request)
    // A load that is joined keeps the `silent` of the call that began it. An `undefined` answer is
    // not cached, so it does not pass for an empty text.
    const load =
      inFlight.get(key) ??
      fetchTerms(request, silent)
        .then((html) => void (html === undefined || cache.set(key, html)))
        .finally(() => inFlight.delete(key))
    inFlight.set(key, load)
    await load
  }

  async function loadPromotionTerms(silent: boolean) {
    // The details come first, because `promotionRequest` is computed from them and is read only
    // after this wait.
    await store.updatePromotionDetails(siteConfig.festivalActionUrl)
    await loadTerms(promotionRequest.value, silent)
  }

  // The load is already running when it gets here, and it must not reject, or the flag would stay
  // up; both callers catch its errors beforehand. The two windows share the flag and the guard, so
  // the latest opening decides.
  async function showWhile(isReady: boolean, load: Promise<void>) {
    const isLatest = opening.start()
    isInfoLoading.value = !isReady
    await load
    if (isLatest()) isInfoLoading.value = false
  }

  return {
    isInfoLoading,
    infoHtml: computed(() => getHtml(promotionRequest.value)),
    termsHtml: computed(() => getHtml(selected.value)),

    onInfoModalOpened: () =>
      showWhile(
        isResolved(promotionRequest.value),
        loadPromotionTerms(false).catch(logFailure('fetch the promotion terms')),
      ),

    onTermsModalOpened(request: AdventMapTermsRequest) {
      // Selected before the load, so the window turns to the new request at once and shows no text
      // of the one before.
      selected.value = request
      return showWhile(isResolved(request), loadTerms(request, false).catch(logFailure('fetch the prize terms')))
    },

    onTermsPrefetch(requests: readonly AdventMapTermsRequest[]) {
      for (const request of requests) loadTerms(request, true).catch(logFailure('prefetch the prize terms'))
    },

    async prefetchPromotionTerms() {
      // The flag also covers the fetch of the promotion's details, which comes before there is a
      // key to share a load by.
      if (isPrefetching || isResolved(promotionRequest.value)) return
      isPrefetching = true
      await loadPromotionTerms(true).catch(logFailure('prefetch the promotion terms'))
      isPrefetching = false
    },
  }
}
