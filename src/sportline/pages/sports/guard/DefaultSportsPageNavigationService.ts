/*
 * Enters the sports page outside prerendering. A loaded tree is reused when the date filter has
 * not changed; otherwise it is loaded from scratch, and a failed wait is logged without stopping
 * the navigation. After a fresh load the family in the address is matched against the tree: a
 * missing sport is fetched, and an address that differs from the sport's own url name is
 * corrected.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { logger } from '@/kernel/logging/logger'
import type { AppRouter } from '@/routing/AppRouter'
import type { DateTimeFilterValue } from '@/sportline/data/date-filter/filterValues'
import { isCustomFilterCaseless } from '@/sportline/data/model/CustomFilter'
import { useSportlinePersistLocation } from '@/sportline/data/navigation/useSportlinePersistFilterStore'
import { getSportlinePageNavigationParameters } from '@/sportline/pages/addresses/getSportlinePageNavigationParameters'
import { isMissingRecordError } from '@/sportline/pages/catalog-page/isMissingRecordError'
import { isSportEventsSportsDateTimeFilterChanged } from '@/sportline/pages/sports/store/sportsListRules'
import { resolveSportsPageLink } from '@/sportline/presentation/links/pageLinks'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { BaseSportsPageNavigationService, type Redirect } from './BaseSportsPageNavigationService'

export class DefaultSportsPageNavigationService extends BaseSportsPageNavigationService {
  override async prefetch(router: AppRouter, to: RouteLocationNormalized): Promise<Redirect> {
    const redirect = await super.prefetch(router, to)
    if (redirect) return redirect

    const { store } = this
    // Taken before the reuse check, so a handed-over filter is used up even when nothing is
    // reloaded.
    const dateTimeFilter = this.getDateTimeFilter(to)
    useSportlinePersistLocation().setPersistLocation('sports', store.pageIdentifier)

    // No date filter counts as unchanged, so coming back without one keeps the list as it was.
    if (store.isLoaded && !this.isFilterChanged(dateTimeFilter)) {
      store.syncBackgroundRequests()
      this.markContentLoaded()
      return undefined
    }

    this.rootNavigation.setOnlyFirstRouteContentLoading(RouteName.SPORTLINE_PREMATCH_EVENTS)
    try {
      await this.loadFromScratch(dateTimeFilter)
    } catch (error) {
      logger.warn('The sports page opens unloaded', error)
    }
    // The page shows its own waiting, or the failure.
    if (!store.isLoaded) return undefined

    const { sportFamily } = getSportlinePageNavigationParameters(to)
    // The bare page and the custom filters name no sport, so there is nothing to look up.
    if (!sportFamily || isCustomFilterCaseless(sportFamily)) return undefined
    // In the full tree: a sport that only the date filter hides is not missing.
    const sport = store.activeListFilterSportElement?.sport
    if (!sport) return this.loadMissingSport(sportFamily)

    // Answered, not pushed, so that the router drops it when the visitor has gone elsewhere during the wait.
    const family = sport.navigationParameters.urlName
    // The comparison is exact, so letter case counts: an address with Tennis for a sport named
    // tennis is answered with a permanent redirect that keeps the query.
    if (family === sportFamily) return undefined
    return router.resolve301location({ name: to.name, params: { family }, query: to.query })
  }

  protected override checkAllowedFilter(family: string): Redirect {
    // The base result serves as a condition here: an allowed family stays undefined, and a refused
    // one leads to the sports page instead of the 404 route.
    return super.checkAllowedFilter(family) && resolveSportsPageLink()
  }

  private isFilterChanged(filter: DateTimeFilterValue): boolean {
    return !!filter && isSportEventsSportsDateTimeFilterChanged(filter, this.store.sportsListFilter)
  }

  private async loadMissingSport(family: string): Promise<Redirect> {
    try {
      await this.store.loadMissingSport(family)
      return undefined
    } catch (error) {
      // A sport that does not exist leads back to the sports page. Other errors are rethrown, so
      // that an outage is not mistaken for a missing sport.
      if (isMissingRecordError(error)) return resolveSportsPageLink()
      throw error
    }
  }
}
