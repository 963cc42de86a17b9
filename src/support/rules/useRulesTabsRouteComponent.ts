/*
 * Builds the tabs that switch between rule books. They show when there are at least two books and
 * the site configuration turns them on; the active tab follows the first id of the address.
 */
import { computed } from 'vue'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { mapNavigationItemToTabItem } from '@/ui-kit/tabs/mapNavigationItemToTabItem'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { findRulesNode, type RulesNode } from './rulesTree'
import { useRulesStore } from './useRulesStore'

export function useRulesTabsRouteComponent() {
  const router = useAppRouter()
  const route = useAppRoute()
  const rules = useRulesStore()
  const siteConfig = useSiteConfigStore()

  function toTab({ id, caption }: RulesNode) {
    // The parameters travel as JSON text, for example `{"levelOneId":"a"}`.
    const props = { routeParams: JSON.stringify({ levelOneId: id }) }
    return mapNavigationItemToTabItem({ id, caption, routeName: RouteName.RULES, props }, router)
  }

  return {
    isShown: computed(() => rules.navigation.length > 1 && !!siteConfig.isRulesMobileTabsEnabled),
    tabs: computed(() => rules.navigation.map(toTab)),
    activeId: computed(() => findRulesNode(rules.navigation, route.params.levelOneId)?.id),
    // Names the book alone; the prefetch adds its first chapter and article.
    openBook: (levelOneId: string) => void router.replace({ name: RouteName.RULES, params: { levelOneId } }),
  }
}
