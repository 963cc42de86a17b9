import type { RewardCenterId } from '@/api/enums/loyalty'
import type { CashbackStatusType } from '@/bonuses/cashback/CashbackStatusType'
import type { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

/** What a card shows of its programme, and where it leads. */
export interface RewardFigures {
  /** The live figure; absent while it is not known. */
  value?: string | number
  navigationRouteName?: RouteName | CasinoRouteName
  routeParams?: { actionUrl?: string; categoryId?: string }
  /** In per cent. */
  progressValue?: number
  /** The picture of the casino's level; carried, not shown. */
  levelImageSrc?: string
  cashbackStatus?: CashbackStatusType
  /** When the wheel's next round starts. */
  timestampWheel?: number
  /** The card leads to a page about a change that is under way. */
  isPending?: boolean
}

export interface RewardProgramme extends RewardFigures {
  /** The site and the customer have it. */
  isOffered: boolean
  /** Whether the about page tells of it, where that differs. */
  isExplained?: boolean
}

export interface RewardSource {
  describe(): RewardProgramme
  /** Asked for each time the reward centre opens. It may reject. */
  load?(): Promise<unknown>
}

/** A programme that is not listed has no card. */
export type RewardSources = Partial<Record<RewardCenterId, RewardSource>>

/** Neither rounded nor capped. */
export const calculateProgress = (current: number, required: number) =>
  required === 0 ? 0 : (current * 100) / required
