/*
 * Handles clicks inside a lobby block. A tile is sorted by the type of its section and leads to a
 * game, a provider's lobby or a promotion; an "all" button is reported first and then leads to a
 * category page or to the section's location. Navigations are started without waiting for them,
 * and the parent hears of an opened game through an event.
 */
import type { EmitFn } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LobbyType } from '@/api/enums/casino'
import type { EgsGame } from '@/api/types/casino/games'
import { useCasinoGameGoogleAnalytics } from '@/casino/lobby/analytics/useCasinoGameGoogleAnalytics'
import type { GameStartMethod } from '@/casino/lobby/data/GameStartMethod'
import { isEgsGame, isEgsGroup, isEgsPromotion, isEgsTopWinner, type LobbyItem } from '@/casino/lobby/data/lobbyItems'
import { navigateToCategoryPage, navigateToLobbyPage } from '@/casino/lobby/navigation/lobbyLocations'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { reportPromotionClick } from '@/casino/lobby/promotions/reportPromotionClick'
import type { LobbyItemClick } from '@/casino/lobby/sections/sectionProps'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { dropLeadingHash, getLobbyActionHref, getLobbyActionLocation } from './getLobbyActionHref'
import type { LobbyBlockEvents, LobbyBlockProps } from './lobbyBlockProps'

/** Turns the taps on tiles and on "all" buttons into navigations. */
export function useLobbyBlockActions(props: LobbyBlockProps, emit: EmitFn<LobbyBlockEvents>) {
  const router = useAppRouter()
  const route = useAppRoute()
  const bus = useEventsBus()
  const navigation = useEgsNavigation()
  const { sendGameGoogleAnalytics } = useCasinoGameGoogleAnalytics()
  const scrollToTop = () => bus.emit(BusEvent.LAYOUT_CONTENT_SCROLL_TOP, {})

  // Serves game tiles and winners' tiles alike. The demo state is worked out once, so analytics
  // and the event carry the same answer, and the event goes out only after the navigation has been
  // started.
  function openGame(section: LobbyItem, game: EgsGame, method?: GameStartMethod): void {
    void navigation.navigateToGamePage(game, method, props.shouldReplaceGameRoutes)
    const isDemo = navigation.isDemo(game, method)
    sendGameGoogleAnalytics({
      game,
      isDemo,
      groupFilterName: props.groupBlock ? undefined : props.groupId,
      categoryFilterName: section.name ?? undefined,
      isFastGame: props.lobbyType === LobbyType.FASTGAMES,
    })
    emit('game-click', game, isDemo, section)
  }

  function onClickLobbyItem({ item, selectedMethod }: LobbyItemClick, section: LobbyItem): void {
    const { typeId } = section
    // The checks take the section's type along with the tile. A tile that passes none of them does
    // nothing.
    if (isEgsGame(item, typeId)) openGame(section, item, selectedMethod)
    else if (isEgsTopWinner(item, typeId)) openGame(section, item.egsGame, selectedMethod)
    else if (isEgsGroup(item, typeId)) {
      scrollToTop()
      void navigateToLobbyPage(router, route, item.url)
    } else if (isEgsPromotion(item, typeId)) {
      reportPromotionClick(item)
      // A promotion without a url is still reported, but leads nowhere.
      if (item.url) void router.push(dropLeadingHash(item.url))
    }
  }

  function onActionClick(section: LobbyItem): void {
    // Reported before any navigation starts, so the link is worked out against the route on which
    // the button was clicked.
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      click_text: section.allButtonText,
      click_url: getLobbyActionHref(router, section),
      event_action: 'Page section all button click',
    })
    const category = 'category' in section ? section.category : undefined
    // Scrolls up only for a section with a category, and only from the lobby or the live groups
    // page.
    if (
      category &&
      (route.name === CasinoRouteName.CASINO_LIVE_GROUPS || route.name === CasinoRouteName.CASINO_LOBBY)
    ) {
      scrollToTop()
    }

    const location = getLobbyActionLocation(route, section)
    // A category without a redirect goes through the category navigation, which also receives the
    // provider to keep. A redirect path wins over that: a games section with '#/promo' is pushed
    // to '/promo'. With neither a category nor a location the click ends here.
    if (category && !section.redirectPath) void navigateToCategoryPage(router, route, category, props.groupUrl)
    else if (location) void router.push(location)
  }

  return { onClickLobbyItem, onActionClick }
}
