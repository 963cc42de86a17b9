import { defineStore } from 'pinia'
import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import type { RouteLocationNormalized } from 'vue-router'
import { takeBackPress } from './history/backPresses'
import { getHistoryPosition, getHistoryState } from './history/historyState'
import { getFullUrlFromPath } from './routeAddresses'
import { parseRouteConfigs, type RouteConfigs } from './routeConfigs'
import { getRouteName, isRouteAllowed } from './routePredicates'

/** Where the visitor is, in the route table and in the history. Only the router writes it. */
export const useRouterStore = defineStore('router', () => {
  const seoConfigs = shallowRef<RouteConfigs>({})
  const currentRoute = shallowRef<RouteLocationNormalized | null>(null)
  const previousRoute = shallowRef<RouteLocationNormalized | null>(null)
  const currentRouteFullUrl = ref(window.location.href)
  const realCurrentRouteName = ref('')
  /** Of the history entry before this one, which after a back is not the page just left. */
  const previousRouteName = ref<string>()
  const previousRouteUrl = ref<string>()
  /** The destination of the navigation under way. */
  const nextRouteName = ref<string>()
  /** The modal page's top bar shows a back arrow, not a close cross. */
  const isBackButtonInTopBar = ref(false)
  /** A back or forward is under way. */
  const isPopStateDetected = ref(false)
  /** The history is passing pages that nobody has asked for, on the way to the one that replaces them. */
  const isPassingPages = ref(false)

  // Positions in the history.
  let firstIndex = 0
  let currentIndex = 0
  let lastNoModalIndex = 0
  const lastAnonymousRouteIndex = ref(0)
  const lastAuthorizedRouteIndex = ref(0)
  // The last entry of a kind may be left by a back, or replaced, so the earlier ones are kept too.
  const noModalIndices: number[] = []
  const anonymousIndices: number[] = []
  const authorizedIndices: number[] = []

  const currentRouteName = computed(() => getRouteName(currentRoute.value))
  const isCurrentRouteHasTopBar = computed(() => Boolean(currentRoute.value?.meta.hasTopBar))

  function onPopState(event: PopStateEvent) {
    const state = getHistoryState()
    // A plain link to the entry's own address makes no new one, but the event looks as if it did, and the router would count it.
    if (state && !event.state) {
      event.stopImmediatePropagation()
      isPopStateDetected.value = true
      return void window.dispatchEvent(new PopStateEvent('popstate', { state }))
    }
    // The router undoes a refused move by a move of its own, and no navigation follows that one.
    const isBackOnShownPage = state?.position === currentIndex && state.current === currentRoute.value?.fullPath
    if (takeBackPress(currentIndex, isBackOnShownPage)) event.stopImmediatePropagation()
    else if (!isBackOnShownPage) isPopStateDetected.value = true
  }

  // The store is older than the router, so the flag is up before the guards of a back or forward run.
  window.addEventListener('popstate', onPopState)
  onScopeDispose(() => window.removeEventListener('popstate', onPopState))

  /** Entries before this position belong to other pages or to an earlier run, and no jump may reach them. */
  function setFirstRouteIndex(index: number) {
    firstIndex = currentIndex = lastNoModalIndex = index
    lastAnonymousRouteIndex.value = lastAuthorizedRouteIndex.value = index
  }

  /** Notes whether the current entry is of a kind, and gives the last one that is. */
  function trackLastIndex(indices: number[], isOfKind: boolean): number {
    while ((indices.at(-1) ?? -1) >= currentIndex) indices.pop()
    if (isOfKind) indices.push(currentIndex)
    return indices.at(-1) ?? firstIndex
  }

  function setCurrentRoute(route: RouteLocationNormalized, href: string) {
    previousRoute.value = currentRoute.value
    currentRoute.value = route
    currentRouteFullUrl.value = getFullUrlFromPath(href)

    const { access, hasTopBar } = route.meta
    currentIndex = getHistoryPosition()
    lastNoModalIndex = trackLastIndex(noModalIndices, !hasTopBar)
    lastAnonymousRouteIndex.value = trackLastIndex(anonymousIndices, isRouteAllowed(access, false))
    lastAuthorizedRouteIndex.value = trackLastIndex(authorizedIndices, isRouteAllowed(access, true))
  }

  const getDeltaTo = (index: number) => Math.min(0, index - currentIndex)

  return {
    seoConfigs,
    currentRoute,
    previousRoute,
    currentRouteName,
    currentRouteFullUrl,
    realCurrentRouteName,
    previousRouteName,
    previousRouteUrl,
    nextRouteName,
    isBackButtonInTopBar,
    isCurrentRouteHasTopBar,
    isPopStateDetected,
    isPassingPages,
    lastAnonymousRouteIndex,
    lastAuthorizedRouteIndex,

    handleAppRouteConfigs: ({ routing }: { routing: string }) => void (seoConfigs.value = parseRouteConfigs(routing)),
    setFirstRouteIndex,
    getShownPosition: () => currentIndex,
    setCurrentRoute,
    setBackButtonInTopBar: (value: boolean) => void (isBackButtonInTopBar.value = value),
    setRealCurrentRouteName: (name: string) => void (realCurrentRouteName.value = name),
    setPreviousRouteName: (name?: string) => void (previousRouteName.value = name),
    setPreviousRouteUrl: (url?: string) => void (previousRouteUrl.value = url),
    setNextRouteName: (name?: string) => void (nextRouteName.value = name),
    resetPopState: () => void (isPopStateDetected.value = false),

    /** The jump that leaves the stack of modal pages; 0 when there is none. */
    getModalRouteHistoryDelta: () => (window.history.length <= 1 ? 0 : getDeltaTo(lastNoModalIndex)),
    /** The jump to the last page that a customer may see. */
    getAuthorizedRouteHistoryDelta: () => getDeltaTo(lastAuthorizedRouteIndex.value),
    /** The jump to the last page that a guest may see; 0 when that is the first entry, which may never have been one. */
    getAnonymousRouteHistoryDelta: () =>
      lastAnonymousRouteIndex.value <= firstIndex ? 0 : getDeltaTo(lastAnonymousRouteIndex.value),
    /** The address that the visitor wanted before being sent to the login. */
    getLoginGatedRoute: () => getHistoryState()?.toRoute,
  }
})
