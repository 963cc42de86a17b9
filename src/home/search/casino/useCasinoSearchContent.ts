import { computed, type EmitFn, onBeforeUnmount, watch } from 'vue'
import type { EgsGame, EgsGroup } from '@/api/types/casino/games'
import { useCasinoGameGoogleAnalytics } from '@/casino/lobby/analytics/useCasinoGameGoogleAnalytics'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { getFoundText, type SearchContentEvents, type SearchContentProps } from '@/home/search/searchContent'
import { isCasinoGameRouteName } from '@/routing/routePredicates'
import { useAppRoute } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSearchCasinoStore } from './useSearchCasinoStore'

export interface CasinoSearchContentProps extends SearchContentProps {
  /** A game takes the place of this page in the history. */
  shouldReplaceItemRoutes?: boolean
}

export type CasinoSearchContentEvents = SearchContentEvents & { 'provider-click': [group: EgsGroup] }

export function useCasinoSearchContent(props: CasinoSearchContentProps, emit: EmitFn<CasinoSearchContentEvents>) {
  const { $t } = useI18n()
  const route = useAppRoute()
  const store = useSearchCasinoStore()
  const { navigateToGamePage } = useEgsNavigation()
  const { sendGameGoogleAnalytics } = useCasinoGameGoogleAnalytics()

  let isItemClicked = false
  let hasTyped = false
  store.setSearchText(props.text ?? '')

  const replaceGameRoute = computed(() => !!props.shouldReplaceItemRoutes || isCasinoGameRouteName(route.name))
  const noResultsText = computed(() =>
    store.isSearchAvailable ? $t('JAVA_SEARCH_NORESULTS') : $t('TOVU_SLOTS_SEARCH_BY'),
  )

  function onInput(text: string): void {
    hasTyped = true
    store.setSearchText(text)
  }

  function onInputClear(): void {
    if (!isItemClicked) store.sendAnalytics(false)
    onInput('')
  }

  async function onGameClick(game: EgsGame): Promise<void> {
    isItemClicked = true
    emit('item-click', game)
    store.sendAnalytics(true)
    sendGameGoogleAnalytics({ game, isDemo: false })
    await navigateToGamePage(game, undefined, replaceGameRoute.value)
  }

  function onLobbyGameClicked(): void {
    isItemClicked = true
    emit('item-click')
  }

  watch(
    () => store.isNoSearchResults,
    (isEmpty) => emit('no-results', isEmpty),
    { immediate: true },
  )
  onBeforeUnmount(() => {
    if (hasTyped && !isItemClicked) store.sendAnalytics(false)
  })

  return {
    store,
    isNoSearchResults: computed(() => !store.isSearchAvailable || store.isNoSearchResults || store.hasSearchFailed),
    noResultsText,
    foundText: computed(() =>
      store.isSearchInProgress
        ? ''
        : getFoundText({
            [$t('TOVU_SEARCH_PROVIDERS')]: store.groups ?? [],
            [$t('TOVU_SEARCH_GAMES')]: store.games ?? [],
          }),
    ),
    replaceGameRoute,
    onInput,
    onInputClear,
    onGameClick,
    onLobbyGameClicked,
    getAnalyticsData: () => ({ event_label: store.eventLabelForAnalytic }),
  }
}
