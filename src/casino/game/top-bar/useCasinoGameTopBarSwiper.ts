/*
 * Feeds the tabs and the row of games that unfold over a running game. Choosing a tab sets
 * activeCategoryId and loads that category through a paged loader, whose pages hold either games
 * or top winners; items, the grid type and the empty texts are all derived from the active id. The
 * tabs depend on login, on the active game's type and on the categories store, and whenever they
 * change a watcher makes sure that the active tab still exists. Clicking an item folds the bar
 * before it navigates.
 */
import { computed, nextTick, onMounted, ref, shallowRef, watch } from 'vue'
import { EgsTopWinnersFilter, EgsTopWinnersGameType, LobbyGridType, LobbyItemType } from '@/api/enums/casino'
import type { EgsGame, EgsTopWinner, PaginationCursor } from '@/api/types/casino/games'
import { useCasinoActiveGame } from '@/casino/game/state/useCasinoActiveGame'
import { useCasinoGameGoogleAnalytics } from '@/casino/lobby/analytics/useCasinoGameGoogleAnalytics'
import { useEgsCategoriesStore } from '@/casino/lobby/catalog/useEgsCategoriesStore'
import {
  EgsGamesCategoryId,
  isEgsHistoryCategory,
  isEgsTopWinnersCategory,
} from '@/casino/lobby/data/EgsGamesCategoryId'
import { isLiveGameType, joinGames } from '@/casino/lobby/data/games'
import { isEgsGame, isEgsTopWinner } from '@/casino/lobby/data/lobbyItems'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import type { LobbyItemClick, LobbyTiles } from '@/casino/lobby/sections/sectionProps'
import { isSwiperHasToGetNewItems } from '@/casino/lobby/sections/swiperSlides'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { usePagedLoad } from '@/kernel/load/usePagedLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import type { TabItem } from '@/ui-kit/tabs/tabsProps'

/**
 * The row adds a history tab of its own, chosen by the kind of game, so these listed ones are left
 * out.
 */
const HIDDEN_CATEGORIES: readonly string[] = [
  EgsGamesCategoryId.SLOTS_HISTORY_LOBBY,
  EgsGamesCategoryId.LIVE_HISTORY_LOBBY,
]
/**
 * Six undefined tiles stand in for the row while it loads.
 */
const PLACEHOLDERS: LobbyTiles = Array.from({ length: 6 }, () => undefined)

/**
 * One shape for both kinds of tab: a page fills one of the two lists and leaves the other empty,
 * so pages can be merged without knowing the category.
 */
interface RowPage {
  games: readonly EgsGame[]
  winners: readonly EgsTopWinner[]
  next?: PaginationCursor | null
}

/** The tabs and the row of games that a game's top bar unfolds. `close` folds the bar again. */
export function useCasinoGameTopBarSwiper(close: () => void) {
  const api = useEgsApi()
  const siteConfig = useSiteConfigStore()
  const categoriesStore = useEgsCategoriesStore()
  const categories = categoriesStore.getCurrentGroupsCategories()
  const { activeGame } = useCasinoActiveGame()
  const { isLoggedIn } = useIsLoggedIn()
  const { navigateToGamePage } = useEgsNavigation()
  const { sendGameGoogleAnalytics } = useCasinoGameGoogleAnalytics()
  const { $t } = useI18n()

  const swiper = shallowRef<{ resetScrollPosition(): void } | null>()
  const activeCategoryId = ref('')
  // Merges a further page into what is held. Games go through joinGames, which keeps a game from
  // appearing twice when pages overlap; winners are simply appended.
  const row = usePagedLoad(requestPage, (held, page) => ({
    ...page,
    games: joinGames(held.games, page.games),
    winners: [...held.winners, ...page.winners],
  }))

  const isLive = computed(() => isLiveGameType(activeGame.value?.typeId))
  const isWinnersTab = computed(() => isEgsTopWinnersCategory(activeCategoryId.value))
  const items = computed(() => (isWinnersTab.value ? row.data.value?.winners : row.data.value?.games) ?? [])
  const lobbyItemType = computed(() => (isWinnersTab.value ? LobbyItemType.TOP_WINNERS : LobbyItemType.GAMES_CATEGORY))

  const tabsItems = computed((): TabItem<string>[] => {
    const historyId = isLive.value ? EgsGamesCategoryId.HISTORY_LIVE_GAMES : EgsGamesCategoryId.HISTORY_GAMES_SLOTS
    const own = [
      { id: historyId, label: $t('TOVU_CASINO_GAME_HISTORY') },
      { id: EgsGamesCategoryId.FAVOURITE_GAMES, label: $t('TOVU_MY_GAMES') },
    ]
    const listed = categories.value
      .filter(({ id }) => !HIDDEN_CATEGORIES.includes(id))
      .map(({ id, name, ntBadge }) => ({ id, label: name, ntBadge: ntBadge ?? undefined }))
    // The customer's own tabs stand first, so the history tab is the one settled on at the start
    // after a login.
    return isLoggedIn.value ? [...own, ...listed] : listed
  })

  async function requestPage(next: PaginationCursor | undefined, category: string): Promise<RowPage> {
    // Undefined for a first page, and spreading undefined adds nothing, so the request then
    // carries no limit or offset.
    const place = next && { limit: next.limit, offset: next.offset }
    if (!isEgsTopWinnersCategory(category)) {
      const page = await api.getGames({ category, ...place })
      // The game being played leads its history before the backend's list has it in front. This
      // holds for the first page alone, or each later page would bring it again. With A active and
      // an answer of B, A the row becomes A, B.
      const leads = !next && isEgsHistoryCategory(category) && activeGame.value
      return { ...page, games: leads ? joinGames([leads], page.games) : page.games, winners: [] }
    }
    const filter = siteConfig.externalGames?.topWinnersFilter ?? EgsTopWinnersFilter.ALL_TIME
    const gameType = isLive.value ? EgsTopWinnersGameType.LIVE : EgsTopWinnersGameType.SLOTS
    // The empty games list completes the page, as the answer supplies the winners and the cursor.
    return { games: [], ...(await api.getTopWinners({ filter, gameType, ...place })) }
  }

  async function onChangeCategory(id: string): Promise<void> {
    // Set before the load, so that the tab is marked at once and later checks can tell whether it
    // is still the chosen one.
    activeCategoryId.value = id
    await row.load(id)
    await nextTick()
    // Another tab may have been chosen during the waits; its row must not be scrolled back by this
    // one. The tick before lets the new tiles render first.
    if (activeCategoryId.value === id) swiper.value?.resetScrollPosition()
  }

  async function settleActiveTab(): Promise<void> {
    const [first] = tabsItems.value
    // Leaves a tab that still exists alone, so a refreshed list does not reload the row. If a
    // guest's list no longer has the history tab, the first listed category is loaded instead;
    // with no tabs at all nothing happens.
    if (first && !tabsItems.value.some(({ id }) => id === activeCategoryId.value)) await onChangeCategory(first.id)
  }

  function onClickLobbyItem({ item, selectedMethod }: LobbyItemClick): void {
    close()
    // A winner wraps its game, so the wrapped one is opened; the check below then ends the handler
    // for it, without the game click event.
    if (isEgsTopWinner(item, lobbyItemType.value)) void navigateToGamePage(item.egsGame, selectedMethod, true)
    if (!isEgsGame(item, lobbyItemType.value)) return
    void navigateToGamePage(item, selectedMethod, true)
    sendGameGoogleAnalytics({ game: item })
    const held = row.data.value
    // Moves the game just chosen to the front of the history on show, without a new request. Other
    // tabs keep their order.
    if (held && isEgsHistoryCategory(activeCategoryId.value)) row.set({ ...held, games: joinGames([item], held.games) })
  }

  const loadCategories = () => categoriesStore.loadCategories().catch(reportQuietly)

  watch(tabsItems, settleActiveTab)
  // A demo plays on through a logout, which empties the categories.
  watch(isLoggedIn, loadCategories)
  // The watchers do not run for the values they start with, so tabs that are already there at
  // mounting have to be settled here.
  onMounted(() => Promise.all([settleActiveTab(), loadCategories()]))

  return {
    swiper,
    tabsItems,
    activeCategoryId,
    items,
    /** The tab's first page did not come. */
    isFailed: computed(() => row.status.value === 'failed'),
    hasNext: row.hasNext,
    isPageFailed: row.isPageFailed,
    loadMore: row.loadMore,
    lobbyItemType,
    gridType: computed(() => (isWinnersTab.value ? LobbyGridType.DEFAULT : LobbyGridType.SMALL)),
    lobbyItems: computed((): LobbyTiles => {
      // Without tabs there is nothing to load for, and placeholders would promise a row that may
      // not come.
      if (tabsItems.value.length === 0) return []
      return row.status.value === 'loading' ? PLACEHOLDERS : items.value
    }),
    emptyTitle: computed(() =>
      isWinnersTab.value ? $t('TOVU_EGS_TOP_WINNERS_NO_RESULT_TITLE') : $t('TOVU_EGS_MY_GAMES_EMPTY_TTL'),
    ),
    emptyDescription: computed(() =>
      isWinnersTab.value ? $t('TOVU_GAMES_NO_RESULT_TEXT') : $t('TOVU_EGS_MY_GAMES_EMPTY_DESC'),
    ),
    onChangeCategory,
    onClickLobbyItem,
    async onSwiperScroll(state: SwiperScrollEvent): Promise<void> {
      // After a failed page scrolling asks for no more, or each movement would repeat the failing
      // request. A retry goes through loadMore directly.
      if (!row.isPageFailed.value && isSwiperHasToGetNewItems(state)) await row.loadMore()
    },
  }
}
