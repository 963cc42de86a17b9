import type { RouteLocationNormalized } from 'vue-router'
import { useQueryManager } from '@/api/query-parameters/queryManager'
import { QueryParameterGroupName } from '@/api/query-parameters/queryParameterNames'

type ComparedLocation = Pick<RouteLocationNormalized, 'path' | 'hash' | 'query'>

/** Whether two locations are one page. The app, test and bonus parameters of the start address make no difference. */
export function isSameRoute(one: ComparedLocation, other: ComparedLocation): boolean {
  if (one.path !== other.path || one.hash !== other.hash) return false

  const ignored = useQueryManager().getParameters({
    group: [QueryParameterGroupName.APP, QueryParameterGroupName.TESTING, QueryParameterGroupName.BONUS],
    booleanAsString: true,
  })
  function describeQuery({ query }: ComparedLocation): string {
    const names = Object.keys(query).filter((name) => !Object.hasOwn(ignored, name))
    return JSON.stringify(names.sort().map((name) => [name, query[name]]))
  }
  return describeQuery(one) === describeQuery(other)
}
