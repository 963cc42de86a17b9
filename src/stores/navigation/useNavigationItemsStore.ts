/*
 * Gives screens each menu group as a computed list, already filtered and marked by
 * `useFilterNavigationItems`. The named lists and the lookup by group draw on one cache, so
 * readers of a group share a single computation. It holds no menu data itself: a new config, site
 * setting or route reaches the lists through reactivity.
 */
import { defineStore } from 'pinia'
import { computed, type ComputedRef } from 'vue'
import { NavigationGroup } from './NavigationGroup'
import type { NavigationItem } from './navigationItem'
import { useFilterNavigationItems } from './useFilterNavigationItems'

/** The menus with their active items marked. */
export const useNavigationItemsStore = defineStore('navigation-items', () => {
  const { getNavigationItems } = useFilterNavigationItems()
  const lists = new Map<NavigationGroup, ComputedRef<readonly NavigationItem[]>>()

  // Gives the same ref for the same group on every call. Callers read it through `.value`, whereas
  // the named lists below are unwrapped by the store.
  function getNavigationItemRef(group: NavigationGroup): ComputedRef<readonly NavigationItem[]> {
    const list = lists.get(group) ?? computed(() => getNavigationItems(group))
    lists.set(group, list)
    return list
  }

  // For groups of which one item is used; the value is undefined while the group is empty or not
  // loaded.
  function firstItemOf(group: NavigationGroup) {
    const list = getNavigationItemRef(group)
    return computed((): NavigationItem | undefined => list.value[0])
  }

  return {
    getNavigationItemRef,
    topNavigationItems: getNavigationItemRef(NavigationGroup.TOP_NAVIGATION),
    tabBarItems: getNavigationItemRef(NavigationGroup.BOTTOM_NAVIGATION),
    sidebarLeftTabNavigation: getNavigationItemRef(NavigationGroup.SIDEBAR_LEFT_TAB_NAVIGATION),
    promotionCategoriesNavigationItems: getNavigationItemRef(NavigationGroup.PROMOTION_CATEGORIES_NAVIGATION),
    bootstrapNavigationItems: getNavigationItemRef(NavigationGroup.BOOTSTRAP_NAVIGATION),
    genericInfoNavigationItems: getNavigationItemRef(NavigationGroup.GENERIC_INFO_NAVIGATION),
    affiliateNavigation: getNavigationItemRef(NavigationGroup.AFFILIATE_PROGRAM_NAVIGATION),
    error404NavigationItems: getNavigationItemRef(NavigationGroup.ERROR_404_NAVIGATION),
    showcaseItems: getNavigationItemRef(NavigationGroup.TOP_SHOWCASE_NAVIGATION),
    responsibleGamblingItems: getNavigationItemRef(NavigationGroup.RESPONSIBLE_GAMBLING_NAVIGATION),
    devtoolsItems: getNavigationItemRef(NavigationGroup.DEVTOOLS_NAVIGATION),
    affiliateFooterNavigationItem: firstItemOf(NavigationGroup.AFFILIATE_PROGRAM_FOOTER_NAVIGATION),
    telegramBotNavigationItem: firstItemOf(NavigationGroup.TELEGRAM_BOT_NAVIGATION),
  }
})
