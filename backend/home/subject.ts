/*
 * Supplies the home page's settings and the row of shortcut tiles at its top. The tiles come from
 * the tile helper and lead either to a page of their own or to a shared event list narrowed by a
 * family. The favourites tile is spread into a new object because its id must be the shared
 * constant rather than the one derived from its class name.
 */
import { HomePageType } from '@/api/enums/settings'
import { ShowcaseNavigationItemId } from '@/home/pages/showcase/showcaseItem'
import { CustomFilter } from '@/sportline/data/model/CustomFilter'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { defineSubject } from '@backend/core/defineSubject'

const { SPORTLINE_LIVE_EVENTS: LIVE, SPORTLINE_PREMATCH_EVENTS: SPORTS } = RouteName

/**
 * Derives the id from the class name, so 'live' becomes showcase-live and class names must differ
 * within the row. The family travels as JSON text, {"family":"soccer"} for football, and without
 * one the route parameters stay undefined.
 */
export function tile(className: string, caption: string, icon: string, routeName: string, family?: string) {
  return {
    id: `showcase-${className}`,
    caption,
    routeName,
    icon: { name: icon },
    props: { className, routeParams: family && JSON.stringify({ family }) },
  }
}

/** The home page's settings and shortcuts. The line answers for its events. */
export const home = defineSubject({
  name: 'home',

  siteConfig: { settings: { homePageType: HomePageType.SPORTS } },

  navigation: {
    TOP_SHOWCASE_NAVIGATION: [
      tile('live', 'In play', CommonIconName.STREAM_ROUNDED, LIVE),
      tile('soccer', 'Football', CommonIconName.SPORT_SOCCER, SPORTS, 'soccer'),
      tile('tennis', 'Tennis', CommonIconName.SPORT_TENNIS, SPORTS, 'tennis'),
      tile('basketball', 'Basketball', CommonIconName.SPORT_BASKETBALL, SPORTS, 'basketball'),
      tile('cybersport', 'Esports', CommonIconName.GAMEPAD_OUTLINE, RouteName.SPORTLINE_CYBERSPORT),
      tile('today', 'Today', CommonIconName.CALENDAR, RouteName.SPORTLINE_PREMATCH_TODAY),
      // These two come and go, so they stand where they move no other tile.
      tile('zero-margin', 'Best odds', CommonIconName.SPORTLINE_HIGHEST_ODDS, SPORTS, CustomFilter.ZeroMargin),
      {
        ...tile('favorite-events', 'Favourites', CommonIconName.STAR_ALT, LIVE, CustomFilter.Favorites),
        id: ShowcaseNavigationItemId.SPORTLINE_FAVORITE_EVENTS,
      },
    ],
  },
})
