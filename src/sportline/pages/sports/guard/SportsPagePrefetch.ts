/*
 * Picks the navigation service for the sports page, one for prerendering and one for the rest, and
 * lets the router's prefetch delegate to it through a scoped key.
 */
import type { RouteLocationNormalized } from 'vue-router'
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import type { BaseSportsPageNavigationService } from './BaseSportsPageNavigationService'
import { DefaultSportsPageNavigationService } from './DefaultSportsPageNavigationService'
import { PrerenderSportsPageNavigationService } from './PrerenderSportsPageNavigationService'

/**
 * Constructing either service calls its stores in field initialisers, so the factory must not run
 * before stores can be used.
 */
const serviceKey = defineScoped<BaseSportsPageNavigationService>('sportline/sports-page-navigation', () =>
  isPrerendering() ? new PrerenderSportsPageNavigationService() : new DefaultSportsPageNavigationService(),
)

/**
 * Typed as the base class, so callers do not depend on which service was picked.
 */
export function useSportsPageNavigationService(): BaseSportsPageNavigationService {
  return useScoped(serviceKey)
}

export default class SportsPagePrefetch extends AbstractPrefetch {
  prefetch(router: AppRouter, to: RouteLocationNormalized) {
    return useSportsPageNavigationService().prefetch(router, to)
  }
}
