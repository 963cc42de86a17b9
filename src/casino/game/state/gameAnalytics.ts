/*
 * Shapes a game into the payloads that analytics and attribution expect, and sends some of them.
 * The mappers and reporters take the game as an argument, while the composable reads the active
 * game from the store at the moment of sending.
 */
import type { EgsGame } from '@/api/types/casino/games'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { AnalyticsModalType } from '@/vocabulary/analytics/AnalyticsModalType'
import { useAppsflyer } from '@/analytics/attribution/useAppsflyer'
import { useCasinoGameStore } from './useCasinoGameStore'
import { useTheme } from '@/stores/theme/useTheme'

/**
 * Only the first category counts, by its English name. A missing category or image becomes an
 * empty string.
 */
export function mapActiveGameToAnalytics({ id, name, categories, images, providerId }: EgsGame) {
  const category = categories?.[0]?.nameEn ?? ''
  return { game: { id, name, category, image: images?.preview?.src ?? '', provider: { game: name, id: providerId } } }
}

/** What the data-layer events of the game page say of the game. */
export function getGameFields(game: EgsGame | undefined, isDemo: boolean | undefined) {
  // Without a game the fields stay as keys with undefined values, and only `demo_game` can be
  // filled.
  return {
    game_category: game?.categories?.[0]?.name,
    game_name: game?.name,
    game_id: game?.id,
    game_type: game?.typeId,
    game_provider_id: game?.providerId,
    game_provider_name: game?.group.name,
    demo_game: isDemo,
    is_favourite: game?.isFavorite,
    is_new: game?.isNew,
  }
}

export function reportGameError(message: string): void {
  useAnalyticsService().push(YandexEvent.MODAL_ERROR_MESSAGES, { [AnalyticsModalType.WARNING_EGS]: message })
}

/** For the attribution of a start for real money. */
export function reportRealGame(game: EgsGame | undefined, login: string): void {
  // Not awaited, so the start of the game does not wait for the tracker.
  void useAppsflyer().trackOpenGame({ login, game: game?.name, provider: game?.group.name })
}

export function useCasinoGameAnalytics() {
  const store = useCasinoGameStore()
  const { theme } = useTheme()

  function sendOpenGameMetrika(isDemo: boolean): void {
    const { typeId = '', name = '', group } = store.activeGame ?? {}
    // Type `a`, group `B` and game `C` in a dark theme give `{ a: { B: 'C' }, mode: 'dark' }`.
    const vendor = { [typeId]: { [group?.name ?? '']: name }, mode: theme.value.toLowerCase() }
    if (isDemo) useAnalyticsService().push(YandexEvent.Z_OPEN_DEMO_GAME, { demoGameVendor: vendor })
    else useAnalyticsService().push(YandexEvent.Z_OPEN_GAME, { gameVendor: vendor })
  }

  return { sendOpenGameMetrika }
}
