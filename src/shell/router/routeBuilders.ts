/*
 * Turns the app's own page records into the records that vue-router takes, for default, modal,
 * blank and prefetch pages. Each kind works out its own meta and views, and shares one base for
 * name, path and common meta. Paths and the default top bar are read while a record is built, so
 * whatever configures them has to be in place before.
 */
import type { Component } from 'vue'
import type { RouteMeta, RouteRecordRaw } from 'vue-router'
import { Json } from '@/kernel/json/Json'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import type {
  BaseRouteRecord,
  BlankRouteRecord,
  DefaultRouteRecord,
  ModalRouteRecord,
  PageViews,
  PrefetchRouteRecord,
} from '@/routing/records/routeRecords'
import { getDefaultTopBarRouteComponent } from '@/routing/records/sharedViews'
import { useRouterState } from './routerState'
import { getDeferredView, getImportComponent, type LazyView } from './routeViews'
import TopAuthorizedSlotView from './TopAuthorizedSlotView.vue'

type Views = Record<string, Component | LazyView>

const PAGE_VIEWS = [
  'fixedBar',
  'belowHeader',
  'topBanner',
  'navigation',
  'contentLoader',
  'stories',
  'matchOfTheDay',
  'onboarding',
  'betRestrictionNotification',
] as const

const loadRedirectPage = () => import('@/ui-kit/navigation/RedirectSeoRouteComponent.vue')

/**
 * Drops falsy values, false and empty strings included. A key left out here cannot overwrite the
 * same key in the record's `meta`: without a `theme` of its own, a record keeps `meta.theme`.
 */
function onlyGiven<Fields extends object>(fields: Fields) {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value))
}

function getPath(name: string, path: string): string {
  // An empty configured path counts as none.
  return useRouterState().customSeoConfigs[name]?.path || path
}

function getRouteBaseConfig(record: BaseRouteRecord, kindMeta: RouteMeta) {
  const { name, path, meta, access, prefetch, seoController } = record
  // Later spreads win: the record's `access`, `prefetch` and `seoController` replace those in
  // `meta` even when undefined, and the meta of the page kind beats both.
  return { name, path: getPath(name, path), meta: { ...meta, access, prefetch, seoController, ...kindMeta } }
}

function getViews(record: BlankRouteRecord & PageViews, viewNames: readonly (keyof PageViews)[]): Views {
  const { name, component, phoneMenu } = record
  const views: Views = { default: getImportComponent(component, name) }
  for (const viewName of viewNames) {
    const loader = record[viewName]
    if (loader) views[viewName] = getImportComponent(loader, `${name}:${viewName}`)
  }
  // The side menu starts closed, so no page needs it for its first paint.
  if (phoneMenu) views.phoneMenu = getDeferredView(phoneMenu, `${name}:phoneMenu`)
  return views
}

export function getPhoneDefaultRouteConfig(record: DefaultRouteRecord): RouteRecordRaw {
  // Thrown while the route is being added, so a wrong record shows up before anyone navigates to
  // it.
  if (record.leftSideBar) {
    throw new Error(`"leftSideBar" allowed only for DESKTOP layout. Config=${Json.stringify(record)}`)
  }
  if (record.title) throw new Error(`Title allowed only for DESKTOP layout. Config=${Json.stringify(record)}`)

  const { name, theme, isFooterHidden, topAuthorizedSlot } = record
  // These parts are not router views: they go into the meta as async components, or as undefined,
  // which is then dropped.
  function getContentPart(field: 'contentBanner' | 'contentWidget') {
    const loader = record[field]
    return loader && getAsyncComponent(loader, { componentName: `${name}:${field}` })
  }

  // The slot's loader stays in the meta, while the view registered below is the same component for
  // each page that has a slot.
  const meta = onlyGiven<RouteMeta>({
    theme,
    isFooterHidden,
    topAuthorizedSlot,
    contentBanner: getContentPart('contentBanner'),
    contentWidget: getContentPart('contentWidget'),
    hasPhoneMenu: !!record.phoneMenu,
    hasFixedBar: !!record.fixedBar,
  })
  return {
    ...getRouteBaseConfig(record, meta),
    components: {
      ...getViews(record, PAGE_VIEWS),
      ...(topAuthorizedSlot && { topAuthorizedSlot: TopAuthorizedSlotView }),
    },
    props: { default: record.props ?? {} },
  }
}

export function getPhoneTopBarRouteConfig(record: ModalRouteRecord): RouteRecordRaw {
  const { name, title, topBarType, isTabBarVisible, isTabBarForceShow, isFooterVisible, isCookieVisible } = record
  const topBar = record.topBar ?? getDefaultTopBarRouteComponent()

  // The two fields outside `onlyGiven` are written in any case, so an unset
  // `isStickyTopBarDisabled` still replaces a value from the record's `meta`.
  const meta = {
    hasTopBar: true,
    isStickyTopBarDisabled: record.isStickyTopBarDisabled,
    ...onlyGiven<RouteMeta>({
      topBarType,
      isTabBarVisible,
      isTabBarForceShow,
      isFooterVisible,
      isCookieVisible,
      hasPhoneMenu: !!record.phoneMenu,
    }),
  }
  return {
    ...getRouteBaseConfig(record, meta),
    components: {
      ...getViews(record, ['navigation']),
      ...(topBar && { topBar: getImportComponent(topBar, `${name}:topBar`) }),
    },
    props: {
      default: record.props ?? {},
      topBar: { ...onlyGiven({ title, type: topBarType }), ...record.topBarProps },
    },
  }
}

/**
 * A `theme` in `kindMeta` wins over the record's own.
 */
export function getBlankRouteConfig(record: BlankRouteRecord, kindMeta: RouteMeta = {}): RouteRecordRaw {
  return {
    ...getRouteBaseConfig(record, { ...onlyGiven({ theme: record.theme }), ...kindMeta }),
    component: getImportComponent(record.component, record.name),
    props: record.props,
  }
}

export function getPrefetchRouteConfig(record: PrefetchRouteRecord): RouteRecordRaw {
  // The prefetcher itself travels in the meta, through the base config; the component only gives
  // the route something to show.
  return getBlankRouteConfig({ ...record, component: loadRedirectPage })
}
