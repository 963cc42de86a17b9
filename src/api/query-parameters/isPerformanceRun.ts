import { getBuiltinConfig } from '@/kernel/environment/environment'
import { useQueryManager } from './queryManager'
import { QueryParameterName } from './queryParameterNames'

/**
 * A performance run answers from the cache, so that the network plays no part in its figures. The cache knows nothing of
 * customers and any link can carry the parameter, so only a developer's build obeys it.
 */
export function isPerformanceRun(): boolean {
  return useQueryManager().getParameter(QueryParameterName.TEST_CASE) === 'performance' && getBuiltinConfig().isNT
}
