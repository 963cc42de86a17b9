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
  { name: 'early', test: /src[\\/]start[\\/]bootstrapApplication\.ts$/, priority: 3 },
  { name: 'boot', test: /src[\\/]stores[\\/]boot[\\/]bootPrefetch\.ts$/, priority: 2 },
  { name: 'app', test: (id) => APP_MODULES.some((module) => id.endsWith(module)), priority: 1 },
]
