import { useResponsibleGamblingStoreV2 } from '@/responsible-gambling/useResponsibleGamblingStoreV2'
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'

export default class ResponsibleGamblingTimeInGameRoutePagePrefetch extends AbstractPrefetch {
  /** Does not wait: the page has a skeleton, and shows a failure. */
  prefetch(): void {
    void useResponsibleGamblingStoreV2().reloadTimer()
  }
}
