import type { League, Region, Sport } from '@/sportline/data/model/catalog'
import type { SportDateTimeFilter } from '@/sportline/data/model/dateTimeFilter'
import type { SportlineEventCardLayout } from '@/sportline/presentation/event-card/cardLayouts'
import type { CardLabelProps } from '@/sportline/presentation/event-card/useSportlineEventCard'
import { VSwiperOuterPadding } from '@/ui-kit/swiper/swiperProps'

/** The side spacing of the line's filter rows. */
export const SportlineNavigationFilterOuterPadding = VSwiperOuterPadding.PADDING_8

export interface HorizontalListProps extends Pick<CardLabelProps, 'todayLabelType'> {
  /** The layout of every card. */
  cardLayout?: SportlineEventCardLayout
  /** Arrows in the headline. */
  isSwiperControlsEnabled?: boolean
  /** Points below the cards. */
  isPaginationEnabled?: boolean
}

export interface SectionProps extends CardLabelProps {
  /** Outrights follow the regular events of their league. */
  isDisplayOutrightEventsEnabled?: boolean
}

/** What the title and the footer of a league are given. */
export interface LeagueSlotProps {
  sport: Sport
  region: Region
  league: League
  usedFilter?: SportDateTimeFilter
}

export type LeagueSlot = (props: LeagueSlotProps) => unknown
