/*
 * Keeps a paged row of games for one promotion and hands it to a swiper. A new action URL or
 * favourites order loads the row from the start, while scrolling adds further pages to the games
 * already held. A tap on a game is reported to analytics and then opens the game's page.
 */
import { computed, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyItemType } from '@/api/enums/casino'
import type { PaginationCursor } from '@/api/types/casino/games'
import type { Promotion } from '@/api/types/promotions/promotions'
import { joinGames } from '@/casino/lobby/data/games'
import { GameStartMethod } from '@/casino/lobby/data/GameStartMethod'
import { isEgsGame } from '@/casino/lobby/data/lobbyItems'
import { useEgsGetGamesApi } from '@/casino/lobby/data/useEgsGetGamesApi'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import type { LobbyItemClick, LobbyTiles } from '@/casino/lobby/sections/sectionProps'
import { isSwiperHasToGetNewItems } from '@/casino/lobby/sections/swiperSlides'
import { usePagedLoad } from '@/kernel/load/usePagedLoad'
import { useI18n } from '@/stores/i18n/useI18n'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import { EgsEvent } from '@/vocabulary/analytics/dataLayerEvents'

export interface EgsGamesSwiperProps {
  header: string
  /** The customer's favourites lead the row. */
  isFavoriteGamesFirst?: boolean
  /** The games that count for this promotion are shown. */
  actionUrl: string
  /** Its name is reported with a tap. */
  promotion: Promotion
}

/**
 * Four empty tiles shown while the row has no data. A loaded page with an empty list of games
 * replaces them, since `??` gives way only to null and undefined.
 */
const PLACEHOLDERS: LobbyTiles = Array.from({ length: 4 }, () => undefined)

export function useEgsGamesSwiper(props: EgsGamesSwiperProps) {
  const { $t } = useI18n()
  const { getGames } = useEgsGetGamesApi()
  const { navigateToGamePage } = useEgsNavigation()

  // The first function fetches a page; without a cursor, `limit` and `offset` are left undefined.
  // The second merges: the newer page wins in each field except `games`, where the held ones are
  // joined with the new.
  const row = usePagedLoad(
    (next: PaginationCursor | undefined, { actionUrl, isFavoriteGamesFirst: showFavoriteFirst }: EgsGamesSwiperProps) =>
      getGames({ limit: next?.limit, offset: next?.offset, showFavoriteFirst, actionUrl }),
    (held, page) => ({ ...page, games: joinGames(held.games, page.games) }),
  )

  async function onSwiperScroll(position: SwiperScrollEvent) {
    // After a failed page, scrolling asks for nothing more, or each further scroll event could
    // repeat the failing request. `retry` and `loadMore` are handed out for a deliberate new try.
    if (!row.isPageFailed.value && isSwiperHasToGetNewItems(position)) await row.loadMore()
  }

  // A method that is missing, or is neither DEMO nor REAL, is reported as the text 'undefined', as
  // the two filter fields of the same report are.
  function getClickText(method?: GameStartMethod): string {
    if (method === GameStartMethod.DEMO) return $t('TOVU_EGS_BUTTON_DEMO')
    return method === GameStartMethod.REAL ? $t('BUTTON_PLAY') : 'undefined'
  }

  async function onClickLobbyItem({ item: game, selectedMethod }: LobbyItemClick) {
    // Items of another kind are neither reported nor opened; past this line the game's own fields
    // can be read.
    if (!isEgsGame(game, LobbyItemType.GAMES_CATEGORY)) return
    useAnalyticsService().pushDL(EgsEvent.EGS_GAME_CLICK, {
      event_action: 'Egs game launch click',
      event_label: `Tournament page carousel | ${props.promotion.name ?? ''}`,
      click_text: getClickText(selectedMethod),
      game_category: game.group.type,
      game_name: game.name,
      game_id: game.id,
      game_type: game.typeId,
      game_provider_id: game.providerId,
      game_provider_name: game.group.name,
      game_provider_filter: 'undefined',
      game_category_filter: 'undefined',
      demo_game: 'false',
      is_favorite: game.isFavorite,
      is_new: game.isNew,
      reward_type: 'PROMO',
    })
    await navigateToGamePage(game, selectedMethod)
  }

  // A new `header` or `promotion` alone reloads nothing. The spread copies the props, so the load
  // holds the values of this moment and not the live object.
  watch([() => props.isFavoriteGamesFirst, () => props.actionUrl], () => row.load({ ...props }), { immediate: true })

  return {
    tiles: computed(() => row.data.value?.games ?? PLACEHOLDERS),
    status: row.status,
    hasNext: row.hasNext,
    isPageFailed: row.isPageFailed,
    retry: row.retry,
    loadMore: row.loadMore,
    onSwiperScroll,
    onClickLobbyItem,
  }
}
