import type { RouteLocationNormalized } from 'vue-router'
import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import type { AppRouter } from '@/routing/AppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { findRulesNode, type RulesNode } from './rulesTree'
import { useRulesStore } from './useRulesStore'

const LEVELS = ['levelOneId', 'levelTwoId', 'levelThreeId'] as const

/** Refuses an id that the rules do not hold, and completes a partial address with the first entry of each level. */
export default class RulesPrefetch extends AbstractPrefetch {
  async prefetch(_router: AppRouter, to: RouteLocationNormalized): Promise<PrefetchResult> {
    const store = useRulesStore()
    if (store.navigation.length === 0) await store.getRulesNavigation()
    if (store.navigation.length === 0) return

    const params: Record<string, string> = {}
    let nodes: readonly RulesNode[] | undefined = store.navigation
    for (const level of LEVELS) {
      const givenId = to.params[level]
      const node: RulesNode | undefined = givenId ? findRulesNode(nodes, givenId) : nodes?.[0]
      if (givenId && !node) return { name: RouteName.ERROR_NOT_FOUND_404 }
      // A book without chapters, or a chapter without articles, opens as it is.
      if (node) params[level] = node.id
      nodes = node?.children
    }

    const isCompleted = LEVELS.some((level) => params[level] && !to.params[level])
    // Not with `replace`: there is no entry of the partial address yet, and the page before would lose its own.
    return isCompleted ? { name: RouteName.RULES, params, query: to.query, hash: to.hash } : undefined
  }
}
