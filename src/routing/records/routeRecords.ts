import type { Component } from 'vue'
import type { RouteLocationNormalized, RouteLocationResolved, RouteMeta } from 'vue-router'
import type { SiteConfigFlag } from '@/api/site-config/siteConfigSettings'
import type { Theme } from '@/kernel/enums/Theme'
import type { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { ComponentLoader, Loader } from '@/routing/lazy/importComponent'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { CustomerRouteAccessRole } from '@/vocabulary/routes/CustomerRouteAccessRole'

export type PrefetchLoader = Loader<new () => AbstractPrefetch>

type SeoRoute = Pick<RouteLocationResolved, 'name' | 'params' | 'meta'>
export type SeoControllerLoader = Loader<new () => { getSeoConfig: (route: SeoRoute) => Promise<SeoRoute> }>

/** A feature adds the fields that its own routes carry in the same way. */
declare module 'vue-router' {
  interface RouteMeta {
    // Given in a record's `meta`.
    /** Logging in does not lead away from the page. */
    saveRouteOnLogin?: boolean
    /** The path holds a token, which analytics must not see. */
    hasSecretInPath?: boolean
    /** Coming back to the page shows it from the top. */
    resetScrollPosition?: boolean
    /** The transition played when the page is opened. */
    transitionTo?: string
    /** The transition played when the page is left by back or forward. */
    transitionFrom?: string
    /** What stands for the page until it has loaded, where its kind does not tell. */
    outline?: { skeleton?: 'picture'; backIcon?: IconName }
    /** Forced while the page is shown. */
    theme?: Theme
    isLeftSidebarToggleHidden?: boolean
    customFooterBackground?: string

    // Written by the route builders.
    access?: CustomerRouteAccessRole
    prefetch?: PrefetchLoader
    seoController?: SeoControllerLoader
    isBlank?: boolean
    isLanding?: boolean
    /** Marks a modal page. */
    hasTopBar?: boolean
    topBarType?: string
    isStickyTopBarDisabled?: boolean
    isTabBarVisible?: boolean
    isTabBarForceShow?: boolean
    isFooterVisible?: boolean
    isFooterHidden?: boolean
    isCookieVisible?: boolean
    hasPhoneMenu?: boolean
    hasFixedBar?: boolean
    contentBanner?: Component
    contentWidget?: Component
    topAuthorizedSlot?: ComponentLoader

    // Written after each navigation.
    doSaveScrollPosition?: boolean
    transition?: string
  }
}

export interface BaseRouteRecord {
  name: string
  /** The server's route configuration may give another. */
  path: string
  /** Open to all unless given. */
  access?: CustomerRouteAccessRole
  /** Site-configuration switches, read on every visit: unless all are on, the address leads to the 404 page. */
  requiredFlags?: SiteConfigFlag | readonly SiteConfigFlag[]
  prefetch?: PrefetchLoader
  seoController?: SeoControllerLoader
  meta?: RouteMeta
  /** The page's properties; `true` hands it the route's parameters. */
  props?: true | Record<string, unknown> | ((route: RouteLocationNormalized) => Record<string, unknown>)
}

export interface PrefetchRouteRecord extends BaseRouteRecord {
  theme?: Theme
}

export interface BlankRouteRecord extends BaseRouteRecord {
  component: ComponentLoader
  theme?: Theme
}

/** The named views that the phone layout shows around a page. */
export interface PageViews {
  fixedBar?: ComponentLoader
  phoneMenu?: ComponentLoader
  belowHeader?: ComponentLoader
  topBanner?: ComponentLoader
  navigation?: ComponentLoader
  contentLoader?: ComponentLoader
  /** Above the page, for customers. */
  topAuthorizedSlot?: ComponentLoader
  stories?: ComponentLoader
  matchOfTheDay?: ComponentLoader
  onboarding?: ComponentLoader
  betRestrictionNotification?: ComponentLoader
}

export interface DefaultRouteRecord extends BlankRouteRecord, PageViews {
  /** The page finds this one and the next in its route's meta, and places them itself. */
  contentBanner?: ComponentLoader
  contentWidget?: ComponentLoader
  isFooterHidden?: boolean
  // The phone layout has no place for these, and the builder refuses them.
  leftSideBar?: never
  title?: never
}

export interface ModalRouteRecord extends BaseRouteRecord, Pick<PageViews, 'phoneMenu' | 'navigation'> {
  component: ComponentLoader
  /** The default top bar unless given. */
  topBar?: ComponentLoader
  /** Shown as HTML, so never a customer's text. See `translatedTitle`. */
  title?: string
  topBarType?: string
  /** These win over `title` and `topBarType`. */
  topBarProps?: Record<string, unknown>
  isStickyTopBarDisabled?: boolean
  isTabBarVisible?: boolean
  isTabBarForceShow?: boolean
  isFooterVisible?: boolean
  isCookieVisible?: boolean
}
