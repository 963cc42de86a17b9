import type { NavigationFailure, RouteLocationRaw, RouteLocationResolved, Router } from 'vue-router'
import type { ForceBackResult } from './history/ForceBackResult'
import type { RouteConfigs } from './routeConfigs'
import type {
  BlankRouteRecord,
  DefaultRouteRecord,
  ModalRouteRecord,
  PrefetchRouteRecord,
} from './records/routeRecords'
import type { RouteHref } from './routeAddresses'

export interface ReplaceOptions {
  /** The new entry starts at the top of the page. */
  resetScrollPosition?: boolean
}

export interface PushOptions extends ReplaceOptions {
  /** The page stays scrolled as it is. */
  saveScrollPosition?: boolean
  /** Do nothing while a back or forward is under way. */
  cancelOnPopstate?: boolean
}

export type RedirectCode = 301 | 302

export type NavigationResult = Promise<NavigationFailure | void | undefined>

/** The router as the application sees it: all of vue-router, and the application's own operations. */
export interface AppRouter extends Router {
  push(location: RouteLocationRaw, options?: PushOptions): NavigationResult
  replace(location: RouteLocationRaw, options?: ReplaceOptions): NavigationResult

  /** Calls off the navigation under way, if there is one: the page on show stays, under its own address. */
  stay(): void
  /** Never leaves the application: on the first entry it opens the fallback, or the home page. */
  back(fallback?: RouteLocationRaw | null): void
  backAsync(fallback?: RouteLocationRaw | null): Promise<void>
  /** Goes back, also over the entries that frames and outside pages have added. */
  forceBack(fallback?: RouteLocationRaw | null): void
  /** Gives `NONE`, and stays, when there are no such entries. */
  forceBackAsync(): Promise<ForceBackResult>

  /** Leaves the whole stack of modal pages. Gives true when a close listener prevented it. */
  closeModal(): Promise<boolean>
  /** Collapses the stack of modal pages into one entry that shows the location. */
  replaceModal(location: RouteLocationRaw): Promise<void>

  // The status code reaches the prerender server only; for a customer these are the plain push and location.
  push301(location: RouteLocationRaw, options?: PushOptions): NavigationResult
  push302(location: RouteLocationRaw, options?: PushOptions): NavigationResult
  pushRedirect(location: RouteLocationRaw, code: RedirectCode, options?: PushOptions): NavigationResult
  resolve301location(location: RouteLocationRaw): RouteLocationRaw
  resolve302location(location: RouteLocationRaw): RouteLocationRaw
  resolveRedirectLocation(location: RouteLocationRaw, code: RedirectCode): RouteLocationRaw
  /** `resolve`, without the prerender server's query parameters. */
  resolveLocation(location: RouteLocationRaw): RouteLocationResolved

  /** Every guard passes its redirect through this: it notes `replace` and `state`, and keeps the way back open. */
  next(location: RouteLocationRaw | undefined): RouteLocationRaw | undefined
  isReplaced(): boolean
  isModalReplaced(): boolean
  doSaveScrollPosition(): boolean
  isPopStateDetected(): boolean
  /** Clears the flags of the navigation that has just ended. */
  processAfterEach(): void

  getParam(name: string): RouteLocationResolved['params'][string] | undefined
  getQuery(name: string): RouteLocationResolved['query'][string] | undefined
  getName(): RouteLocationResolved['name']
  getHref(location: RouteLocationRaw): RouteHref
  /** False for the page that is already shown. */
  canNavigateTo(location: RouteLocationRaw): boolean
  getPrevHistoryUrl(): string | undefined
  isOpenedByPush(): boolean
  removePushQuery(): NavigationResult
  setSeoConfigs(configs: RouteConfigs): void

  /** A page in the phone layout, under the header. */
  addDefaultRoute(record: DefaultRouteRecord): AppRouter
  /** A page with a top bar in place of the header. */
  addModalRoute(record: ModalRouteRecord): AppRouter
  /** A modal page for customers only, whatever `access` the record gives. */
  addProfileRoute(record: ModalRouteRecord): AppRouter
  /** A modal page of the profile with the record's own `access`. */
  addAnonymousProfileRoute(record: ModalRouteRecord): AppRouter
  /** A page without any layout. */
  addBlankRoute(record: BlankRouteRecord): AppRouter
  addLandingRoute(record: BlankRouteRecord): AppRouter
  /** An address without a page: its prefetcher says where to go. */
  addPrefetchRoute(record: PrefetchRouteRecord): AppRouter
}
