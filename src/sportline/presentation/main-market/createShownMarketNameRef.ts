import { toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Market, MarketColumn, MarketType } from '@/sportline/data/model/market'

/** A market is named only when it stands in for the one that the block's headline promises. */
export function createShownMarketNameRef(shown: {
  actualMarket: OptionalSource<Market>
  actualMarketType: OptionalSource<MarketType>
  actualMarketGroup: OptionalSource<MarketColumn>
  actualMarketTypePriority: OptionalSource<number>
}) {
  return toRef(() => {
    const isStandIn =
      toValue(shown.actualMarket) && toValue(shown.actualMarketType) && toValue(shown.actualMarketTypePriority)
    return (isStandIn && toValue(shown.actualMarketGroup)?.name) || null
  })
}
