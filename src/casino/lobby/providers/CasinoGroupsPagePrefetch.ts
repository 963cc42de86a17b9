/*
 * Starts loading the providers of the casino that the target route's name stands for. The promise
 * is dropped on purpose: the navigation goes on while the page shows the store's load status.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { getLobbyTypeByRouteName } from '@/casino/lobby/store/useLobbyType'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { useProvidersPageStore } from './useProvidersPageStore'

export default class CasinoGroupsPagePrefetch extends AbstractPrefetch {
  prefetch(_router: AppRouter, { name }: RouteLocationNormalized): void {
    void useProvidersPageStore().load(getLobbyTypeByRouteName(name))
  }
}
