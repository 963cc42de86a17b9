/*
 * Connects a league's star to the analytics handler injected from the page. The handler is
 * injected once in setup, while sport, region and league are read at each tap, so the report
 * describes the league shown at that moment.
 */
import { toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import { getLeagueFieldsGTMEvent } from '@/sportline/presentation/analytics/gtmFields'
import { useInjectToggleFavoriteLeagueAnalytics } from '@/sportline/presentation/analytics/listHooks'

/** Reports a tap on a league's star to the page's handler. */
export function useToggleFavoriteStateAnalytics(sources: {
  sport: OptionalSource<Sport>
  region: OptionalSource<Region>
  league: OptionalSource<League>
}) {
  const report = useInjectToggleFavoriteLeagueAnalytics()

  function onFavoriteStateToggle({ isFavorite }: { isFavorite: boolean }) {
    const sport = toValue(sources.sport)
    const league = toValue(sources.league)
    // Nothing is sent without a sport and a league, but a missing region is passed on as
    // undefined.
    if (sport && league) report(getLeagueFieldsGTMEvent({ sport, league, region: toValue(sources.region) }), isFavorite)
  }

  return { onFavoriteStateToggle }
}
