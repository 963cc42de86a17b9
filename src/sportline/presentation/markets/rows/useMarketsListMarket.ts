import { computed, type Ref } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import {
  createMarketGridRows,
  getRunnersDistance,
  type MarketGridRow,
} from '@/sportline/presentation/markets/grid/marketGridRows'
import type { RunnerProps } from '@/sportline/presentation/runners/runnerProps'
import { getSlipCaption } from '@/sportline/presentation/runners/slipCaption'
import type { MarketRowsProps, MarketsEvent } from './marketRowsProps'

/** What every runner of an event is told about it. */
export function getEventRunnerProps(event: MarketsEvent): RunnerProps {
  return {
    slipCaption: getSlipCaption(event),
    sportEventId: event.id,
    sportlineType: event.type,
    sportEventKickoff: event.kickoff,
    isOutrightEvent: event.isOutright,
  }
}

export function useMarketsListMarket(props: MarketRowsProps) {
  const runnerProps = computedByContent((): RunnerProps => ({
    ...getEventRunnerProps(props.sportlineEvent),
    canShowBetBuilderBadge: props.canShowBetBuilderBadge,
  }))

  return {
    flatRows: computed(() => props.group.markets.flatMap(createMarketGridRows)),
    isDynamicColumns: computed(() => props.group.markets[0]?.columns === 1),
    /** What all runners of the cell are told. */
    runnerProps,
  }
}

/** A row keeps its buttons when another comes or goes above it. */
export function getRowKey({ market, runners }: MarketGridRow): string {
  return `${market.id}-${runners.find(Boolean)?.row}`
}

/** The most even row; the first one among equals. */
export function useMarketsListMarketsDistance(rows: Readonly<Ref<readonly MarketGridRow[]>>) {
  const activeRowIndex = computed(() => {
    const distances = rows.value.map(({ runners }) => getRunnersDistance(runners))
    return Math.max(distances.indexOf(Math.min(...distances)), 0)
  })
  return { activeRowIndex }
}
