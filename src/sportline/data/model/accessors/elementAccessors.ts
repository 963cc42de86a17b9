/*
 * Derives reactive values from catalog records and from the elements that group events by sport,
 * region and league. Each function takes a ref, a getter or a plain value and unwraps it inside a
 * computed, so the result follows its source. The field accessors turn a missing record into null,
 * while the region and sport element functions need a record that is there.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { RegionElement, SportElement } from '@/sportline/data/model/elements'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { filterEmptyRegionElements } from '@/sportline/data/model/treeTransforms'
import type { OptionalSource } from './OptionalSource'

export type Switch = OptionalSource<boolean>

export function useLeagueFieldRef(element: OptionalSource<{ league?: League | null }>) {
  return computed(() => toValue(element)?.league ?? null)
}

export function useRegionFieldRef(element: OptionalSource<{ region?: Region | null }>) {
  return computed(() => toValue(element)?.region ?? null)
}

export function useSportFieldRef(element: OptionalSource<{ sport?: Sport | null }>) {
  return computed(() => toValue(element)?.sport ?? null)
}

export function useSportlineRegionLeagueElements({
  regionElement,
  isDisplayOutrightEventsEnabled,
}: {
  regionElement: MaybeRefOrGetter<RegionElement>
  isDisplayOutrightEventsEnabled?: Switch
}) {
  const leagueElements = computed(() => {
    // A missing switch counts as off. A league with no sport events and two outright events is
    // then left out, and with the switch on the list passes through unfiltered, empty leagues
    // included.
    const { leagues } = toValue(regionElement)
    return toValue(isDisplayOutrightEventsEnabled)
      ? leagues
      : leagues.filter(({ sportEvents }) => sportEvents.length > 0)
  })
  return { leagueElements }
}

export function useSportlineSportRegionElements(sportElement: MaybeRefOrGetter<SportElement>) {
  return {
    sport: computed(() => toValue(sportElement).sport),
    sportId: computed(() => toValue(sportElement).sport.id),
    regionElements: computed(() => filterEmptyRegionElements(toValue(sportElement).regions)),
  }
}

export function useSportRepresentationFamilyRef(sport: OptionalSource<Sport>) {
  // This is the server's family, which can differ from the url name in `sport.family`.
  return computed(() => toValue(sport)?.representation.family ?? null)
}

/** Whether the sport's score is told in goals. */
export function useDoUseGoalsRef(family: OptionalSource<string>) {
  // The comparison is exact and the constants are in lower case, so "Soccer" would not match.
  return computed(() => toValue(family) === SportFamily.Soccer || toValue(family) === SportFamily.IceHockey)
}

export function createSportlineFragmentBasisKeyValue({
  sportId,
  salt,
}: {
  sportId?: string | null
  salt?: string | null
}): string {
  // Missing and empty parts drop out together with their separator: "1" and "a" give "1_a", "1"
  // alone gives "1", and neither gives an empty string.
  return [sportId, salt].filter(Boolean).join('_')
}
