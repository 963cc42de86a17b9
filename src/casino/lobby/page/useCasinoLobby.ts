/*
 * Derives the state of the visible lobby from two sources: the lobby store says which type, group
 * and category are active, while the URL parts of the route pick the matching group and category
 * objects out of the catalogue stores. The state is returned as computed values, so callers may
 * destructure it and stay reactive. Both click handlers report the click first and navigate
 * afterwards.
 */
import { computed, type Ref } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { getGroupsLocation } from '@/casino/lobby/block/getLobbyActionHref'
import { useEgsCategoriesStore } from '@/casino/lobby/catalog/useEgsCategoriesStore'
import { useEgsGroupsStore } from '@/casino/lobby/catalog/useEgsGroupsStore'
import { getGroupByUrl } from '@/casino/lobby/data/groups'
import { EgsRouterParametersHandler } from '@/casino/lobby/navigation/EgsRouterParametersHandler'
import { getCategoryByRoute } from '@/casino/lobby/navigation/getCategoryByRoute'
import { getLobbyGroupUrlFromRoute, type LobbyRoute } from '@/casino/lobby/navigation/lobbyRoutes'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { EgsEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

/**
 * The text is a translated label, so the reported value follows the visitor's language.
 */
function reportFilterClick(text: string): void {
  useAnalyticsService().pushDL(EgsEvent.EGS_LEFT_SIDE_BLOCK_FILTER_APPLIED, {
    event_action: 'Egs left side block filter applied',
    event_label: 'Sidebar navigation',
    click_text: text,
  })
}

/** The active lobby, with the provider and the category that `route` names. */
export function useCasinoLobby(route: Readonly<Ref<LobbyRoute>>) {
  const router = useAppRouter()
  const store = useLobbyStore()
  const groupsStore = useEgsGroupsStore()
  const categoriesStore = useEgsCategoriesStore()
  const { $t } = useI18n()

  // Undefined while the groups are not loaded, and also when the address names no known group.
  const group = computed(() =>
    getGroupByUrl(groupsStore.getGroupsByLobbyType(store.activeType).value, getLobbyGroupUrlFromRoute(route.value)),
  )
  // Follows the store's active group and not the route, so the list switches when the lobby is
  // activated, not when the address changes.
  const categories = computed(
    () => categoriesStore.getCategoriesByGroupIdAndType(store.activeType, store.activeGroupId).value,
  )

  async function onClickSearch(): Promise<void> {
    reportFilterClick($t('TOVU_CASINO_SIDEBAR_SEARCH'))
    await router.push({ name: CasinoRouteName.CASINO_SEARCH })
  }

  // The current group's URL is handed to the parameters handler before the push; it is undefined
  // when no group is chosen.
  async function onClickGroup(): Promise<void> {
    reportFilterClick($t('TOVU_ALL_PROVIDERS'))
    EgsRouterParametersHandler.setSelectedGroup(group.value?.url)
    await router.push(getGroupsLocation(route.value))
  }

  return {
    lobbyType: computed(() => store.activeType),
    groupId: computed(() => store.activeGroupId),
    categoryId: computed(() => store.activeCategoryId),
    isLoadingLobby: computed(
      () => store.getIsLoading(store.activeType, store.activeGroupId, store.activeCategoryId).value,
    ),
    group,
    groupName: computed(() => group.value?.name ?? $t('TOVU_ALL_PROVIDERS')),
    categories,
    category: computed(() => getCategoryByRoute(categories.value, route.value)),
    isLoadingCategories: computed(() => categoriesStore.isLoading),
    onClickSearch,
    onClickGroup,
  }
}
