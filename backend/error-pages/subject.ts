/*
 * Declares a subject whose one contribution is the navigation list `ERROR_404_NAVIGATION`, with
 * links to the home, live and pre-match pages.
 */
import { defineSubject } from '@backend/core/defineSubject'
import { RouteName } from '@/vocabulary/routes/routeNames'

export const errorPages = defineSubject({
  name: 'error-pages',

  navigation: {
    ERROR_404_NAVIGATION: [
      { id: 'home', caption: 'Home', routeName: RouteName.HOME },
      { id: 'live', caption: 'Live', routeName: RouteName.SPORTLINE_LIVE_EVENTS },
      { id: 'sports', caption: 'Sports', routeName: RouteName.SPORTLINE_PREMATCH_EVENTS },
    ],
  },
})
