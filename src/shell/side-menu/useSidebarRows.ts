/*
 * Turns the server's navigation into the rows that the side menu shows. The active tab's children
 * are split into a primary and a generic group, filtered, and mapped by toRows, which resolves
 * each route and leaves out entries without one to go to. Main rows pass further filters and may
 * gain a promotions count. The results are computed, so they follow the tab, the theme, the login
 * state and the stores.
 */
import { computed, type Ref, watch } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { HomePageType } from '@/api/enums/settings'
import { useAdventNavigationItemsFilter } from '@/gamification/games/advent/entry/useAdventNavigationItemsFilter'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { getNavigationItemIconLocation } from '@/kernel/media/assets'
import { getCustomerPromotionsCategory, getCustomerPromotionsCountLabel } from '@/promotions/store/customerPromotions'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { isSportlinePersistLocationRouteName } from '@/sportline/data/navigation/persistLocationRoutes'
import { useSportlineNavigationHandler } from '@/sportline/presentation/links/useSportlineNavigationHandler'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerBetTypeStore } from '@/stores/customer/useCustomerBetTypeStore'
import type { NavigationItem } from '@/stores/navigation/navigationItem'
import { getNavigationItemRouteLocation, resolveNavigationRoute } from '@/stores/navigation/navigationItemRoutes'
import { useNavigationItemsStore } from '@/stores/navigation/useNavigationItemsStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { useTheme } from '@/stores/theme/useTheme'
import { findIconName } from '@/ui-kit/icons/findIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { SidebarMenuItemProps } from './useSidebarMenuItem'

/**
 * The source entry travels with its view, because the click handlers need its route name and
 * caption for their reports.
 */
export interface SidebarRow {
  item: NavigationItem
  /** Absent for an outside address, and for a setting, which acts in place. */
  location?: RouteLocationRaw
  view: SidebarMenuItemProps
}

const PLACE = 'sidebar'

/**
 * The flag sits on a group, not on its entries: for 'isPrimary', a group marked so yields its
 * children, and an unmarked group yields nothing. Several marked groups are joined in order.
 */
function getGroupItems(tabChildren: readonly NavigationItem[], flag: 'isPrimary' | 'isGeneric'): NavigationItem[] {
  return tabChildren.flatMap(({ props, children }) => (props?.[flag] && children) || [])
}

/** A prerendered page offers the links of all tabs, each once. */
function getAllPrimaryItems(tabs: readonly NavigationItem[]): NavigationItem[] {
  const seen = new Set<string>()
  return tabs
    .flatMap(({ children }) => getGroupItems(children ?? [], 'isPrimary'))
    .filter(({ routeName, props }) => {
      // Route name and parameters together make the key, so two promotions rows with different
      // parameters both stay, while a second plain home row is dropped. Entries without either
      // have an empty key and are all kept. Set.add returns the set, which is truthy, so the first
      // of a kind passes.
      const target = `${routeName ?? ''}${props?.routeParams ?? ''}`
      return !target || (!seen.has(target) && seen.add(target))
    })
}

/** What the server's menu holds for the active tab, less the pages that this application lacks. */
export function useSidebarRows(activeTabId: Readonly<Ref<string>>) {
  const router = useAppRouter()
  const navigation = useNavigationItemsStore()
  const root = useRootStore()
  const betTypeStore = useCustomerBetTypeStore()
  const vip = usePathToVipStore()
  const { resolveSportlinePersistPageLink } = useSportlineNavigationHandler()
  const { theme } = useTheme()
  const { isLoggedIn } = useIsLoggedIn()
  const { homePageType } = useHomePageType()

  // An id that matches no tab, such as the initial empty one, gives an empty list and so no rows.
  const tabChildren = computed(
    () => navigation.sidebarLeftTabNavigation.find(({ id }) => id === activeTabId.value)?.children ?? [],
  )

  // Some sports pages have a link of their own that the sportline handler resolves; the other
  // entries use the general navigation rule.
  function getLocation(item: NavigationItem): RouteLocationRaw {
    return isSportlinePersistLocationRouteName(item.routeName)
      ? resolveSportlinePersistPageLink(item.routeName)
      : getNavigationItemRouteLocation(item, PLACE)
  }

  // Returns a list of one row or none, so that flatMap can drop an entry while mapping it.
  function toRows(item: NavigationItem): SidebarRow[] {
    const view: SidebarMenuItemProps = {
      label: item.caption,
      iconName: findIconName(item.icon?.name),
      iconCdnSrc: getNavigationItemIconLocation(item.iconCdn?.src, theme.value, root.imageCdnUrl),
      isListItem: true,
      hideChevron: Boolean(item.props?.hideChevron),
    }
    // An outside address wins over a route name when an entry has both.
    if (item.url) return [{ item, view: { ...view, externalUrl: item.url } }]
    // Without a route the entry is still a row: the theme switcher and the cache cleaner are of
    // this kind.
    if (!item.routeName) return [{ item, view }]

    const location = getLocation(item)
    const resolved = resolveNavigationRoute(router, location, PLACE, item)
    // The resolved href is for the link, while location is what the click handler pushes. An
    // unresolved route removes the row.
    return resolved ? [{ item, location, view: { ...view, url: resolved.href } }] : []
  }

  function withPromotionsCount(row: SidebarRow): SidebarRow {
    if (row.item.routeName !== RouteName.PROMOTIONS) return row
    const categories = navigation.promotionCategoriesNavigationItems
    const ownId = getCustomerPromotionsCategory(categories)?.id
    // The check for a missing id comes first: otherwise a row without a category would match, as
    // undefined equals undefined.
    if (!ownId || getNavigationItemRouteLocation(row.item, PLACE).params?.categoryId !== ownId) return row
    // The row is copied, not changed, and the label depends on the login state, so the count is
    // worked out again after a login.
    return { ...row, view: { ...row.view, count: getCustomerPromotionsCountLabel(categories, isLoggedIn.value) } }
  }

  // The getter is passed unevaluated, so that the filter can read the current tab whenever it
  // needs the entries.
  const { filteredNavigationItems: mainItems } = useAdventNavigationItemsFilter(() =>
    isPrerendering()
      ? getAllPrimaryItems(navigation.sidebarLeftTabNavigation)
      : getGroupItems(tabChildren.value, 'isPrimary'),
  )
  const { filteredNavigationItems: genericItems } = useAdventNavigationItemsFilter(() =>
    getGroupItems(tabChildren.value, 'isGeneric'),
  )

  const mainRows = computed(() => {
    // A custom home page only asks what the customer bets on, so it is of no use once that is known.
    const isHomeHidden = homePageType.value === HomePageType.CUSTOM && Boolean(betTypeStore.betType)
    // Filtering comes before toRows, so no route is resolved for a hidden entry. The count comes
    // last, as it needs a finished row.
    return mainItems.value
      .filter(({ routeName }) => !(isHomeHidden && routeName === RouteName.HOME))
      .filter(({ props }) => !props?.isVipClub || vip.isPathToVipEnabled)
      .flatMap(toRows)
      .map(withPromotionsCount)
  })

  // Only the level's answer says whether the programme is open to this visitor.
  watch(
    () => getAllPrimaryItems(navigation.sidebarLeftTabNavigation).some(({ props }) => props?.isVipClub),
    (hasVipRow) => hasVipRow && vip.fetchLevelIfMissing(),
    { immediate: true },
  )

  // A search entry whose page is not registered counts as absent, so no search field leads
  // nowhere.
  const searchEntry = computed(() => {
    const entry = tabChildren.value.find(({ props }) => props?.isSearch)
    return isRouteRegistered(entry?.routeName) ? entry : undefined
  })

  return {
    mainRows,
    genericRows: computed(() => genericItems.value.flatMap(toRows)),
    searchEntry,
  }
}
