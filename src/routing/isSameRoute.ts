import type { RouteLocationNormalized } from 'vue-router'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import { createQueryParameterRegistry } from '@/api/query-parameters/queryParameterRegistry'
import { getCarriedParameters } from './carriedParameters'

type ComparedLocation = Pick<RouteLocationNormalized, 'path' | 'hash' | 'query'>

function isSame(one: ComparedLocation, other: ComparedLocation, ignored: readonly string[]): boolean {
  const leveled = Object.fromEntries([QueryParameterName.FROM_PUSH, ...ignored].map((name) => [name, '']))
  const describe = ({ path, hash, query }: ComparedLocation) =>
    JSON.stringify([path, hash, Object.entries({ ...query, ...leveled }).sort()])
  return describe(one) === describe(other)
}

/** Whether two locations are one page. What every address carries makes no difference, nor does the mark of a push message. */
export function isSameRoute(one: ComparedLocation, other: ComparedLocation): boolean {
  return isSame(one, other, Object.keys(getCarriedParameters()))
}

/** Whether two locations differ at most in what tells how the visitor came, such as a campaign. */
export function isRepeatedVisit(one: ComparedLocation, other: ComparedLocation): boolean {
  return isSame(
    one,
    other,
    createQueryParameterRegistry().flatMap(({ key, aliases = [] }) => [key, ...aliases]),
  )
}
