import type { AppRouter } from '@/routing/AppRouter'
import { SportlineEventDetailsModule } from '@/sportline/event-details/routes/SportlineEventDetailsModule'
import { CybersportModule } from '@/sportline/pages/routes/CybersportModule'
import { SportlineModule } from '@/sportline/pages/routes/SportlineModule'
import { SportlineSportsModule } from '@/sportline/pages/routes/SportlineSportsModule'
import { RouteName } from '@/vocabulary/routes/routeNames'

type Address = Pick<Parameters<AppRouter['addDefaultRoute']>[0], 'name' | 'path'>

/** The addresses that the line's modules register, for tests that need the links but not the pages. */
export function getLineAddresses(router: AppRouter): Address[] {
  const addresses: Address[] = []
  const recorder: AppRouter = { ...router, addDefaultRoute: record, addModalRoute: record }
  function record({ name, path }: Address) {
    addresses.push({ name, path })
    return recorder
  }
  for (const Module of [SportlineModule, SportlineSportsModule, CybersportModule, SportlineEventDetailsModule]) {
    new Module().addRoutes(recorder)
  }
  return addresses
}

const component = async () => ({ render: () => null })

/** For `setUpRouter`: those pages and the login page, without their guards. */
export function addLineRoutes(router: AppRouter): void {
  for (const address of getLineAddresses(router)) router.addDefaultRoute({ ...address, component })
  router.addModalRoute({ name: RouteName.LOGIN, path: '/login', component })
}
