/*
 * Runs the tabs and the game row of an open game's top bar. Choosing a tab empties the lists and
 * loads a first page; scrolling near the end loads the next one from the stored cursor, and a
 * click folds the bar and opens the game. Games and winners are kept in two lists, and the active
 * tab decides which one is shown. A guard lets only the latest load write its answer, so quick
 * changes of tab do not mix their games.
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
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import type { TabItem } from '@/ui-kit/tabs/tabsProps'

/**
 * These are left out of the listed categories. A logged-in customer gets a history tab under
 * another id, placed in front.
 */
const HIDDEN_CATEGORIES: readonly string[] = [
  EgsGamesCategoryId.SLOTS_HISTORY_LOBBY,
  EgsGamesCategoryId.LIVE_HISTORY_LOBBY,
]
const PLACEHOLDERS: LobbyTiles = Array.from({ length: 6 }, () => undefined)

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
  const games = shallowRef<readonly EgsGame[]>([])
  const winners = shallowRef<readonly EgsTopWinner[]>([])
  const isLoading = ref(false)
  /** The tab's first page did not come. */
  const isFailed = ref(false)
  const latest = createLatestGuard()
  // Where the next page begins. Undefined means that no page has come yet or that none is left,
  // and scrolling then asks for nothing.
  let cursor: PaginationCursor | undefined
  // Set during every load, unlike isLoading, which is raised only on a change of tab. Further
  // pages thus block a second request without swapping the shown tiles for placeholders.
  let isBusy = false

  const isLive = computed(() => isLiveGameType(activeGame.value?.typeId))
  const isWinnersTab = computed(() => isEgsTopWinnersCategory(activeCategoryId.value))
  const items = computed(() => (isWinnersTab.value ? winners.value : games.value))
  const lobbyItemType = computed(() => (isWinnersTab.value ? LobbyItemType.TOP_WINNERS : LobbyItemType.GAMES_CATEGORY))

  // The list depends on the login, on the loaded categories and on whether the open game is live,
  // so tabs can come and go while the bar is in use.
  const tabsItems = computed((): TabItem<string>[] => {
    const historyId = isLive.value ? EgsGamesCategoryId.HISTORY_LIVE_GAMES : EgsGamesCategoryId.HISTORY_GAMES_SLOTS
    const own = [
      { id: historyId, label: $t('TOVU_CASINO_GAME_HISTORY') },
      { id: EgsGamesCategoryId.FAVOURITE_GAMES, label: $t('TOVU_MY_GAMES') },
    ]
    const listed = categories.value
      .filter(({ id }) => !HIDDEN_CATEGORIES.includes(id))
      .map(({ id, name, ntBadge }) => ({ id, label: name, ntBadge: ntBadge ?? undefined }))
    return isLoggedIn.value ? [...own, ...listed] : listed
  })

  // Either branch adds an empty list of the other kind, so loadPage can append games and winners
  // alike without asking which tab it serves.
  async function requestPage(page?: PaginationCursor) {
    if (!isWinnersTab.value)
      return { winners: [], ...(await api.getGames({ category: activeCategoryId.value, ...page })) }
    const filter = siteConfig.externalGames?.topWinnersFilter ?? EgsTopWinnersFilter.ALL_TIME
    const gameType = isLive.value ? EgsTopWinnersGameType.LIVE : EgsTopWinnersGameType.SLOTS
    return { games: [], ...(await api.getTopWinners({ filter, gameType, ...page })) }
  }

  /** Does not reject. An answer for a tab that has been left is dropped. */
  async function loadPage(page?: PaginationCursor): Promise<void> {
    const isLatest = latest.start()
    isBusy = true
    const answer = await requestPage(page).catch(reportQuietly)
    // An outdated load leaves before touching the flags. They belong to the newer load by now, and
    // clearing them would end its placeholders too early.
    if (!isLatest()) return
    isBusy = isLoading.value = false
    // Only a failed first page marks the tab as failed. After a failed later page the tiles and
    // the cursor stay, so the next scroll can ask for the same page again.
    isFailed.value = !answer && !page
    if (!answer) return

    // The first page of a history tab starts with the game being played, even if the answer does
    // not list it yet.
    const leads = !page && isEgsHistoryCategory(activeCategoryId.value) && activeGame.value
    games.value = joinGames(leads ? [leads] : games.value, answer.games)
    winners.value = [...winners.value, ...answer.winners]
    const { limit, offset } = answer.next ?? {}
    // Either number is enough to go on: a limit of 24 with offset 0 is kept, while 0 and 0, or no
    // next at all, ends the paging.
    cursor = limit || offset ? { limit, offset } : undefined
  }

  // Lists and cursor are cleared before the load, because loadPage appends to what is there and
  // would otherwise mix two tabs.
  async function onChangeCategory(id: string): Promise<void> {
    games.value = []
    winners.value = []
    cursor = undefined
    isLoading.value = true
    activeCategoryId.value = id
    await loadPage()
    await nextTick()
    // Another tab may have been chosen during the waits, and its row must not be scrolled by this
    // call. The tick before lets the new tiles render first.
    if (activeCategoryId.value === id) swiper.value?.resetScrollPosition()
  }

  // Keeps the active tab as long as it is still listed, so a mere change of the list does not
  // reload it. If a logout removes the favourites tab, the first remaining one is opened.
  async function settleActiveTab(): Promise<void> {
    const [first] = tabsItems.value
    if (first && !tabsItems.value.some(({ id }) => id === activeCategoryId.value)) await onChangeCategory(first.id)
  }

  // A winner's tile opens the game that was won, but only a plain game goes on to analytics. The
  // `true` fills the argument that the lobby block takes from shouldReplaceGameRoutes, so the new
  // game replaces the current page in the history.
  function onClickLobbyItem({ item, selectedMethod }: LobbyItemClick): void {
    close()
    if (isEgsTopWinner(item, lobbyItemType.value)) void navigateToGamePage(item.egsGame, selectedMethod, true)
    if (!isEgsGame(item, lobbyItemType.value)) return
    void navigateToGamePage(item, selectedMethod, true)
    sendGameGoogleAnalytics({ game: item })
    // Puts the opened game in front at once, without a new request.
    if (isEgsHistoryCategory(activeCategoryId.value)) games.value = joinGames([item], games.value)
  }

  const loadCategories = () => categoriesStore.loadCategories().catch(reportQuietly)

  // Not immediate; the first choice of a tab is made on mounting.
  watch(tabsItems, settleActiveTab)
  // A demo plays on through a logout, which empties the categories.
  watch(isLoggedIn, loadCategories)
  // Both start together. A logged-in customer has own tabs already and need not wait for the
  // categories; for others the list may still be empty, and the watcher above picks a tab once
  // they arrive.
  onMounted(() => Promise.all([settleActiveTab(), loadCategories()]))

  return {
    swiper,
    tabsItems,
    activeCategoryId,
    items,
    isFailed,
    lobbyItemType,
    gridType: computed(() => (isWinnersTab.value ? LobbyGridType.DEFAULT : LobbyGridType.SMALL)),
    lobbyItems: computed((): LobbyTiles => {
      // Without tabs there is nothing to wait for, so no placeholders are shown either.
      if (tabsItems.value.length === 0) return []
      return isLoading.value ? PLACEHOLDERS : items.value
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
      // Scroll events come in bursts, and the busy flag keeps them from asking for the same page
      // twice.
      if (!isBusy && cursor && isSwiperHasToGetNewItems(state)) await loadPage(cursor)
    },
  }
}
