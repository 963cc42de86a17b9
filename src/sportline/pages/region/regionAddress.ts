/*
 * Holds the address rules of the region page: which url names count as broken, how a route becomes
 * a loading config, and where the back button leads. The route guard uses them in that order,
 * first testing the address, then building the config from it, then setting the back button.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { RouteLocationNormalized } from 'vue-router'
import { isString } from '@/kernel/guards/guards'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import type { CatalogLoadingConfig } from '@/sportline/pages/catalog-page/useCatalogPageState'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { useNavigationBackButtonStore } from '@/stores/navigation/useNavigationBackButtonStore'

type Route = Pick<RouteLocationNormalized, 'name' | 'params'>

export type RegionLoadingConfig = CatalogLoadingConfig

/**
 * Matches a day from 01 to 31, a month from 01 to 12 and four digits at the very end.
 * "cup-05-11-2023" matches, "cup-32-11-2023" and "cup-2023-11-05" do not. The calendar is not
 * checked, so "31-02-2023" matches as well.
 */
const DATE_AT_END = /(0[1-9]|[12]\d|3[01])-(0[1-9]|1[0-2])-\d{4}$/

/** Links whose region name ends in a date are about, and lead nowhere. */
export function getIsBrokenUrl({ params: { urlName } }: Pick<Route, 'params'>): boolean {
  // A route parameter can also be an array or missing; such an address does not count as broken.
  return isString(urlName) && DATE_AT_END.test(urlName)
}

export function useLoadRegionConfig(sources: {
  to: MaybeRefOrGetter<Route>
  sportlineNavigationBetweenPagesFilter?: OptionalSource<SportDateTimeFilter>
}) {
  // The id falls back to an empty string when the address has no region id, and a null filter
  // becomes undefined.
  const regionConfig = computed((): RegionLoadingConfig => ({
    id: getSportlinePageNavigationParameters(toValue(sources.to)).regionId ?? '',
    filter: toValue(sources.sportlineNavigationBetweenPagesFilter) ?? undefined,
  }))
  return { regionConfig }
}

export function useRegionNavigationBackButton() {
  const { setNavigationBackLocationGetter } = useNavigationBackButtonStore()
  return {
    activateBackButton: ({ sportFamily }: SportEventsPageIdentifier) =>
      setNavigationBackLocationGetter(() => resolveSportsPageLink({ urlName: sportFamily })),
  }
}
