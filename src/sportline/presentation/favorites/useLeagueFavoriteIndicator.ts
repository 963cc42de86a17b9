/*
 * Gives a league's star its state and its tap handler. A tap reports the coming state, changes the
 * favorites and, for a guest's first star, ends on the login page. That order matters, because
 * both the report and the first-star check rely on the state before the change.
 */
import { computed, toValue } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { useFavoriteLeagueData, useIsFavoriteLeague } from '@/sportline/data/favorites/favoriteItems'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface LeagueFavoriteChange {
  /** The state after the tap. */
  isFavorite: boolean
  sportId: string
  leagueId: string
}

export function useLeagueFavoriteIndicator(
  league: { sportId: OptionalSource<string>; leagueId: OptionalSource<string> },
  { onToggleState }: { onToggleState?: (change: LeagueFavoriteChange) => void } = {},
) {
  const isFavorite = useIsFavoriteLeague(league.leagueId)
  const {
    isOnlyAddToPendingFavoriteLeagues: isOnlyPending,
    pendingToFavoriteLeaguesList,
    changeFavoriteLeagueState,
  } = useFavoriteLeagueData()

  async function toggleLeagueFavoriteState(): Promise<void> {
    const sportId = toValue(league.sportId)
    const leagueId = toValue(league.leagueId)
    // Without both ids a tap does nothing, in line with hasFavoriteButton, which is false then.
    if (!sportId || !leagueId) return

    // A guest is asked to log in once. Having declined, they may go on collecting stars.
    const isGuestsFirstStar = isOnlyPending.value && pendingToFavoriteLeaguesList.value.length === 0
    // Must run before the change: isFavorite still holds the old value here, so its negation is
    // the state after the tap.
    onToggleState?.({ isFavorite: !isFavorite.value, sportId, leagueId })
    await changeFavoriteLeagueState({ sportId, leagueId })
    // Uses the answer taken before the change, since by now the list may already hold this league.
    if (isGuestsFirstStar) await useAppRouter().push({ name: RouteName.LOGIN })
  }

  return {
    isFavorite,
    isOnlyPending,
    hasFavoriteButton: computed(() => !!toValue(league.sportId) && !!toValue(league.leagueId)),
    toggleLeagueFavoriteState,
  }
}
