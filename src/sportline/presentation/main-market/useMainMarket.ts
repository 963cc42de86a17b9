import { computed, type EmitFn } from 'vue'
import type { Sport } from '@/sportline/data/model/catalog'
import type { MarketColumn } from '@/sportline/data/model/market'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useMainMarketSettings, useRunnersSettings } from '@/sportline/data/settings/settingAccessors'
import { useSportlineEventLink } from '@/sportline/presentation/links/useSportlineEventLink'
import { useInjectSelectedColumn } from '@/sportline/presentation/market-columns/selectedColumn'
import { useMarketColumns } from '@/sportline/presentation/market-columns/useMarketColumns'
import { useSlipCaptionRef } from '@/sportline/presentation/runners/slipCaption'
import { useMoreCaption } from './moreCaption'
import { useSportlineExpandableEventsListItem } from './useSportlineExpandableEventsListItem'

export interface EventMainMarketProps {
  sportlineEvent: SportEvent
  /** Its usual number of columns serves while the markets tell none. */
  sport?: Sport
  /** The event whose page is open. */
  activeEventId?: string | null
  /** The block whose market column is followed. */
  basisKey?: string
  /** The event is open in place, and needs neither the more link nor the lock. */
  isExtended?: boolean
  /** The more link may open the event in place. */
  isExtendedSportEventAllowed?: boolean
  /** Has no effect: the caption comes from the event's counts. */
  moreCaption?: string
}

export type EventMainMarketEvents = {
  /** The more link has asked the router for the event's page. */
  click: []
  'extend-element': []
}

/** The market that an event shows under the column chosen for its block. */
function useMainMarket(props: EventMainMarketProps) {
  const block = useInjectSelectedColumn({ basisKey: () => props.basisKey })
  // A running clock makes a new event with every poll; its markets stay the same.
  const markets = computed(() => props.sportlineEvent.markets)

  // A sport's columns are made for its matches. An outright that fits none of them shows its first market.
  const columns = computed(() => {
    const fits = ({ marketsPriority }: MarketColumn) =>
      markets.value.some(({ type }) => marketsPriority.includes(type.id))
    return props.sportlineEvent.isOutright && !block.columns.value.some(fits) ? undefined : block.columns.value
  })

  return {
    slipCaption: useSlipCaptionRef(() => props.sportlineEvent),
    ...useMarketColumns({
      ...block,
      ...useMainMarketSettings(),
      markets,
      columns,
      sportFamily: () => props.sport?.representation.family,
    }),
  }
}

export function useSportlineEventMainMarket(props: EventMainMarketProps, emit: EmitFn<EventMainMarketEvents>) {
  const sportEvent = () => props.sportlineEvent
  const market = useMainMarket(props)
  const more = useMoreCaption({ sportEvent, actualMarket: market.actualMarket, ...useRunnersSettings() })
  const { href, onLinkClick } = useSportlineEventLink(
    { sportEvent, activeEventId: () => props.activeEventId },
    { onClick: () => emit('click') },
  )
  const indicators = useSportlineExpandableEventsListItem(
    {
      eventId: () => props.sportlineEvent.id,
      isExtended: () => props.isExtended,
      hasPrimaryMarket: more.hasPrimaryMarket,
      isMoreRunnersExist: more.hasMore,
      isExtendedSportEventAllowed: () => props.isExtendedSportEventAllowed,
    },
    { onLinkClick, extendElementOpen: () => emit('extend-element') },
  )

  return { ...market, ...indicators, href, caption: more.moreCaption }
}
