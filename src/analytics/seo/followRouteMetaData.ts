import type { Router } from 'vue-router'
import { noop } from '@/kernel/values/functions'
import { importComponent } from '@/routing/lazy/importComponent'
import { useSeoMetaStorage } from './useSeoMetaStorage'
import type { SpintaxRoute } from './useSpintaxSeoMetaData'

/** Asks the server for the head texts of each page that is reached. Without them the route's own texts stand. */
export function followRouteMetaData(router: Pick<Router, 'afterEach'>): void {
  let latest: SpintaxRoute | undefined

  async function follow(route: SpintaxRoute): Promise<void> {
    latest = route
    const storage = useSeoMetaStorage()
    const { seoController } = route.meta
    if (!seoController) return storage.updateSpintaxMetaData(route)

    const Controller = await importComponent(seoController)
    const config = await new Controller().getSeoConfig(route)
    if (latest === route) await storage.updateSpintaxMetaData(config)
  }

  router.afterEach((to, _from, failure) => {
    if (!failure) follow(to).catch(noop)
  })
}
