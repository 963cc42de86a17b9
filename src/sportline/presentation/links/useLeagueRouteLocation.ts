/*
 * Gives a league's page link as a computed, so it follows a league passed as a ref or getter.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { League } from '@/sportline/data/model/catalog'
import { resolveLeaguePageLink } from './pageLinks'

export function useLeagueRouteLocation({ league }: { league: MaybeRefOrGetter<Pick<League, 'navigationParameters'>> }) {
  return { to: computed(() => resolveLeaguePageLink(toValue(league).navigationParameters)) }
}
