import type { RouteLocationNormalized } from 'vue-router'
import { isString } from '@/kernel/guards/guards'

/** The bet that an address of support is about. */
export function getBetId({ query }: Pick<RouteLocationNormalized, 'query'>): string | undefined {
  return isString(query.betId) ? query.betId : undefined
}
