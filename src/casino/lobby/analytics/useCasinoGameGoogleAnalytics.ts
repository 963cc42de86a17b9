/*
 * Turns what a customer does with a casino game, such as launching, closing or resizing it, into
 * data layer events. The callers supply the game and its lobby filters, and one sender joins the
 * event's own fields with a payload common to them all.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { EgsGame } from '@/api/types/casino/games'
import { EgsEvent } from '@/vocabulary/analytics/dataLayerEvents'

export interface GameEventOptions {
  game: EgsGame
  isDemo?: boolean
  groupFilterName?: string
  categoryFilterName?: string
}

export interface GameLaunchOptions extends GameEventOptions {
  /** The game's place in the offer that follows a withdrawal. */
  index?: number
  isPreviewMode?: boolean
  isFastGame?: boolean
  /** The button of that offer. */
  isPlayButton?: boolean
  emptyClickText?: boolean
}

const HIT_RATE_OFFER = 'Games with high hit rates popup'

/**
 * Categories become one string of ids, so ids 3 and 7 give "3, 7", and a game without categories
 * gives an empty string. Absent filters stay undefined.
 */
function getGamePayload({ game, isDemo, groupFilterName, categoryFilterName }: GameEventOptions) {
  return {
    game_category: game.categories?.map(({ id }) => id).join(', ') ?? '',
    game_name: game.name,
    game_id: game.id,
    game_type: game.typeId,
    game_image: game.images?.preview?.src ?? undefined,
    game_provider_id: game.providerId,
    game_provider_name: game.group.name,
    game_provider_filter: groupFilterName,
    game_category_filter: categoryFilterName,
    demo_game: isDemo,
    is_favourite: game.isFavorite,
    is_new: game.isNew,
    reward_type: undefined,
  }
}

/**
 * The first match wins: the offer's button, then a card with an index, then the plain labels. The
 * index is compared with undefined so that 0 still counts as a card of the offer; it is written as
 * 1, while 3 stays 3.
 */
function getLaunchLabel({ index, isPreviewMode, isPlayButton }: GameLaunchOptions): string {
  if (isPlayButton) return `Egs button | ${HIT_RATE_OFFER}`
  if (index !== undefined) return `Egs card | ${HIT_RATE_OFFER} | ${index || 1}`
  return isPreviewMode ? 'Egs button' : 'Egs card'
}

export function useCasinoGameGoogleAnalytics() {
  const analytics = useAnalyticsService()
  // The common payload is spread last, so it would override an event field of the same name.
  const send = (event: EgsEvent, options: GameEventOptions, fields: object) =>
    analytics.pushDL(event, { ...fields, ...getGamePayload(options) })

  return {
    // The emptyClickText option wins over the demo flag and leaves click_text undefined. Otherwise
    // a missing isDemo counts as real play and gives "Play".
    sendGameGoogleAnalytics: (options: GameLaunchOptions) =>
      send(EgsEvent.EGS_GAME_CLICK, options, {
        event_action: options.isFastGame ? 'Egs quick game launch click' : 'Egs game launch click',
        event_label: getLaunchLabel(options),
        click_text: options.emptyClickText ? undefined : options.isDemo ? 'Demo' : 'Play',
      }),
    addGameToFavouriteAnalytics: (options: GameEventOptions) =>
      send(EgsEvent.EGS_GAME_TO_FAVOURITE, options, { event_action: 'Egs game add to favorite click' }),
    gameCloseAnalytics: (options: GameEventOptions) =>
      send(EgsEvent.EGS_GAME_CLOSE, options, { event_action: 'Egs game close click' }),
    // The isFullscreen value comes from the caller and only picks "on" or "off" for the label;
    // nothing here reads the screen's state.
    onResizeAnalytics: (options: GameEventOptions, isFullscreen: boolean) =>
      send(EgsEvent.EGS_GAME_ON_RESIZE, options, {
        event_action: 'Egs game full screen click',
        event_label: `Fullscreen mode ${isFullscreen ? 'on' : 'off'}`,
      }),
  }
}
