import type { Router } from 'vue-router'
import { noop } from '@/kernel/values/functions'
import { useSeoMetaStorage } from './useSeoMetaStorage'

/** Asks the server for the head texts of each page that is reached. Without them the route's own texts stand. */
export function followRouteMetaData(router: Pick<Router, 'afterEach'>): void {
  router.afterEach((to, _from, failure) => {
    if (!failure) useSeoMetaStorage().updateSpintaxMetaData(to).catch(noop)
  })
}
