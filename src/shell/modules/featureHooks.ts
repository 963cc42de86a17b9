import type { App, Component } from 'vue'
import { headerBarLogoComponentKey } from '@/gamification/vip/landings/survey/headerBarLogoComponentKey'
import { useBannersStore } from '@/home/banners/model/useBannersStore'
import type { AppRouter } from '@/routing/AppRouter'
import { importComponent } from '@/routing/lazy/importComponent'
import HeaderBarLogo from '@/shell/header/HeaderBarLogo.vue'
import TheBetsSlipRootView from '@/slip/screens/TheBetsSlipRootView.vue'
import { useSportlineGlobalEventsStore } from '@/sportline/data/broadcast/useSportlineGlobalEventsStore'
import { inSpareTime } from '@/stores/first-content/spareTime'

// Where features join the shell, apart from their routes. This file is part of the first script, so a view that is not tiny
// is listed as `getAsyncComponent(() => import(…))`. What only a customer needs joins `customerHooks.ts`.

/**
 * Run at start, when the stores hold the start-up answers and before the router exists. The start does not wait
 * for what they return.
 */
export const START_STEPS: readonly ((app: App) => unknown)[] = [
  () => useSportlineGlobalEventsStore().initSportlineEvents(),
  () => useBannersStore().prefetchBanners(),
  (app) => app.provide(headerBarLogoComponentKey, HeaderBarLogo),
]

/** Run for a guest once the page is loaded, at start and after each logout. Their watchers end with the next login. */
export const GUEST_STEPS: readonly ((router: AppRouter) => unknown)[] = [
  () => inSpareTime(() => void importComponent(() => import('@/auth/captcha/initCaptchas')).then((init) => init())),
]

/** Shown beside the tab bar, a frame after the first page. */
export const BOTTOM_SHEETS: readonly Component[] = [TheBetsSlipRootView]
