import type { Rolldown } from 'vite'

/** What the route "/" waits for. Nearly every start lands there. */
export const HOME_MODULES = [
  'src/home/pages/CasinoHomeRoutePage.vue',
  'src/home/pages/CasinoHomePagePrefetch.ts',
  'src/home/banners/top/TopBannersRouteComponent.vue',
  'src/sportline/pages/navigation-views/NavigationSportEventsRouteComponent.vue',
  'src/sportline/pages/navigation-views/NavigationMainContentLoaderRouteComponent.vue',
]

/**
 * The three stages of the start and the home page, each one file with all that it imports. Left to itself the bundler cuts them into
 * a hundred small files, one for every set of pages that shares a module.
 */
export const startChunks: Rolldown.CodeSplittingGroup[] = [
  { name: 'early', test: /src[\\/]start[\\/]bootstrapApplication\.ts$/, priority: 3 },
  { name: 'boot', test: /src[\\/]stores[\\/]boot[\\/]bootPrefetch\.ts$/, priority: 2 },
  { name: 'app', test: /src[\\/]shell[\\/]start[\\/]startApp\.ts$/, priority: 1 },
  { name: 'home', test: (id) => HOME_MODULES.some((module) => id.endsWith(module)), priority: 0 },
]
