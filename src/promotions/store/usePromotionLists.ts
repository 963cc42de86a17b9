/*
 * Keeps one map of promotion records and, beside it, lists of keys by category, so a promotion
 * named by several lists is held once. Requests go through loadList, where an answer that is still
 * wanted is merged by storePromotions and its keys are put under the category, finished or
 * archived list. The active category is a separate choice that the computed lists read, so an
 * answer can arrive for a category that is no longer shown. A logout strips the customer from the
 * records but keeps the rest.
 */
import { computed, type ComputedRef, ref, shallowReactive, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CategoryType } from '@/api/enums/promotions'
import { getPromotions } from '@/api/operations/promotions/lists'
import type { Promotion } from '@/api/types/promotions/promotions'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import {
  type CategoryRequest,
  CUSTOMER_CATEGORY_ID,
  findCategory,
  getCategoryBlocks,
  toCategoryRequest,
} from './promotionCategories'
import { readPromotions, withoutCustomer } from './promotionRecord'

/** The records by their action URL, and the lists that name them. */
export function usePromotionLists() {
  const navigation = useNavigationItemsStore()
  const unlessLoggedOut = useUnlessLoggedOut()
  const guards = new Map<string, ReturnType<typeof createOvertakingGuard>>()
  const idsByType = new Map<CategoryType, ComputedRef<string>>()

  // Shallow, so a change is seen when the whole map is replaced; setting a key in place would
  // notify nothing.
  const promotions = shallowRef<ReadonlyMap<string, Promotion>>(new Map())
  const promotionsLoaded = ref(false)
  const finishedPromotions = shallowRef<readonly string[]>([])
  const archivedPromotions = shallowRef<readonly string[]>([])
  const activeCategoryId = ref('')
  const promotionIdsByCategory = shallowReactive(new Map<string, readonly string[]>())

  const categories = computed(() => navigation.promotionCategoriesNavigationItems)

  /** Lays each record over the one that is held, and gives their keys. */
  function storePromotions(list: readonly Promotion[]): string[] {
    const records = new Map(promotions.value)
    const keys = list.map((record) => {
      const key = record.actionUrl ?? ''
      // The merge is one level deep: a list record without actionButton leaves the button that the
      // details brought, while a new sportBonus replaces the old one whole.
      records.set(key, { ...records.get(key), ...record })
      return key
    })
    promotions.value = records
    return keys
  }

  function setPromotions(list: readonly Promotion[], categoryId = activeCategoryId.value) {
    const keys = storePromotions(list)
    promotionsLoaded.value = true
    if (categoryId) promotionIdsByCategory.set(categoryId, keys)
  }

  /** An answer counts for the category that asked for it, whichever is active by then. */
  async function loadList({ categoryId, categoryType = CategoryType.ALL }: CategoryRequest, listedUnder: string) {
    const options = { ts: 0, categoryType, categoryId: categoryId || null }
    // Type and category together, so that a newer request for the same list overtakes the older
    // one while requests for two categories run side by side.
    const key = `${categoryType}/${listedUnder}`
    const unlessOvertaken = guards.get(key) ?? createOvertakingGuard()
    guards.set(key, unlessOvertaken)
    try {
      const request = getPromotions(useGraphqlClient(), { options }).then(readPromotions)
      const list = await unlessLoggedOut(unlessOvertaken(request))
      // An answer that was overtaken or came after a logout changes nothing, not even
      // promotionsLoaded.
      if (!list) return
      if (categoryType === CategoryType.CUSTOMER_ARCHIVED) finishedPromotions.value = storePromotions(list)
      else if (categoryType === CategoryType.ARCHIVED) archivedPromotions.value = storePromotions(list)
      else setPromotions(list, listedUnder)
      promotionsLoaded.value = true
    } catch (error) {
      // A failed category becomes an empty list that counts as loaded, so a page does not wait for
      // it; records already held stay. The caller still gets the error.
      setPromotions([], listedUnder)
      throw error
    }
  }

  const fetchPromotions = (request: CategoryRequest) => loadList(request, request.categoryId ?? '')

  function getPromotionsByCategoryId(id = '') {
    activeCategoryId.value = id
    const category = findCategory(categories.value, id)
    // An id without a category asks for all promotions, yet the answer is still listed under that
    // id.
    return loadList(category ? toCategoryRequest(category) : {}, id)
  }

  function getListOfAll(categoryId: string) {
    promotions.value = new Map()
    promotionsLoaded.value = false
    return fetchPromotions({ categoryType: CategoryType.CUSTOM, categoryId })
  }

  function categoryIdByCategoryType(type: CategoryType): ComputedRef<string> {
    // One computed for each type, so repeated calls get the same ref back.
    const id =
      idsByType.get(type) ?? computed(() => categories.value.find(({ props }) => props?.type === type)?.id ?? '')
    idsByType.set(type, id)
    return id
  }

  onLogout(() => {
    promotions.value = new Map([...promotions.value].map(([key, record]) => [key, withoutCustomer(record)]))
    finishedPromotions.value = []
    promotionIdsByCategory.delete(CUSTOMER_CATEGORY_ID)
  })

  return {
    promotions,
    promotionsLoaded,
    finishedPromotions,
    archivedPromotions,
    isMyActions: computed(() => activeCategoryId.value === CUSTOMER_CATEGORY_ID),
    getActivePromotions: computed(() => promotionIdsByCategory.get(activeCategoryId.value) ?? []),
    promotionIsReady: computed(
      () => promotionIdsByCategory.has(activeCategoryId.value) || archivedPromotions.value.length > 0,
    ),
    customerCategory: computed(() => {
      const category = categories.value.find(({ id }) => id === CUSTOMER_CATEGORY_ID)
      return category ? toCategoryRequest(category) : null
    }),
    promotionsByCategory: computed(() => getCategoryBlocks(categories.value, promotions.value, activeCategoryId.value)),
    allPromos: computed(() =>
      [...promotions.value]
        .filter(([key, { isArchived }]) => !isArchived && !archivedPromotions.value.includes(key))
        .map(([promotionId]) => ({ promotionId, isArchived: false, isPromotionsLikeEnabled: false })),
    ),
    storePromotions,
    setPromotions,
    fetchPromotions,
    getPromotionsByCategoryId,
    // With no category id the records are merged but listed under no category; the two archived
    // types fill their own lists instead.
    getPromotionsByCategoryType: (categoryType: CategoryType) => fetchPromotions({ categoryType }),
    getListOfAll,
    categoryIdByCategoryType,
  }
}

export type PromotionLists = ReturnType<typeof usePromotionLists>
