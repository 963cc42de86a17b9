import { toValue } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import type { MarketsGridSimpleCell } from '@/sportline/presentation/markets/grid/marketsGridCell'

/** What the groups of markets need to know of their event. */
export type MarketsEvent = Pick<
  SportEvent,
  'id' | 'name' | 'type' | 'status' | 'isOutright' | 'kickoff' | 'competitors'
>

export interface MarketRowsProps {
  /** The cell whose markets are drawn. */
  group: MarketsGridSimpleCell
  sportlineEvent: MarketsEvent
  /** Runners that fit a bet builder are marked. */
  canShowBetBuilderBadge?: boolean
}

/** Every poll brings a new event. This part of it stays the same record, or each poll would redraw every group. */
export function useMarketsEvent(source: OptionalSource<MarketsEvent>) {
  return computedByContent((): MarketsEvent | null => {
    const event = toValue(source)
    if (!event) return null
    const { id, name, type, status, isOutright, kickoff, competitors } = event
    return { id, name, type, status, isOutright, kickoff, competitors }
  })
}
