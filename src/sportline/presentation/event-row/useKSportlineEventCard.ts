import { type EmitFn, toRef } from 'vue'
import { useSportlineCatalogClick } from '@/sportline/data/catalog-links/useSportlineCatalogClick'
import type { Sport } from '@/sportline/data/model/catalog'
import type { SportEventElement } from '@/sportline/data/model/elements'
import { isLiveSportlineEvent, isPrematchSportlineEvent } from '@/sportline/data/model/sportEvent'
import {
  useInjectEventDetailsLinkClickAnalytics,
  useInjectSendMoreRunnersClickAnalytics,
} from '@/sportline/presentation/analytics/listHooks'
import { useSportlineEventLink } from '@/sportline/presentation/links/useSportlineEventLink'
import type { TodayLabelType, UpcomingLabelType } from '@/sportline/presentation/meta-info/kickoffTexts'
import type { ElementSize } from '@/kernel/observers/useElementSize'
import { useInjectExtendedEventTrigger } from './extendedEvents'

/** In pixels, at the system's usual text size. The same for every kind of event. */
export const EVENT_ROW_HEIGHT = 134

export interface KSportlineEventCardProps {
  sportEventElement: SportEventElement
  /** The block whose market column the row follows. */
  basisKey?: string
  /** Reported with `resize` in place of the event's id. */
  scrollTargetId?: string | number
  /** Has no effect: the list rounds its corners. */
  isBorderRadiusDisabled?: boolean
  /** Has no effect: a row never opens itself. */
  isExtendedEventViewDisabled?: boolean
  sport?: Sport
  /** How a coming start is told. */
  upcomingLabelType?: UpcomingLabelType | null
  /** How today and tomorrow are written. */
  todayLabelType?: TodayLabelType | null
  /** A live event gets the "Live" badge. */
  isShownLiveIndicator?: boolean
  /** Has no effect: a row has no room for logos. */
  canShowLogos?: boolean
  /** The event whose page is open. */
  activeEventId?: string | null
  /** Shows the star. */
  canAddToFavorite?: boolean
}

export type KSportlineEventCardEvents = {
  /** The router has been asked for the event's page. */
  click: []
  resize: [size: ElementSize & { sportlineEventId: string | number }]
}

export function useKSportlineEventCard(props: KSportlineEventCardProps, emit: EmitFn<KSportlineEventCardEvents>) {
  const sportEvent = toRef(() => props.sportEventElement.sportEvent)
  const getId = () => sportEvent.value.id
  const isLive = toRef(() => isLiveSportlineEvent(sportEvent.value))

  const { href, onLinkClick } = useSportlineEventLink(
    { sportEvent, activeEventId: () => props.activeEventId },
    { onClick: () => emit('click') },
  )
  const { onCatalogClick } = useSportlineCatalogClick({ eventId: getId })
  const reportLinkClick = useInjectEventDetailsLinkClickAnalytics()
  const reportMoreClick = useInjectSendMoreRunnersClickAnalytics()

  return {
    sportEvent,
    isLive,
    href,
    isExtended: useInjectExtendedEventTrigger(getId).isOpen,
    locator: toRef(() => ({
      el: 'sportline-event-block',
      live: isLive.value,
      prematch: isPrematchSportlineEvent(sportEvent.value),
      outright: sportEvent.value.isOutright,
    })),
    onInfoClick(event: MouseEvent) {
      onCatalogClick(event)
      reportLinkClick(getId())
      onLinkClick(event)
    },
    onMoreClick() {
      reportMoreClick(getId())
      emit('click')
    },
    onResize: (size: ElementSize) => emit('resize', { ...size, sportlineEventId: props.scrollTargetId ?? getId() }),
  }
}
