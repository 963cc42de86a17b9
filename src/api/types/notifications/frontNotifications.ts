/*
 * Describes the notifications that reach the client by socket or in a paged list. Each kind joins
 * a common base to its own fields, and the kinds form a union told apart by `type`. The client's
 * form adds the read and clicked marks, and the list's form differs once more in leaving out the
 * play time figures.
 */
import type { BenefitType } from '@/api/enums/loyalty'
import type {
  AppBonusTriggerSource,
  ButtonAction,
  DisplayType,
  FrontNotificationType,
  RefProgramNotificationType,
  SnackbarType,
} from '@/api/enums/notifications'
import type { LeaderBoardRewardType } from '@/api/enums/promotions'
import type { ProgramRequirementType, ProgramRewardType } from '@/api/enums/referral'
import type { VideoVerificationStatus } from '@/api/enums/verification'
import type { Sparse, TovuImageFields } from '@/api/types/common'

/**
 * Hides the browser's global `Notification` within this module. These fields stand outside
 * `Sparse`, so each kind has them, though `delay` and `restrictedRoutes` can be null. `Type` is a
 * parameter so that a kind can pin it to one enum member, which is what lets a check of `type`
 * narrow the union.
 */
interface Notification<Type extends FrontNotificationType> {
  id: string
  type: Type
  timestamp: number
  isDelivered: boolean
  delay: number | null
  restrictedRoutes: string[] | null
}

/**
 * Only the kind's own fields go through `Sparse`; the base stays required. Matching `type`
 * therefore says which fields may be there, not that they are filled.
 */
type NotificationOf<Type extends FrontNotificationType, Fields> = Notification<Type> & Sparse<Fields>

interface PromotionLink {
  actionUrl: string
  categoryId: string
}

interface BonusCampaign extends PromotionLink {
  bonusCampaignDomain: string
  bonusCampaignId: number
  terms: string
}

export interface RefProgramReward {
  count: number
  nominalValue: number
  amount: number
  rewardType: ProgramRewardType
}

/** Which fields are set depends on `type`. */
export type RefProgramNotificationPayload = { type: RefProgramNotificationType } & Sparse<{
  programId: string
  referrerId: string
  referralId: string
  currency: string
  reward: RefProgramReward
  /**
   * One entry per deposit tier, each with lists of rewards for both sides, whereas `reward` above
   * is a single one.
   */
  rewards: {
    depositAmount: number
    rewardAmount: Sparse<{ playerReward: RefProgramReward[]; referralReward: RefProgramReward[] }>
  }[]
  referralRequirements: { type: ProgramRequirementType; satisfied: boolean; requiredValue: number; currency: string }[]
}>

/**
 * The pictures are split between two views: the backgrounds come with the group, the dark and
 * light images with the level.
 */
export type LoyaltyNotificationPayload = Sparse<{
  eventType: string
  createdAt: number
  levelName: string
  benefits: {
    name: string
    order: number
    /** The socket does not send it. */
    displayAsNotAvailable?: boolean | null
    valueType: BenefitType
    value: string
    currency: string | null
  }[]
  levelGroupViewSettings: Sparse<{ image: TovuImageFields; darkBackground: string; lightBackground: string }>
  levelViewSettings: Sparse<{ darkImageData: TovuImageFields; lightImageData: TovuImageFields }>
}>

/**
 * The link sits inside `payload` here, while `BonusActivationNotification` has `actionUrl` and
 * `categoryId` at its top level, so code that opens a promotion has to read the right place for
 * each kind.
 */
export type AppBonusNotificationPayload = Sparse<
  PromotionLink & {
    actionId: number
    title: string
    lbType: LeaderBoardRewardType
    triggerSource: AppBonusTriggerSource
    cbcGameDetails: Sparse<{ gameId: string; gameName: string; gameIds: string[]; provider: string }>
  }
>

export type BonusActivationNotification = NotificationOf<
  FrontNotificationType.CBC_BONUS_ACTIVATED,
  PromotionLink & {
    amount: number
    depositAmount: number
    depositTransferAmount: number
    currency: string
  }
>

export type AlcrNotification = NotificationOf<
  FrontNotificationType.ALCR_NOTIFICATION,
  {
    title: string
    message: string
    ctaButtonLink: string
    ctaButtonText: string
    imageUrl: string
    displayType: DisplayType
    iconName: string
    buttonAction: ButtonAction
    stackId: string
    snackbarType: SnackbarType
    isAutoCloseEnabled: boolean
    autoClosePeriod: number
  }
>

export type VideoVerificationNotification = NotificationOf<
  FrontNotificationType.VIDEO_VERIFICATION,
  { status: VideoVerificationStatus; message: string }
>

export type RefProgramNotification = NotificationOf<
  FrontNotificationType.REFPRG,
  { payload: RefProgramNotificationPayload }
>

/**
 * These figures come with the socket's message only. `AnsweredNotification` puts the bare base in
 * place of this kind, so a view fed from both sources must manage without hours and profit.
 */
export type PlayTimeTimerEndedNotification = NotificationOf<
  FrontNotificationType.PLAY_TIME_ENDED,
  { hours: number; minutes: number; overallProfit: number; currency: string }
>

export type CryptoDepositStatusNotification = NotificationOf<
  FrontNotificationType.CRYPTO_DEPOSIT_STATUS,
  { amountStr: string; currency: string; initialTimestamp: number }
>

export type DepositNotification = NotificationOf<
  FrontNotificationType.BS_DEPOSIT,
  { amount: number; currency: string; date: number }
>

export type FomoBonusCreatedNotification = NotificationOf<
  FrontNotificationType.FOMO_BONUS_CREATED,
  BonusCampaign & {
    message: string
    bonusCampaignName: string
    bonusId: string
    availableBefore: number
    availableBeforeStr: string
  }
>

export type HybridWagerAvailableNotification = NotificationOf<
  FrontNotificationType.HYBRID_WAGER_AVAILABLE,
  BonusCampaign & {
    bonusCampaignNameHybrid: string
    bonusAmount: number
    creditedToMainBalance: number
    creditedToBonusBalance: number
  }
>

export type LoyaltyProgramCustomerNotification = NotificationOf<
  FrontNotificationType.LOYALTY_PROGRAM_CUSTOMER_NOTIFICATION,
  { stackId: string; payload: LoyaltyNotificationPayload }
>

export type AppBonusCreatedNotification = NotificationOf<
  FrontNotificationType.APP_BONUS_CREATED,
  { payload: AppBonusNotificationPayload }
>

/**
 * Lists the kinds that have fields of their own. `FrontNotification` gives the bare base to the
 * types not named here, so a new kind has to be added to this union too. If the bare member also
 * covered a type listed here, checking for that type would leave two candidates and its own fields
 * would be out of reach.
 */
type DetailedNotification =
  | BonusActivationNotification
  | AlcrNotification
  | VideoVerificationNotification
  | RefProgramNotification
  | PlayTimeTimerEndedNotification
  | CryptoDepositStatusNotification
  | DepositNotification
  | FomoBonusCreatedNotification
  | HybridWagerAvailableNotification
  | LoyaltyProgramCustomerNotification
  | AppBonusCreatedNotification

/** A notification as the socket delivers it. `type` tells which fields it has. */
export type FrontNotification =
  | DetailedNotification
  | Notification<Exclude<FrontNotificationType, DetailedNotification['type']>>

/**
 * Kept apart because the socket's message does not have them. Both are required, so a message that
 * arrives must be given the two marks before it can count as a `ListedNotification`.
 */
interface NotificationMarks {
  isRead: boolean
  isClicked: boolean
}

/** A notification as the client holds it. */
export type ListedNotification = FrontNotification & NotificationMarks

export interface NotificationsPage {
  limit: number
  offset: number
}

/** The list does not send the figures of a reminder of play time. */
type AnsweredNotification =
  | Exclude<ListedNotification, PlayTimeTimerEndedNotification>
  | (Notification<FrontNotificationType.PLAY_TIME_ENDED> & NotificationMarks)

/**
 * The items already have their marks, unlike those from the socket. `next` has the limit and
 * offset of a page, or is null.
 */
export interface NotificationsResult {
  items: AnsweredNotification[]
  next: NotificationsPage | null
}

export interface NotificationIdInput {
  id: string
}
