/*
 * Holds the short-lived state that pages of the line share: a date filter to carry over, a route
 * name for reloading filters, the current section and whether the filter is mounted. Values change
 * through the setters, which turn missing input into null or the default section. The carried
 * filter is first normalized, so readers find either a filter with a period or null.
 */
import { defineStore } from 'pinia'
import { ref, shallowRef } from 'vue'
import type { SportDateTimeFilter, SportlineFilterKickoffPeriod } from '@/sportline/data/model/dateTimeFilter'
import type { RouteName } from '@/vocabulary/routes/routeNames'

export enum SportlineNavigationSection {
  Default = 'default',
  CyberSport = 'cyber-sport',
}

/** A date filter as the sports list hands it over, with its bounds as decimal texts. */
export interface BetweenPagesFilter {
  period?: SportlineFilterKickoffPeriod | null
  from?: string | null
  to?: string | null
}

/**
 * Tests the text and not the number, so '0' is kept as the bound 0, while an empty or missing text
 * gives undefined.
 */
const parseBound = (text?: string | null) => (text ? Number.parseInt(text, 10) : undefined)

export function normalizeSportlineNavigationBetweenPagesFilter(
  filter?: BetweenPagesFilter | null,
): SportDateTimeFilter | undefined {
  // Bounds without a period are dropped, as the period is what makes a filter.
  if (!filter?.period) return undefined
  const { period, from, to } = filter
  return { activeKickoffPeriod: period, customDateFrom: parseBound(from), customDateTo: parseBound(to) }
}

/** What one page of the line leaves for the next. */
export const useSportlineNavigationStore = defineStore('sportline-navigation', () => {
  const sportlineNavigationBetweenPagesFilter = shallowRef<SportDateTimeFilter | null>(null)
  const sportlineReloadFiltersLocation = ref<RouteName | null>(null)
  const sportlineNavigationSection = ref(SportlineNavigationSection.Default)
  const isSportlineFilterMounted = ref(false)

  /** Only the period and the bounds travel: the live tab does not narrow the next page. */
  function setSportlineNavigationBetweenPagesFilter(filter?: SportDateTimeFilter | null): void {
    // The numeric bounds become texts because the normalizer takes the same form as the sports
    // list hands over. A sportlineType in the input is not passed on, and a missing filter has no
    // period, so it clears the stored one.
    sportlineNavigationBetweenPagesFilter.value =
      normalizeSportlineNavigationBetweenPagesFilter({
        period: filter?.activeKickoffPeriod,
        from: filter?.customDateFrom?.toString(),
        to: filter?.customDateTo?.toString(),
      }) ?? null
  }

  function setSportlineReloadFiltersLocation(name: RouteName | null): void {
    sportlineReloadFiltersLocation.value = name
  }

  // Called without a section, it goes back to the default one.
  function setSportlineNavigationSection(section?: SportlineNavigationSection | null): void {
    sportlineNavigationSection.value = section ?? SportlineNavigationSection.Default
  }

  function setSportlineFilterMounted(isMounted: boolean): void {
    isSportlineFilterMounted.value = isMounted
  }

  return {
    sportlineNavigationBetweenPagesFilter,
    sportlineReloadFiltersLocation,
    sportlineNavigationSection,
    isSportlineFilterMounted,
    setSportlineNavigationBetweenPagesFilter,
    setSportlineReloadFiltersLocation,
    setSportlineNavigationSection,
    setSportlineFilterMounted,
  }
})
