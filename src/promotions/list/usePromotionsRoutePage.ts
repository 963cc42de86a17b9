/*
 * Loads and shows the list of promotions for the category named in the route. One watcher follows
 * page activity, category and login state, and it either starts a load or cancels the running one.
 * A load fills the promotions store; the sections are then computed from the store, not from the
 * loader's answer, which carries only the id it was made for. Redirects, analytics and scroll
 * restoring wait for that load and are skipped once the page is no longer active.
 */
import { computed, nextTick, ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CategoryType } from '@/api/enums/promotions'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { useLoad } from '@/kernel/load/useLoad'
import { CUSTOMER_CATEGORY_ID } from '@/promotions/store/promotionCategories'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { getHistoryState } from '@/routing/history/historyState'
import { useAppRouter } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { usePromotionsRoute } from './usePromotionsRoute'

export interface PromotionsSection {
  id: string
  /**
   * Undefined where the list is to show without a heading of its own.
   */
  title?: string
  /** Action URLs. */
  promotions: readonly string[]
  isArchived?: boolean
}

/** What a category needs beside its own list: all promotions may lack those that only this customer still has. */
const CUSTOMER_LISTS = new Map([
  ['', CategoryType.CUSTOMER],
  [CUSTOMER_CATEGORY_ID, CategoryType.CUSTOMER_ARCHIVED],
])

/**
 * A missing or zero position needs no work. The two waits let Vue render the loaded list and the
 * browser lay it out; before that the content may be too short to scroll that far.
 */
async function restoreScrollPosition(scrollTop: number | undefined, isStillWanted: () => boolean) {
  if (!scrollTop) return
  await nextTick()
  await nextAnimationFrame()
  // Asked only after both waits, because the visitor can leave or start another load in the
  // meantime.
  if (isStillWanted()) useEventsBus().emit(BusEvent.LAYOUT_CONTENT_SET_SCROLL, { scrollTop, smooth: false })
}

export function usePromotionsRoutePage() {
  const { $t } = useI18n()
  const { isLoggedIn } = useIsLoggedIn()
  const { pushDL } = useAnalyticsService()
  const router = useAppRouter()
  const store = usePromotionsStore()
  const { isListRoute, categoryId, navigationItem, isArchivedCategory, isCustomerCategory, sendYM } =
    usePromotionsRoute()

  // Set by the activation hooks below. It starts as false, so the first activation is a change
  // that the watcher sees, and no immediate run is needed.
  const isMounted = ref(false)
  // The route changes before the page is parked, and in between it must neither load nor redirect.
  const isPageActive = computed(() => isMounted.value && isListRoute.value)
  const wantedId = computed(() => navigationItem.value?.id ?? '')
  const archiveId = store.categoryIdByCategoryType(CategoryType.ARCHIVED)

  // A details page drops all records, so the customer's lists are loaded with every visit.
  const category = useLoad(async (id: string, refreshesNavigation: boolean) => {
    // False for a guest and undefined for a category without an extra list; Promise.all accepts
    // both as already settled.
    const customerList = isLoggedIn.value && CUSTOMER_LISTS.get(id)
    await Promise.all([
      refreshesNavigation && store.refreshPromotionsNavigation(),
      store.getPromotionsByCategoryId(id),
      customerList && store.getPromotionsByCategoryType(customerList),
    ])
    // A new object for each load: its id tells which category the data belongs to, and its
    // identity tells this load from a later one.
    return { id }
  })
  const status = computed(() => {
    // Right after a category change the loader is still ready with the previous data, which would
    // pass for the new category's.
    const isOfAnother = category.status.value === 'ready' && category.data.value?.id !== wantedId.value
    return isOfAnother ? 'loading' : category.status.value
  })

  const sections = computed((): PromotionsSection[] => {
    if (isArchivedCategory.value) {
      const promotions = store.archivedPromotions
      return promotions.length > 0 ? [{ id: archiveId.value, promotions, isArchived: true }] : []
    }
    // For a category without a block the store offers all blocks, which are not this category's.
    if (wantedId.value && store.getActivePromotions.length === 0) return []
    return store.promotionsByCategory
      .filter(({ value }) => value.length > 0)
      .map(({ id, name, value, hasCategory }) => {
        // The whole list titles each block. A single category does so only when its top-level
        // category has sub-categories, and the customer category never does.
        const isTitled = !categoryId.value || (hasCategory && !isCustomerCategory.value)
        return { id, title: isTitled ? name : undefined, promotions: value }
      })
  })

  const getEventLabel = () => navigationItem.value?.caption || $t('TOVU_PROMO_SECTION_TITLE')

  async function loadCategory({ isArrival = false, isReported = false }) {
    // Read before the load, since the history state may be another one by the time it ends.
    const savedScrollTop = getHistoryState()?.scrollTop
    const loaded = await category.load(wantedId.value, isLoggedIn.value && (isArrival || isCustomerCategory.value))
    if (!loaded || !isPageActive.value) return
    // Checked only now because the load may have refreshed the navigation, and the category may be
    // known only since then. Replacing keeps the unknown category out of the browser history.
    if (categoryId.value && !navigationItem.value && !store.promotion?.isArchived) {
      return router.replace({ name: RouteName.PROMOTIONS })
    }
    if (isReported && sections.value.length === 0) {
      const event = MarketingEvent.PROMO_FILTER_NO_RESULTS_VIEW
      pushDL(event, { event, event_action: 'Promo filter no results view', event_label: getEventLabel() })
    }
    // A later load puts another object into the loader's data, so an overtaken one leaves the
    // scroll alone.
    if (isArrival)
      await restoreScrollPosition(savedScrollTop, () => isPageActive.value && category.data.value === loaded)
  }

  function onListEmptyClick() {
    const event = MarketingEvent.PROMO_FILTER_NO_RESULTS_CLICK
    pushDL(event, {
      event,
      event_action: 'Promo filter no results click',
      event_label: getEventLabel(),
      click_text: $t('TOVU_PROMOTIONS_ARCHIVE'),
    })
    return router.push({ name: RouteName.PROMOTIONS, params: { categoryId: archiveId.value } })
  }

  onComponentActivated(() => (isMounted.value = true))
  onComponentDeactivated(() => (isMounted.value = false))

  // A change of login state or of the resolved navigation item alone reloads quietly: the view is
  // not new, so nothing is reported and the scroll stays. Coming back to the page counts both as
  // an arrival and as a new view, even with the same category.
  watch([isPageActive, categoryId, wantedId, isLoggedIn], ([isActive, id], [wasActive, previousId]) => {
    if (!isActive) return category.cancel()
    const isNewView = !wasActive || id !== previousId
    if (isNewView) sendYM()
    return loadCategory({ isArrival: !wasActive, isReported: isNewView })
  })

  return {
    status,
    /** Not one category's; then each part of it has a heading. */
    isWholeList: computed(() => !categoryId.value),
    sections,
    hasActiveTitle: computed(() => store.isMyActions && !!navigationItem.value?.caption && sections.value.length > 0),
    finishedPromotions: computed(() => (store.isMyActions ? store.finishedPromotions : [])),
    hasArchiveButton: computed(() => !!archiveId.value && !isArchivedCategory.value),
    // Counts as an arrival, so it also refreshes a customer's navigation and restores the scroll
    // position.
    retry: () => loadCategory({ isArrival: true, isReported: true }),
    onListEmptyClick,
  }
}
