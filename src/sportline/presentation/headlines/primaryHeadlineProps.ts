import type { ExpandableHeadlineProps } from '@/sportline/presentation/expandable/useExpandableHeadline'

export const defaultHeadlineColor = 'var(--TextDefault)'

/** What a layer over `PrimaryHeadline` passes on unchanged. */
export interface BlockHeadlineProps extends ExpandableHeadlineProps {
  /** The number of events is never shown. */
  hideEventsCounter?: boolean
  /** Offers the markets drop-down. */
  isMarketTypesSelectionEnabled?: boolean
  /** The block whose market column the drop-down chooses. */
  basisKey?: string
  /** The block holds coming events. */
  isComing?: boolean
}
