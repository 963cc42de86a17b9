import { computed } from 'vue'
import { getLazyTab } from '@/devtools/shared/getLazyTab'
import { useAppRoute, useAppRouter } from '@/routing/useAppRouter'
import { useIsDevIP } from '@/stores/root/useIsDevIP'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { DEFAULT_TAB_ID, getDevtoolsTabs } from './devtoolsTabs'

export function useDevtoolsRoutePage() {
  const router = useAppRouter()
  const route = useAppRoute()
  const { isDevIP } = useIsDevIP()

  const tabs = getDevtoolsTabs().map(({ id, label, component }) => ({
    id,
    label,
    // A bare "data" is the name of an HTML element.
    component: getLazyTab(`${id}-tab`, component),
  }))
  const findTab = (wanted: unknown) => tabs.find(({ id }) => id === wanted)
  // An unknown address shows the first tab, and stays as it was typed.
  const activeTab = computed(() => findTab(route.params.tabId) ?? findTab(DEFAULT_TAB_ID))

  return {
    isDevIP,
    activeTab,
    tabItems: tabs.map(({ id, label }) => ({ id, label })),
    tabOptions: tabs
      .map(({ id, label }) => ({ value: id, label }))
      .sort((first, second) => first.label.localeCompare(second.label)),
    setTab: (tabId: string) => void router.push({ name: RouteName.DEVTOOLS, params: { tabId } }),
  }
}
