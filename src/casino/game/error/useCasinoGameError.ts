/*
 * Decides whether a game cannot be played and what is said about it. `errorData` looks at the game
 * first and at the start error second, so a blocked or unavailable game hides whatever the launch
 * has reported. `describe` maps an error code to a type, a title and a button on top of the common
 * `unavailable`, and a watcher sends the resulting message to analytics.
 */
import type { EgsGame } from '@/api/types/casino/games'
import { GEO_BLOCK_TYPE } from '@/casino/lobby/data/groups'
import { computed, type MaybeRefOrGetter, toValue, watch } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

export interface GameStartError {
  code: string
  message: string
}

export type GameErrorAction = 'close' | 'providers' | 'refresh' | 'login'

export interface GameErrorData {
  type: 'game-block' | 'provider-block' | 'unavailable'
  title: string
  text: string
  button?: { action: GameErrorAction; text: string }
}

/**
 * The block may sit on the game or on its group, and either is enough. The launch uses the same
 * test, so it does not start a game that the error view calls blocked.
 */
export const isGeoBlocked = (game: EgsGame) => [game.blockType, game.group.blockType].includes(GEO_BLOCK_TYPE)

/** What the error view says, while the game cannot be played. */
export function useCasinoGameError(
  activeGame: MaybeRefOrGetter<EgsGame | undefined>,
  startError: MaybeRefOrGetter<GameStartError | undefined>,
  refreshCount: MaybeRefOrGetter<number>,
) {
  const { $t } = useI18n()

  function unavailable(text: string, changes?: Partial<GameErrorData>): GameErrorData {
    // `changes` is spread last, so a case names just what differs from the general title and the
    // closing button.
    const button = { action: 'close', text: $t('TOVU_EGS_GAME_ERROR_ALL_GAMES_BTN') } as const
    return { type: 'unavailable', title: $t('TOVU_EGS_GAME_ERROR_UNAVAILABLE_TITLE'), text, button, ...changes }
  }

  function describe({ code, message }: GameStartError): GameErrorData {
    switch (code) {
      case 'EGS_USER_IS_BLOCKED':
        return unavailable(message, { type: 'game-block' })
      case 'RESTRICTED_COUNTRY':
        return unavailable(message, {
          type: 'provider-block',
          title: $t('TOVU_EGS_GAME_ERROR_PROVIDER_UNAVAILABLE_TTL'),
          button: { action: 'providers', text: $t('TOVU_EGS_GAME_ERROR_ALL_PROVIDERS_BTN') },
        })
      case 'GAME_NOT_FOUND':
        return unavailable(message)
      case 'BETS_SELF_EXCLUSION_ERROR':
        return unavailable(message, { button: { action: 'close', text: $t('TOVU_CLOSE') } })
      default:
        // With a `refreshCount` of 0 the button offers a refresh. From 1 on it closes, so a
        // failure that stays does not send the customer round again.
        if (toValue(refreshCount) > 0) return unavailable(message)
        return unavailable(message, { button: { action: 'refresh', text: $t('TOVU_EGS_GAME_ERROR_REFRESH_BTN') } })
    }
  }

  const errorData = computed(() => {
    const [game, error] = [toValue(activeGame), toValue(startError)]
    // While prerendering there is no error, so none is reported from there either.
    if (!game || isPrerendering()) return undefined
    if (isGeoBlocked(game)) return unavailable($t('TOVU_EGS_GAME_BLOCKED'), { type: 'game-block' })
    if (game.isUnavailable) return unavailable($t('TOVU_GAME_UNAVAILABLE'))
    return error && describe(error)
  })

  // Not the record itself, which every reload of the game makes anew.
  watch(
    [() => errorData.value?.type, () => errorData.value?.text],
    ([type, text]) => {
      // An error that goes away runs the watcher too, with nothing to report. The same text coming
      // back later counts as new.
      if (!type) return
      useAnalyticsService().pushDL(CommonEvent.ERROR_MESSAGE, {
        event_action: EventActionGoogleAnalytics.ERROR_MESSAGE_VIEW,
        event_label: 'EGS Warning',
        error_code: type,
        message: text,
      })
    },
    { immediate: true },
  )

  return { errorData }
}
