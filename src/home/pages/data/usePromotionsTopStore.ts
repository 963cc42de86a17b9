/*
 * Keeps the promotions list of the home pages and reloads it when it has grown old or the visitor
 * logs in or out. Pages read `promotions` and call `syncBackgroundRequests` whenever they like, as
 * the store itself decides whether a request is due.
 */
import { defineStore } from 'pinia'
import { computed, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CategoryType } from '@/api/enums/promotions'
import { getPromotions } from '@/api/operations/promotions/lists'
import { repeatLoad } from '@/kernel/load/repeatLoad'
import { useLoad } from '@/kernel/load/useLoad'
import { readPromotions, withoutCustomer } from '@/promotions/store/promotionRecord'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useModuleTimeout } from '@/stores/sync/useModuleTimeout'

const DEFAULT_CATEGORY_ID = 'offers'

/** The promotions of the home pages. They only decorate it, so a failure is logged and shows nothing. */
export const usePromotionsTopStore = defineStore('promotions-top', () => {
  const siteConfig = useSiteConfigStore()
  const { timeout } = useModuleTimeout('promotions-top')
  let lastEndedAt = 0

  const list = useLoad(async () => {
    const categoryId = siteConfig.promotionsBlock?.promotionsHomepageCategoryId || DEFAULT_CATEGORY_ID
    const options = { categoryId, categoryType: CategoryType.CUSTOM }
    return readPromotions(await getPromotions(useGraphqlClient(), { options }, { silent: true }))
  })
  // Undefined means that there is no result yet. A failed load without data gives an empty list,
  // so the store becomes ready all the same.
  const promotions = computed(() => list.data.value ?? (list.status.value === 'failed' ? [] : undefined))

  async function initialRequests(): Promise<void> {
    await repeatLoad(list)
    // Taken at the end of the load, so a slow answer does not shorten the period.
    lastEndedAt = Date.now()
  }

  async function syncBackgroundRequests(): Promise<void> {
    // The device's clock may have been set back.
    const age = Math.abs(Date.now() - lastEndedAt)
    // Before the first load the age is counted from 0 and is therefore huge, so this call makes
    // that load too.
    if (!list.isPending.value && age > timeout.value) await initialRequests()
  }

  // Cleans the list in place, so that it need not wait for the reload that the watch below starts.
  onLogout(() => list.data.value && list.set(list.data.value.map(withoutCustomer)))
  watch(useIsLoggedIn().isLoggedIn, initialRequests)

  return {
    promotions,
    isReady: computed(() => !!promotions.value),
    setPromotions: list.set,
    initialRequests,
    syncBackgroundRequests,
  }
})
