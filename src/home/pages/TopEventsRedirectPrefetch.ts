/*
 * Answers a navigation with the SPORTLINE_TOP_EVENTS route in place of loading data, carrying the
 * query over so that its parameters survive.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

export default class TopEventsRedirectPrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, { query }: RouteLocationNormalized): Promise<PrefetchResult> {
    return { name: RouteName.SPORTLINE_TOP_EVENTS, query }
  }
}
