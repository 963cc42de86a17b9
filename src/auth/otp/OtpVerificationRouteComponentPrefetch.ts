import { AbstractPrefetch, type PrefetchResult } from '@/routing/AbstractPrefetch'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useOtpVerificationStore } from './useOtpVerificationStore'

/** The page opens only for another page that has asked for a code. */
export default class OtpVerificationRouteComponentPrefetch extends AbstractPrefetch {
  prefetch(): PrefetchResult {
    return useOtpVerificationStore().routeFrom ? true : { name: RouteName.HOME }
  }
}
