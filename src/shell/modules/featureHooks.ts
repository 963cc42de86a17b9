import type { App, Component } from 'vue'
import { useRecaptchaV3 } from '@/auth/captcha/recaptcha/useRecaptchaV3'
import { useTurnstileCaptcha } from '@/auth/captcha/useTurnstileCaptcha'
import { useBannersStore } from '@/home/banners/model/useBannersStore'
import type { AppRouter } from '@/routing/AppRouter'
import { importComponent } from '@/routing/lazy/importComponent'
import TheBetsSlipRootView from '@/slip/screens/TheBetsSlipRootView.vue'
import { useSportlineGlobalEventsStore } from '@/sportline/data/broadcast/useSportlineGlobalEventsStore'
import { useCustomerBalanceUpdateStore } from '@/stores/balance/useCustomerBalanceUpdateStore'

// Where features join the shell, apart from their routes. This file is part of the first script, so a view that is not tiny
// is listed as `getAsyncComponent(() => import(…))`.

/**
 * Run at start, when the stores hold the start-up answers and before the router exists. The start does not wait
 * for what they return.
 */
export const START_STEPS: readonly ((app: App) => unknown)[] = [
  () => useSportlineGlobalEventsStore().initSportlineEvents(),
  () => useBannersStore().prefetchBanners(),
]

/**
 * The first batch of a customer, at start and after each login. All are started before any is awaited, so that they
 * travel together. At start the splash waits for them, and a failure that is not silent ends on the error screen.
 */
export const ACCOUNT_REQUESTS: readonly (() => unknown)[] = [
  // Loaded here so that a guest never pays for it. Its requests follow in a batch of their own.
  () => importComponent(() => import('@/bonuses/loadAccountBonuses')).then((load) => load()),
  () => useCustomerBalanceUpdateStore().loadData(),
]

/** Run for a guest once the page is loaded, at start and after each logout. Their watchers end with the next login. */
export const GUEST_STEPS: readonly ((router: AppRouter) => unknown)[] = [
  () => useRecaptchaV3().initRecaptchaV3(),
  () => useTurnstileCaptcha().initTurnstileCaptcha(),
]

/** Shown beside the tab bar, a frame after the first page. */
export const BOTTOM_SHEETS: readonly Component[] = [TheBetsSlipRootView]

/** Mounted in every layout for as long as a customer is logged in. */
export const AUTHORIZED_VIEWS: readonly Component[] = []
