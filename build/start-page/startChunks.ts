import type { Rolldown } from 'vite'

/** The shell, and what the route "/" shows: nearly every start lands there. */
export const APP_MODULES = [
  'src/shell/start/startApp.ts',
  'src/shell/tab-bar/TheTabBar.vue',
  'src/home/pages/CasinoHomeRoutePage.vue',
  'src/home/pages/CasinoHomePagePrefetch.ts',
  'src/home/banners/top/TopBannersRouteComponent.vue',
  'src/sportline/pages/navigation-views/NavigationSportEventsRouteComponent.vue',
  'src/sportline/pages/navigation-views/NavigationMainContentLoaderRouteComponent.vue',
]

/**
 * The three stages of the start, each one file with all that it imports. Left to itself the bundler cuts them into
 * a hundred small files, one for every set of pages that shares a module.
 */
export const startChunks: Rolldown.CodeSplittingGroup[] = [
  // The stand-ins load before anything else and share a file with the app, which they must not wait for.
  { name: 'early', test: /[\\/](bootstrapApplication|sharingStandIns)\.ts$/, priority: 4 },
  // As it loads, the router catches a parse error, for which the engine reads the whole file that it lies in again.
  { name: 'router', test: /node_modules[\\/]vue-router[\\/]/, priority: 3 },
  { name: 'boot', test: /src[\\/]stores[\\/]boot[\\/]bootPrefetch\.ts$/, priority: 2 },
  { name: 'app', test: (id) => APP_MODULES.some((module) => id.endsWith(module)), priority: 1 },
]
