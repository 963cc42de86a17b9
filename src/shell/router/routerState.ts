import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import type { RouteConfigs } from '@/routing/routeConfigs'

interface RouterState {
  /** As they were at start: routes that are built keep their paths. */
  customSeoConfigs: RouteConfigs
  // The navigation under way.
  isRouteReplace: boolean
  isModalReplace: boolean
  doSaveScrollPosition: boolean
}

const routerStateKey = defineScoped<RouterState>('router/state', () => ({
  customSeoConfigs: {},
  isRouteReplace: false,
  isModalReplace: false,
  doSaveScrollPosition: false,
}))

export function useRouterState(): RouterState {
  return useScoped(routerStateKey)
}
