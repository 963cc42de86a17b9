/*
 * Holds the behaviour of an event card: its link, its expansion and what a tap on its top does.
 * The open state is split in two: the card has its own flag, and the host has the id of one open
 * card. Opening a card emits its id, and the watcher folds a card as soon as the host names
 * another one. The flag matters for the expandable layout alone, as a high card counts as expanded
 * without it.
 */
import { type EmitFn, shallowRef, toRef, watch } from 'vue'
import { useSportlineCatalogClick } from '@/sportline/data/catalog-links/useSportlineCatalogClick'
import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { SportEventElement } from '@/sportline/data/model/elements'
import { isLiveSportlineEvent, isPrematchSportlineEvent } from '@/sportline/data/model/sportEvent'
import { useSportBackgroundColor } from '@/sportline/presentation/backgrounds/sportBackgroundColor'
import { useSportlineEventLink } from '@/sportline/presentation/links/useSportlineEventLink'
import type { TodayLabelType, UpcomingLabelType } from '@/sportline/presentation/meta-info/kickoffTexts'
import {
  type SportlineEventCardLayout,
  sportlineEventBetSwipeCardLayoutExpandable,
  sportlineEventBetSwipeCardLayoutHigh,
  sportlineEventBetSwipeCardLayoutSwipeable,
} from './cardLayouts'

/** What a list passes on to its cards. */
export interface CardLabelProps {
  /** How a coming start is told. */
  upcomingLabelType?: UpcomingLabelType | null
  /** How today and tomorrow are written. */
  todayLabelType?: TodayLabelType | null
}

export interface SportlineEventCardProps extends CardLabelProps {
  sportEventElement: SportEventElement
  sport: Sport
  region: Region
  league: League
  /** The short one by default. */
  cardLayout?: SportlineEventCardLayout
  /** The one expandable card that the host holds open. */
  expandedEventId?: string | null
  /** Has the width of a slide. */
  isSizeLimited?: boolean
}

export type ExpandedEventIdEvents = { 'update:expanded-event-id': [eventId: string | null] }

export function useSportlineEventCard(props: SportlineEventCardProps, emit: EmitFn<ExpandedEventIdEvents>) {
  const sportEvent = toRef(() => props.sportEventElement.sportEvent)
  const getId = () => sportEvent.value.id
  const isLive = toRef(() => isLiveSportlineEvent(sportEvent.value))
  const isHigh = toRef(() => props.cardLayout === sportlineEventBetSwipeCardLayoutHigh)
  const isExpandable = toRef(() => props.cardLayout === sportlineEventBetSwipeCardLayoutExpandable)
  const isOpened = shallowRef(false)
  const isExpanded = toRef(() => (isExpandable.value ? isOpened.value : isHigh.value))

  const { href, onLinkClick } = useSportlineEventLink({ sportEvent })
  const { onCatalogClick } = useSportlineCatalogClick({ eventId: getId })
  const navigate = (event: MouseEvent) => void onLinkClick(event, false)

  function setExpanded(value: boolean) {
    // `close` is handed out for every layout, so without this check a card that cannot fold would
    // set its flag and could clear the host's id.
    if (!isExpandable.value) return
    isOpened.value = value
    // Closing emits null only while the host still names this card. If the host has moved on from
    // card 5 to card 7, closing card 5 must not wipe out the 7.
    if (value) emit('update:expanded-event-id', getId())
    else if (props.expandedEventId === getId()) emit('update:expanded-event-id', null)
  }

  function onTopClick(event: MouseEvent) {
    // Keeps the browser from following a link by itself, since the first tap on an expandable card
    // has to open the card and not the page.
    event.preventDefault()
    onCatalogClick(event)
    // A tap on an expandable card does not navigate: it opens a folded card and leaves an open one
    // as it is, so folding goes through `close`.
    if (!isExpandable.value) navigate(event)
    else if (!isOpened.value) setExpanded(true)
  }

  // Only folds, and does not open a card whose id the host names. With card 5 open, a change of
  // the id to 7 folds it, while a change to null leaves it open, so a host that holds no id can
  // still have open cards. The flag is set directly, because going through `setExpanded` would
  // emit in answer to the host's own change.
  watch([isExpandable, () => props.expandedEventId], ([canExpand, openId]) => {
    if (!canExpand || (openId && openId !== getId())) isOpened.value = false
  })

  return {
    sportEvent,
    isLive,
    isHigh,
    isExpandable,
    isExpanded,
    isSwipeable: toRef(() => props.cardLayout === sportlineEventBetSwipeCardLayoutSwipeable),
    backgroundColor: useSportBackgroundColor({ sport: () => props.sport }).backgroundColor,
    locator: toRef(() => ({
      el: 'sportline-event-card',
      live: isLive.value,
      prematch: isPrematchSportlineEvent(sportEvent.value),
      outright: sportEvent.value.isOutright,
    })),
    href,
    onTopClick,
    navigate,
    close: () => setExpanded(false),
  }
}
