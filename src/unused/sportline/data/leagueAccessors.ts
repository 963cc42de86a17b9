/*
 * Computed readers for a league and its list element, with a fallback for a source that is still
 * empty. The event count chooses among the element's counters by two switches, and the key prefix
 * is rebuilt when the sport or the salt changes.
 */
import { computed, toValue } from 'vue'
import { type Switch, createSportlineFragmentBasisKeyValue } from '@/sportline/data/model/accessors/elementAccessors'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { League } from '@/sportline/data/model/catalog'
import type { LeagueElement } from '@/sportline/data/model/elements'

/**
 * null stands both for a missing element and for one without a filter.
 */
export function useLeagueElementFilter(element: OptionalSource<LeagueElement>) {
  return computed(() => toValue(element)?.usedFilter ?? null)
}

export function useLeagueEventsCount({
  leagueElement,
  doExcludeMainEvents,
  doIncludeOutrightEvents,
}: {
  leagueElement: OptionalSource<Pick<LeagueElement, 'counters'>>
  doExcludeMainEvents?: Switch
  doIncludeOutrightEvents?: Switch
}) {
  return computed(() => {
    const counters = toValue(leagueElement)?.counters
    if (!counters) return 0
    // This switch is tested first, so it wins when both are on. With live 2, prematch 5 and
    // outright 1, the count is 1 here and 7 with both switches off.
    if (toValue(doExcludeMainEvents)) return counters.outright
    return toValue(doIncludeOutrightEvents) ? counters.total : counters.live + counters.prematch
  })
}

export function useLeagueId(league: OptionalSource<League>) {
  return computed(() => toValue(league)?.id ?? null)
}

/**
 * Only the league and its logo may be missing; the representation is read without a check.
 */
export function useLeagueLogoUrl(league: OptionalSource<League>) {
  return computed(() => toValue(league)?.representation.logo ?? null)
}

/** The prefix for the keys of a list's fragments. */
export function createSportlineFragmentBasisKey({
  sportId,
  salt,
}: {
  sportId?: OptionalSource<string>
  salt?: OptionalSource<string>
}) {
  // Both sources are read inside the computed value, so a change in either gives a new prefix.
  return computed(() => createSportlineFragmentBasisKeyValue({ sportId: toValue(sportId), salt: toValue(salt) }))
}
