import { type App, hasInjectionContext, inject, type InjectionKey, shallowRef, triggerRef } from 'vue'
import { type RouteLocationNormalizedLoaded, routerKey, useRoute } from 'vue-router'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import type { AppRouter } from './AppRouter'

export const appRouterKey: InjectionKey<AppRouter> = Symbol('appRouter')

/** For stores, prefetchers and handlers, which run where nothing can be injected. */
const routerHolderKey = defineScoped('router/app-router', () => shallowRef<AppRouter>())

export function setAppRouter(router: AppRouter): void {
  useScoped(routerHolderKey).value = router
}

/** Makes whatever was derived from `isRouteRegistered` ask again. */
export function notifyRoutesChanged(): void {
  triggerRef(useScoped(routerHolderKey))
}

/** Call it after `app.use(router)`: it takes the place of the bare router that vue-router provides. */
export function provideAppRouter(app: App, router: AppRouter): void {
  setAppRouter(router)
  app.provide(appRouterKey, router)
  // `app.provide` would warn that the key is taken.
  Object.assign(app._context.provides, { [routerKey]: router })
  app.config.globalProperties.$router = router
}

/** Nothing until start-up has created the router, and nothing in the error application. */
export function findAppRouter(): AppRouter | undefined {
  return (hasInjectionContext() ? inject(appRouterKey, undefined) : undefined) ?? useScoped(routerHolderKey).value
}

/** Works inside and outside components. A store that may be created before the router asks when it acts. */
export function useAppRouter(): AppRouter {
  const router = findAppRouter()
  if (!router) throw new Error('The router has not been created yet')
  return router
}

/** The current route, reactive. Outside components, read the router store. */
export function useAppRoute(): RouteLocationNormalizedLoaded {
  return useRoute()
}

/** Whether a link to the page can be shown. Reactive, and false while there is no router. */
export function isRouteRegistered(name: string | null | undefined): boolean {
  const router = useScoped(routerHolderKey).value
  return !!name && !!router?.hasRoute(name)
}
