import type { RouteLocationRaw } from 'vue-router'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import type { ProfileButtonsTab } from '@/bonuses/my-bonuses/ProfileButtonsTab'
import type { ProgressKind } from '@/ui-kit/status/progress/progressOptions'
import type { ButtonKind } from '@/vocabulary/ButtonKind'
import type { IconName } from '@/vocabulary/icons/IconName'

export enum ButtonActionType {
  PLAY = 'play',
  DEPOSIT = 'deposit',
  DEPOSIT_BONUS_CODE = 'deposit-bonus-code',
  IDENTIFICATION = 'identification',
  REFUSE = 'refuse',
  COLLECT = 'collect',
  CONFIRMATION = 'confirmation',
  COMPLEX = 'complex',
  BONUS_CODE_CONFIRMATION = 'bonus-code-confirmation',
}

/** What a status label reports to the click counter. */
export enum InfoStatusType {
  FREEBET_IN_PLAY = 'freebetInPlay',
  COMPLETE_ACTIVE_COMPAIGN = 'completeActiveCampaign',
}

/** What an option of a complex bonus gives: a deposit bonus, or free spins. */
export enum ProfileBonusesComplexType {
  DEFAULT = 'default',
  FREESPIN = 'freespin',
}

/** The action that is under way, and the id of its bonus. */
export interface ActiveButton {
  id: number
  type: ButtonActionType
}

export interface BonusCardProps {
  /** The bonus to show. */
  bonus: CustomerBonus
  /** While it is set, its button is busy and every other is disabled. */
  activeButton?: ActiveButton
  /** The tab that the card stands in. */
  activeTab?: ProfileButtonsTab
  /** Names the wallet that the wagering draws on. */
  walletBadgeText?: string
}

export interface CollectEvent {
  bonus: CustomerBonus
  balance: number
}

export type CollectableCardEvents = { collect: [event: CollectEvent]; refuse: [bonus: CustomerBonus] }

export interface CardButton {
  id: ButtonActionType
  label: string
  kind: ButtonKind
  iconName?: IconName
  iconRight?: boolean
  isUppercase?: boolean
  isLoading?: boolean
  disabled?: boolean
}

export interface CardButtonSet {
  /** The buttons, in order. */
  buttons: readonly CardButton[]
  /** Lays them side by side. */
  hasColumns: boolean
}

export interface CardLayout {
  bonusTitle: string
  bonusBadgeText?: string
  bonusBadgeIcon?: IconName
  walletBadgeText?: string
  termsLink?: RouteLocationRaw
  stepNumber: number
  stepCount: number
}

export interface DescriptionColumns {
  titleLeft: string
  valueLeft: string
  badgeCountLeft?: number
  titleRight: string
  valueRight: string
  badgeCountRight?: number
}

export interface ProgressStep {
  /** 0 to 100. */
  value: number
  current: string
  total: string
  stepName: string
  kind: ProgressKind
  /** The end of the bonus, on its last step only. */
  expirationDate?: number | null
}
