import { useQueryManager } from '@/api/query-parameters/queryManager'
import { QueryParameterGroupName } from '@/api/query-parameters/queryParameterNames'
import type { AppRouter } from '@/routing/AppRouter'
import { useRootStore } from '@/stores/root/useRootStore'

const CARRIED_GROUPS = [QueryParameterGroupName.APP, QueryParameterGroupName.TESTING, QueryParameterGroupName.BONUS]

/** Keeps the testing switches and the bonus code that the visit started with in every address. */
export function createQueryNavigationGuard(router: AppRouter): void {
  const root = useRootStore()
  const queryManager = useQueryManager()

  router.beforeEach(({ name, params, query, hash }, from) => {
    if (from.name && root.isDirectLink) root.setDirectLinkState(false)

    const carried = queryManager.getParameters({ group: CARRIED_GROUPS, booleanAsString: true })
    if (Object.entries(carried).every(([key, value]) => query[key] === value)) return undefined
    return router.next({ name, params, hash, query: { ...query, ...carried } })
  })
}
