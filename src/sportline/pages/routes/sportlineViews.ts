/*
 * Collects the navigation, content loader, phone menu and top banner into one object that route
 * modules spread into their records; the navigation view depends on the layout setting at that
 * moment.
 */
import type { PageViews } from '@/routing/records/routeRecords'
import { getPhoneMenuRouteComponent, getTopBannersRouteComponent } from '@/routing/records/sharedViews'
import {
  getSportlineNavigationLoaderRouteComponent,
  getSportlineNavigationRouteComponent,
} from '@/sportline/pages/navigation-views/navigationViews'

/** The views around every page of the line. */
export function getSportlineViews(): PageViews {
  return {
    navigation: getSportlineNavigationRouteComponent(),
    contentLoader: getSportlineNavigationLoaderRouteComponent(),
    phoneMenu: getPhoneMenuRouteComponent(),
    topBanner: getTopBannersRouteComponent(),
  }
}
