import { computed } from 'vue'
import type { Sport } from '@/sportline/data/model/catalog'
import type { Market } from '@/sportline/data/model/market'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import type { MarketColumnsInfo } from '@/sportline/presentation/market-columns/marketColumnsInfo'
import { useMarketRunners } from '@/sportline/presentation/market-columns/useMarketRunners'
import { useMarketColumns } from '@/sportline/presentation/market-columns/useMarketColumns'
import { useSlipCaptionRef } from '@/sportline/presentation/runners/slipCaption'

export interface PrimaryMarketProps {
  /** The event's primary market. It gives the heading, and the number of places while no market fits the column. */
  market: Market
  /** The block whose first column decides which market is shown. */
  sportElement?: (MarketColumnsInfo & { sport?: Sport }) | null
  sportEventDetails: SportEventDetails
  /** More room between the runners. */
  doubleGap?: boolean
  /** A heading, and runners that show only their price. */
  isPrimaryMarketV2?: boolean
  /** A heading, and runners with the price under the name. */
  isPrimaryMarketV4?: boolean
  /** A live progress stands beside the block. */
  isMatchProgress?: boolean
}

export function usePrimaryMarket(props: PrimaryMarketProps) {
  const sport = computed(() => props.sportElement?.sport ?? props.sportEventDetails.sport)
  const { actualMarket, actualMarketType, actualMarketTypePriority } = useMarketColumns({
    sportFamily: () => sport.value.representation.family,
    // Without columns to follow, the event's first market would be taken, which need not be its primary one.
    markets: () => (props.sportElement?.marketsColumns?.length ? props.sportEventDetails.markets : [props.market]),
    columns: () => props.sportElement?.marketsColumns,
  })
  const { runnersPlaces } = useMarketRunners({ market: actualMarket, marketType: () => props.market.type, sport })

  return {
    actualMarket,
    runnersPlaces,
    slipCaption: useSlipCaptionRef(() => props.sportEventDetails),
    /** Set while a market other than the column's main one is shown. */
    standInType: computed(() => (actualMarketTypePriority.value > 0 ? actualMarketType.value : undefined)),
    isHighestOdds: computed(
      () => !!props.isPrimaryMarketV4 && props.sportEventDetails.hasZeroMargin && !props.isMatchProgress,
    ),
    version: computed(() => {
      if (props.isPrimaryMarketV4) return 'v4'
      return props.isPrimaryMarketV2 ? 'v2' : 'v1'
    }),
  }
}
