import { DefaultPageSeoController } from '@/analytics/seo/DefaultPageSeoController'
import type { SpintaxRoute } from '@/analytics/seo/useSpintaxSeoMetaData'
import { useVirtualSportStore } from './useVirtualSportStore'
import { findSelectedVirtualSportFilterOption } from './virtualSportOptions'

/** The server knows a virtual sport by its tournament and its code, not by the name in the address. */
export default class VirtualSportPageSeoController extends DefaultPageSeoController {
  override async getSeoConfig(route: SpintaxRoute): Promise<SpintaxRoute> {
    const urlName = route.params.sport?.toString()
    const option = findSelectedVirtualSportFilterOption(useVirtualSportStore().filterOptions.sports, { urlName })
    return { ...route, params: { ...route.params, id: option?.id ?? '', sport: option?.sport ?? '' } }
  }
}
