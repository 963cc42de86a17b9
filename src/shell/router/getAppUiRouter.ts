/*
 * Turns a Vue Router instance into the application's own router. Its `push`, `replace` and `next`
 * raise flags in a shared state that describe the navigation under way; guards read them through
 * the wrapper, and `processAfterEach` lowers them when the navigation is over. The history and
 * redirect operations are built on the same `push` and `replace`, so they raise the flags too.
 * Routes of all kinds are registered through one helper, which differs only in the configuration
 * it is handed.
 */
import type { RouteLocationRaw, Router, RouteRecordRaw } from 'vue-router'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { ModalOpenedRouteError } from '@/kernel/errors/app/AppError'
import type { AppRouter, PushOptions, ReplaceOptions } from '@/routing/AppRouter'
import { mergeHistoryState } from '@/routing/history/historyState'
import { isSameRoute } from '@/routing/isSameRoute'
import type { BaseRouteRecord } from '@/routing/records/routeRecords'
import { protectRoute } from '@/routing/records/siteConfigProtection'
import { createGetHref } from '@/routing/routeAddresses'
import { notifyRoutesChanged } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'
import { createHistoryOperations } from './historyOperations'
import { createRedirectOperations } from './redirectOperations'
import {
  getBlankRouteConfig,
  getPhoneDefaultRouteConfig,
  getPhoneTopBarRouteConfig,
  getPrefetchRouteConfig,
} from './routeBuilders'
import { useRouterState } from './routerState'

/**
 * A navigation stopped by this error counts as settled, and its promise resolves with `undefined`.
 * Other errors are thrown on to the caller.
 */
function ignoreModalOpened(error: unknown): void {
  if (!(error instanceof ModalOpenedRouteError)) throw error
}

/**
 * State can only travel with an object, so a string is resolved into its parts first: `/b?x=1`
 * becomes path `/b` with query `x=1`. In an object, the zero overrides a `scrollTop` that its
 * state already has.
 */
function withResetScrollPosition(router: Router, location: RouteLocationRaw) {
  if (typeof location !== 'string') return { ...location, state: { ...location.state, scrollTop: 0 } }
  const { path, query, hash } = router.resolve(location)
  return { path, query, hash, state: { scrollTop: 0 } }
}

/** Wraps the router, once for the application. */
export function getAppUiRouter(router: Router): AppRouter {
  const state = useRouterState()
  const store = useRouterStore()
  const { currentRoute } = router

  // Both set every flag: they may supersede a navigation whose flags are still up.
  function push(location: RouteLocationRaw, options: PushOptions = {}) {
    // This must come before the flags are set, or the abandoned push would overwrite those of the
    // step back that is still running.
    if (options.cancelOnPopstate && store.isPopStateDetected) return Promise.resolve()
    // Vue Router replaces the entry on a push whose location says `replace: true`, so the flag has
    // to follow the location and not the method called.
    state.isRouteReplace = typeof location !== 'string' && location.replace === true
    state.doSaveScrollPosition = Boolean(options.saveScrollPosition)
    return router.push(applyScrollOption(location, options)).catch(ignoreModalOpened)
  }

  function replace(location: RouteLocationRaw, options: ReplaceOptions = {}) {
    state.isRouteReplace = true
    state.doSaveScrollPosition = false
    return router.replace(applyScrollOption(location, options)).catch(ignoreModalOpened)
  }

  function applyScrollOption(location: RouteLocationRaw, { resetScrollPosition }: ReplaceOptions) {
    return resetScrollPosition ? withResetScrollPosition(router, location) : location
  }

  function add({ name, requiredFlags }: BaseRouteRecord, route: RouteRecordRaw): AppRouter {
    router.addRoute(route)
    if (requiredFlags) protectRoute(name, requiredFlags)
    // Listeners are told last, when both the route and its required flags are in place.
    notifyRoutesChanged()
    return wrapper
  }

  const wrapper: AppRouter = {
    ...router,
    // The spread above copies plain values once. Without these accessors, setting `listening` on
    // the wrapper would never reach the router.
    get listening() {
      return router.listening
    },
    set listening(value) {
      router.listening = value
    },

    push,
    replace,
    // Pushing the address already on show supersedes the navigation under way. With no next route
    // name there is nothing to stop.
    stay: () => void (store.nextRouteName && push(currentRoute.value.fullPath)),
    ...createHistoryOperations(router, replace),
    ...createRedirectOperations(router, push),

    next(location) {
      // An entry that cannot be opened would catch every further step back, so the redirect takes its place.
      const redirect =
        location && store.isPopStateDetected
          ? { ...withResetScrollPosition(router, location), replace: true }
          : location
      // An empty result or a plain string goes back to the guard untouched. On a step back a
      // string has become an object by now: a guest who steps back to `/profile` gets the login
      // page with `replace: true` and `scrollTop: 0` beside its `toRoute`.
      if (typeof redirect !== 'object') return redirect
      if (redirect.replace) state.isRouteReplace = true
      if (redirect.state) mergeHistoryState(redirect.state)
      return redirect
    },
    isReplaced: () => state.isRouteReplace,
    isModalReplaced: () => state.isModalReplace,
    doSaveScrollPosition: () => state.doSaveScrollPosition,
    isPopStateDetected: () => store.isPopStateDetected,
    // A failed navigation has to come through here as well. A flag left up would describe the next
    // navigation, and a push with `cancelOnPopstate` would be dropped.
    processAfterEach() {
      state.isRouteReplace = state.isModalReplace = state.doSaveScrollPosition = false
      store.resetPopState()
    },

    getParam: (name) => currentRoute.value.params[name],
    getQuery: (name) => currentRoute.value.query[name],
    getName: () => currentRoute.value.name,
    getHref: createGetHref(router),
    canNavigateTo: (location) => !isSameRoute(router.resolve(location), currentRoute.value),
    getPrevHistoryUrl: () => store.previousRouteUrl,
    isOpenedByPush: () => Boolean(currentRoute.value.query[QueryParameterName.FROM_PUSH]),
    removePushQuery() {
      const { name, params, query } = currentRoute.value
      // Vue Router leaves a parameter that is `undefined` out of the address, so
      // `/list?is-push=1&x=2` becomes `/list?x=2`, without a new history entry.
      return replace({ name, params, query: { ...query, [QueryParameterName.FROM_PUSH]: undefined } })
    },
    setSeoConfigs: (configs) => void (state.customSeoConfigs = configs),

    addDefaultRoute: (record) => add(record, getPhoneDefaultRouteConfig(record)),
    addModalRoute: (record) => add(record, getPhoneTopBarRouteConfig(record)),
    // The role comes after the spread, so it wins over an `access` in the record itself.
    addProfileRoute: (record) => wrapper.addModalRoute({ ...record, access: CustomerRouteAccessRole.AUTHORIZED }),
    addAnonymousProfileRoute: (record) => wrapper.addModalRoute(record),
    addBlankRoute: (record) => add(record, getBlankRouteConfig(record, { isBlank: true })),
    addLandingRoute: (record) => add(record, getBlankRouteConfig(record, { isLanding: true })),
    addPrefetchRoute: (record) => add(record, getPrefetchRouteConfig(record)),
  }
  return wrapper
}
