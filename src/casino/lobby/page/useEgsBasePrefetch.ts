/*
 * Decides whether a lobby address may open, and activates its lobby in the store. The path runs
 * from the route name to the lobby type, then to the group, then to the category within that
 * group, and an unknown URL part ends in the 404 page. Since the lookups may wait for the network,
 * each visit first takes a test of whether it is still wanted, and touches the lobby store only if
 * that test passes at the end.
 */
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import type { LobbyType } from '@/api/enums/casino'
import { useEgsCategoriesStore } from '@/casino/lobby/catalog/useEgsCategoriesStore'
import { useEgsGroupsStore } from '@/casino/lobby/catalog/useEgsGroupsStore'
import { getGroupByUrl } from '@/casino/lobby/data/groups'
import { getCategoryByRoute } from '@/casino/lobby/navigation/getCategoryByRoute'
import {
  AllGroupsUrl,
  getLobbyCategoryUrlFromRoute,
  getLobbyGroupUrlFromRoute,
  isFavoriteEgsRoute,
  isHistoryEgsRoute,
} from '@/casino/lobby/navigation/lobbyRoutes'
import { useEgsBotsPaginationEnabled } from '@/casino/lobby/store/useEgsBotsPaginationEnabled'
import { useLobbyStore } from '@/casino/lobby/store/useLobbyStore'
import { getLobbyTypeByRouteName } from '@/casino/lobby/store/useLobbyType'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { safeIntQueryParameter } from '@/kernel/values/numbers'
import { useRouterStore } from '@/routing/useRouterStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

type Route = RouteLocationNormalized

const NOT_FOUND = { name: RouteName.ERROR_NOT_FOUND_404 }
const navigationsKey = defineScoped('egs-lobby/navigations', createLatestGuard)

/** Gives the test whether the visitor still wants this lobby. A page that refreshes itself yields to any navigation. */
function followVisit(to: Route, from: Route): () => boolean {
  const store = useRouterStore()
  // A refresh does not start a new turn in the guard, so it cannot cancel a visit that is under
  // way.
  if (to === from) return () => !store.nextRouteName && store.currentRoute?.fullPath === to.fullPath
  const isLatest = useScoped(navigationsKey).start()
  // Both conditions are needed: the guard catches a later lobby visit with the same route name,
  // and the name catches a move to a page that never calls this prefetch.
  return () => isLatest() && store.nextRouteName === to.name
}

async function findGroup(type: LobbyType, groupUrl?: string) {
  const store = useEgsGroupsStore()
  const groups = store.getGroupsByLobbyType(type)
  // Loading starts even when the address names no group, because the page needs the list anyway,
  // but only a named group makes the visit wait for it. The computed is read again after the wait
  // to see the loaded groups.
  const load = groups.value.length === 0 ? store.loadGroups(type) : undefined
  if (!groupUrl) return undefined
  await load
  return getGroupByUrl(groups.value, groupUrl)
}

async function findCategory(type: LobbyType, groupId: string | undefined, to: Route) {
  const store = useEgsCategoriesStore()
  const categories = store.getCategoriesByGroupIdAndType(type, groupId)
  const isHeld = categories.value.length > 0
  // The load is requested even if a list is held, and the visit waits only when nothing is held
  // and the address names a category to look up.
  const load = store.loadCategories(groupId, type, isHeld)
  if (!isHeld && getLobbyCategoryUrlFromRoute(to)) await load
  return getCategoryByRoute(categories.value, to)
}

/** Checks a lobby's address, and makes its lobby the active one. The lobby itself arrives after the page has opened. */
export function useEgsBasePrefetch() {
  const lobbyStore = useLobbyStore()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const { isEnabled: isPaginationEnabled } = useEgsBotsPaginationEnabled()
  // Undefined on both sides of the comparison below when pagination is off, so the page number
  // then never causes a load.
  const getPage = ({ query }: Route) => (isPaginationEnabled.value ? safeIntQueryParameter(query.page, 0) : undefined)

  async function prefetch(to: Route, from: Route): Promise<true | RouteLocationRaw> {
    // Taken before the first await, so that visits enter the guard in the order in which they
    // began.
    const isWanted = followVisit(to, from)
    const type = getLobbyTypeByRouteName(to.name, siteConfig.homePageType)
    const groupUrl = getLobbyGroupUrlFromRoute(to)

    const foundGroup = await findGroup(type, groupUrl)
    if (groupUrl && groupUrl !== AllGroupsUrl && !foundGroup) return NOT_FOUND
    // A page that refreshes itself stays where it is, and needs its categories.
    if (to !== from && !isLoggedIn.value && (isFavoriteEgsRoute(to) || isHistoryEgsRoute(to))) {
      // Empty parameters drop the group and category, which leads a guest to the plain lobby of
      // the same route.
      return { name: to.name, params: {} }
    }

    const group = foundGroup?.blockType ? undefined : foundGroup?.id
    const category = (await findCategory(type, group, to))?.id
    // A group with a blockType excuses an unknown category, as its id was not used for the lookup.
    if (getLobbyCategoryUrlFromRoute(to) && !category && !foundGroup?.blockType) return NOT_FOUND

    const page = getPage(to)
    // Going from no page number to ?page=2 compares 2 with 0 and loads again, although type, group
    // and category are the same.
    if (isWanted() && (lobbyStore.isLobbyChanged(type, group, category) || page !== getPage(from))) {
      void lobbyStore.loadLobbyItems({ type, group, category, page })
      lobbyStore.setActiveLobby(type, group, category)
    }
    return true
  }

  return { prefetch }
}
