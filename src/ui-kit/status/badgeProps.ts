import type { BadgeKind } from '@/vocabulary/BadgeKind'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { IconSize } from '@/vocabulary/icons/IconSize'
import type { BadgeSize } from './BadgeSize'

export interface VBadgeProps {
  /** The text or the count. */
  label?: string | number
  /** The colours and the corners. */
  kind?: BadgeKind
  /** The quiet look of a count beside a title. */
  isCounter?: boolean
  /** The height. */
  size?: BadgeSize
  /** An icon before the label. */
  iconName?: IconName
  /** The size of the icon; 12 pixels by default. */
  iconSize?: IconSize
  /** Highlights the badge of a chosen item. */
  isActive?: boolean
}
