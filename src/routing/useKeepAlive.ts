import { computed, getCurrentInstance, shallowReactive } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { useRouterStore } from './useRouterStore'

/** By component name: the routes on which the page is kept, or nothing for all of them. */
const keptPagesKey = defineScoped('router/kept-pages', () =>
  shallowReactive(new Map<string, readonly string[] | undefined>()),
)

/**
 * Called in a route page's setup: the page is parked, not destroyed, when it is left. With `routeNames` it is
 * dropped as soon as the visitor opens a route that is not among them.
 */
export function useKeepAlive(routeNames?: readonly string[]): void {
  const page = getCurrentInstance()?.type
  const name = page?.name ?? page?.__name
  if (!name) throw new Error('useKeepAlive must be called in the setup of a named component')
  useScoped(keptPagesKey).set(name, routeNames)
}

/** For the layout: the `include` list of the `KeepAlive` around its page. */
export function useKeepAliveComponents() {
  const keptPages = useScoped(keptPagesKey)
  const routerStore = useRouterStore()

  const keepAliveIncludes = computed(() =>
    [...keptPages]
      .filter(([, routeNames]) => !routeNames || routeNames.includes(routerStore.currentRouteName ?? ''))
      .map(([name]) => name),
  )

  return { keepAliveIncludes }
}
