/*
 * Supplies the SEO configuration of the cyber-sport page, filling in the id of the active
 * discipline once the page's first load is through.
 */
import { DefaultPageSeoController } from '@/analytics/seo/DefaultPageSeoController'
import type { SpintaxRoute } from '@/analytics/seo/useSpintaxSeoMetaData'
import { useSportlineCybersportStore } from '@/sportline/data/cybersport/useSportlineCybersportStore'
import { useSegmentFirstLoadStore } from '@/sportline/pages/segments/useSegmentFirstLoadStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The address names a discipline only by its url name; this adds its id. */
export default class CybersportPageSeoController extends DefaultPageSeoController {
  override async getSeoConfig(route: SpintaxRoute): Promise<SpintaxRoute> {
    // The active discipline is read from the store only after this wait; read earlier, it could
    // still be absent and the id would be left empty.
    await useSegmentFirstLoadStore().whenLoaded(RouteName.SPORTLINE_CYBERSPORT)
    const id = useSportlineCybersportStore().activeRegionElement?.region.id ?? ''
    // Builds a new route and keeps the other parameters; only `id` is added or replaced.
    return { ...route, params: { ...route.params, id } }
  }
}
