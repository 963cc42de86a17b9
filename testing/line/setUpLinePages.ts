import { SportlineModule } from '@/sportline/pages/routes/SportlineModule'
import { SportlineSportsModule } from '@/sportline/pages/routes/SportlineSportsModule'
import type { AppRouter } from '@/routing/AppRouter'
import type { SiteConfigPatch } from '@backend/system/siteConfigPatch'
import { setUpLine } from './setUpLine'
import { setUpRouter } from '@testing/routing/setUpRouter'

function addRoutes(router: AppRouter): void {
  new SportlineModule().install({ router })
  new SportlineSportsModule().install({ router })
}

/** The line with its real routes and their guards. No page is mounted. */
export async function setUpLinePages(sportLine?: SiteConfigPatch['sportLine']) {
  const line = await setUpLine(sportLine)
  const router = await setUpRouter(line.app, addRoutes)

  /** Gives the path that the navigation ends on. */
  async function open(path: string): Promise<string> {
    await router.push(path)
    return router.currentRoute.value.path
  }

  return { ...line, router, open }
}
