/*
 * Holds the steps shared by the ways of entering the sports page. The base prefetch reads the
 * family from the address and either answers with a redirect or records the family as the page's
 * identity and selection. Subclasses await it first, return its redirect if there is one, and then
 * take the date filter and load.
 */
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import type { AppRouter } from '@/routing/AppRouter'
import type { DateTimeFilterValue } from '@/sportline/data/date-filter/filterValues'
import { CustomFilter, isOptionalFilterSportFamily } from '@/sportline/data/model/CustomFilter'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import { useSportlineNavigationStore } from '@/sportline/data/navigation/useSportlineNavigationStore'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { useSportlineBreadcrumbsStore } from '@/sportline/pages/breadcrumbs/useSportlineBreadcrumbsStore'
import { useSportlineSportsStore } from '@/sportline/pages/sports/store/useSportlineSportsStore'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { useRootNavigationStore } from '@/stores/navigation/useRootNavigationStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** Nothing lets the navigation go on. */
export type Redirect = RouteLocationRaw | undefined

export abstract class BaseSportsPageNavigationService {
  protected readonly store = useSportlineSportsStore()
  protected readonly rootNavigation = useRootNavigationStore()

  /** Checks the family that the address names, and selects it. */
  async prefetch(router: AppRouter, to: RouteLocationNormalized): Promise<Redirect> {
    // Lower-cased once here, so the check, the page identifiers and the selection all work with
    // the same form: Tennis becomes tennis.
    const sportFamily = getSportlinePageNavigationParameters(to).sportFamily.toLowerCase()
    if (isSportFamilyEquals(CustomFilter.ZeroMarginDeprecated, sportFamily)) {
      return router.resolve301location(resolveSportsPageLink({ urlName: CustomFilter.ZeroMargin }))
    }

    const redirect = this.checkAllowedFilter(sportFamily)
    // Has to stay ahead of the writes below, so that a refused address leaves the previous
    // selection untouched.
    if (redirect) return redirect

    this.store.setPageIdentifier({ sportFamily })
    useSportlineBreadcrumbsStore().setPageIdentifier({ sportFamily })
    this.store.setSelectedSportFamily(sportFamily || null)
    return undefined
  }

  protected checkAllowedFilter(family: string): Redirect {
    // The answer for a family that is not allowed is the 404 route, unless a subclass overrides
    // it.
    const isAllowed = isOptionalFilterSportFamily(family, this.store.allowedSportFamily, this.store.customFilters)
    return isAllowed ? undefined : { name: RouteName.ERROR_NOT_FOUND_404 }
  }

  /** The route's own filter wins over one that another page has handed over, which is used up either way. */
  protected getDateTimeFilter(to: RouteLocationNormalized): DateTimeFilterValue {
    const navigation = useSportlineNavigationStore()
    const handedOver = navigation.sportlineNavigationBetweenPagesFilter
    // Cleared after the read above. Call this method once for each navigation, because a second
    // call would find null and lose the handed-over filter.
    navigation.setSportlineNavigationBetweenPagesFilter(null)
    return to.meta.dateFilter ?? handedOver
  }

  protected markContentLoaded(): void {
    this.rootNavigation.setRouteContentLoaded(RouteName.SPORTLINE_PREMATCH_EVENTS)
  }

  /** A failure of the first load goes to the global handling; the navigation waits only for the loaded state. */
  protected async loadFromScratch(dateTimeFilter: DateTimeFilterValue): Promise<void> {
    // The request promise is deliberately not awaited, so its rejection does not reach the caller
    // through this line. The content is marked as loaded on success and failure alike, which keeps
    // the loading state from hanging.
    void this.store.initialRequests({ dateTimeFilter }).finally(() => this.markContentLoaded())
    await this.store.awaitStateIsLoaded()
  }
}
