import { computed, nextTick, type Ref, ref, watch } from 'vue'
import type { HeadlineElement, HeadlineEventElement } from '@/sportline/data/top/HeadlineFactory'
import { useExpandableSportlineBlock } from '@/sportline/presentation/expandable/useExpandableSportlineBlock'
import {
  useSportlineElementMarketColumns,
  useSportlineElementMarketTypes,
} from '@/sportline/presentation/market-columns/marketColumnsInfo'
import { useProvideMarketColumn } from '@/sportline/presentation/market-columns/selectedColumn'
import type { ExpandToggle } from '@/sportline/presentation/expandable/expandedBlocks'

export interface SportlineHomeSportElementProps {
  /** The sport and its top events. */
  sportElement: HeadlineElement
  /** The headline offers the markets drop-down. */
  isMarketTypesSelectionEnabled?: boolean
  /** Lets the sport be folded, and remembers that. */
  expandKey?: string
  /** Open until it is first toggled. */
  isDefaultExpanded?: boolean
  /** A headline stands over each league. */
  isShownLeaguesHeadline?: boolean
  /** The league headlines name the filter. */
  isFilterActive?: boolean
  /** A live event gets the "Live" badge. */
  isShownLiveIndicator?: boolean
  /** The rows may show the teams' logos. */
  canShowLogos?: boolean
  /** No more rows than this are drawn. */
  rowLimit?: number
}

interface LeagueGroup extends Pick<HeadlineEventElement, 'league' | 'region'> {
  key: string
  sportEvents: HeadlineEventElement[]
}

/** One group for each run of a league's events: the server's order holds, so a league may come back. */
export function groupByLeague(sportEvents: readonly HeadlineEventElement[]): LeagueGroup[] {
  const groups: LeagueGroup[] = []
  for (const element of sportEvents) {
    const { league, region } = element
    const last = groups.at(-1)
    if (last?.league.key === league.key) last.sportEvents.push(element)
    else groups.push({ key: `${league.key}_${groups.length}`, league, region, sportEvents: [element] })
  }
  return groups
}

export function useSportlineHomeSportElement(
  props: SportlineHomeSportElementProps,
  content: Readonly<Ref<HTMLElement | null>>,
) {
  const basisKey = computed(() => props.sportElement.sport.id)
  const sportlineElement = () => props.sportElement
  const { canSelectMarketType } = useProvideMarketColumn({
    isMarketTypesSelectionEnabled: () => props.isMarketTypesSelectionEnabled,
    ...useSportlineElementMarketColumns({ sportlineElement }),
    ...useSportlineElementMarketTypes({ sportlineElement }),
    basisKey,
  })

  const { isExpandable, isExpanded, toggleExpandState } = useExpandableSportlineBlock({
    content,
    expandKey: () => props.expandKey,
    isDefaultExpanded: () => props.isDefaultExpanded,
  })
  const isFolded = computed(() => isExpandable.value && !isExpanded.value)

  /** A folded sport has no rows, so that it costs nothing at the start and in a poll. */
  const hasRows = ref(!isFolded.value)
  watch(isFolded, () => (hasRows.value = !isFolded.value))

  async function toggle(change: ExpandToggle): Promise<void> {
    // The animation measures the rows before it opens.
    hasRows.value = true
    await nextTick()
    await toggleExpandState(change)
  }

  const leagueGroups = computed(() =>
    hasRows.value ? groupByLeague(props.sportElement.sportEvents.slice(0, props.rowLimit)) : [],
  )

  return { basisKey, canSelectMarketType, isExpanded, isFolded, leagueGroups, toggle }
}
