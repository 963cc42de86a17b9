import type { RouteLocationRaw } from 'vue-router'
import type { CustomFilter } from '@/sportline/data/model/CustomFilter'
import type { NavigationIconConfig } from '@/sportline/pages/icons/navigationIcon'
import type { IconSize } from '@/vocabulary/icons/IconSize'

export enum SportlineNavigationItemCustomStyle {
  Default = 'default',
  HighestOdds = 'highest-odds',
}

export interface SportlineFilterItem {
  key: string
  title: string
  /** The item's address. A tap does not follow it, but calls `onClick`. */
  to: RouteLocationRaw
  isActive: boolean
  icon?: NavigationIconConfig
  iconSize?: IconSize
  /** Shown quietly behind the title. */
  count?: number
  /** Names the item in analytics, in place of its title. */
  customFilter?: CustomFilter
  customStyle?: SportlineNavigationItemCustomStyle
  /** The filter value that the item stands for. */
  transitionId?: string
  onClick: (item: SportlineFilterItem, index: number) => void
}
