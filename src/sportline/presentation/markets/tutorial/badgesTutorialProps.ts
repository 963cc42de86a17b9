import type { MarketBadgeType } from '@/sportline/presentation/markets/groups/marketGroupProps'

export interface BadgesTutorialProps {
  /** The badge to explain. */
  badgeType: MarketBadgeType
  /** The terms of early payout differ by sport. */
  sportFamily?: string | null
}
