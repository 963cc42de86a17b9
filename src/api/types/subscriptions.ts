/*
 * Maps each subscription method to the payload it delivers and derives the method names and the
 * message shape from that one map. A key added to `SubscriptionPayloads` extends
 * `SubscriptionMethod` and `SubscriptionData` at once, so no separate list of names has to be kept
 * in step. The small interfaces before the map hold fields that several events share, so a change
 * to one of them reaches each event built on it.
 */
import type {
  AchievementEventType,
  BalanceWalletType,
  BonusCloseReason,
  FreeSpinType,
  LoyaltyCustomerLevelType,
  SessionCloseReason,
  SportBonusCloseReason,
  WagerResultType,
} from '@/api/enums/accountEvents'
import type { RequirementType, WagerSourceWalletType } from '@/api/enums/bonuses'
import type { FrontNotification } from '@/api/types/notifications/frontNotifications'
import type { VipFastTrackState } from '@/api/types/gamification/vipFastTrack'

interface BonusEvent {
  id: string
  campaignId: number
  createdAt: number
}

/**
 * Serves both the casino and the sport closing, which differ in their close reasons. Either amount
 * may be null, which is not the same as 0.
 */
interface BonusClosing extends BonusEvent {
  currencyCode: string
  withdrawalAmount: number | null
  withdrawalAmountSystem: number | null
}

interface CashbackEvent {
  campaignId: number
  roundId: number
  amount: number
  currency: string
}

interface FreeSpinLimitEvent {
  amount: number
  currency: string
  channel: string | null
  internalGameId: string | null
  walletTypeId: string | null
  freespinTargetWalletTypeId: string | null
}

/** The event that each subscription delivers. */
export interface SubscriptionPayloads {
  onAchievementEvent: { eventType: AchievementEventType; rewardId?: string }
  /**
   * Concerns the one wallet named by `walletTypeId`, so the figure must not be stored as the
   * balance of another.
   */
  onBalanceChange: { date: number; walletTypeId: BalanceWalletType; availableBalance: number }
  onBonusActivated: BonusEvent
  /**
   * Carries neither a bonus id nor a campaign id, so the event alone does not tell which bonus has
   * changed.
   */
  onBonusBalanceChange: {
    date: number
    availableBalance: number
    remainingAmountNumber: number
    progress: number
    progressPercentString: string
  }
  onBonusClosed: BonusClosing & { closeReason: BonusCloseReason }
  onBonusCreated: BonusEvent & {
    walletTypeId: string
    currencyCode: string
    bonusType: string
    bonusNumber: number | null
    bonusCount: number | null
    betOperationType: string | null
    bonusFormula: string | null
    maxBonusAmount: number | null
    bonusRequirements: { requiredValue: number; satisfyBefore: number | null; type: RequirementType }[] | null
  }
  onBonusGameRoundEvent: { startDate: number; endDate: number; id: string; additional: boolean }
  onCalculatedCashback: CashbackEvent
  onCustomerSessionClosed: { closeReason: SessionCloseReason }
  onDeposit: {
    firstDeposit: boolean
    operationType: string
    paymentId: number
    paymentSystemAbbrev: string
    systemAmount: number
  }
  onExperimentStateChanged: {
    /**
     * Null is possible at two levels: for the whole list and for the split of a single experiment.
     */
    experiments: { id: string; name: string; split: { id: string; name: string } | null }[] | null
  }
  /**
   * Has the same payload as `onFfsBetLimit`, so a shared handler must be told the method name to
   * know which limit was meant.
   */
  onFfsBetCountLimit: FreeSpinLimitEvent
  onFfsBetLimit: FreeSpinLimitEvent
  onFreeSpinResult: BonusEvent & {
    result: string
    amount: number | null
    freespinType: FreeSpinType
    freespinId: string
    freespinTargetWalletType: string | null
  }
  onFrontNotification: FrontNotification
  onLoyaltyCustomerLevel: {
    type: LoyaltyCustomerLevelType
    currentLevelId: string
    currentPoints: number
    multiplier: number
    pointsUntilNextLevel: number | null
  }
  /**
   * `type` is a plain string here, not the enum of `onLoyaltyCustomerLevel`, and the level is
   * measured by turnover instead of points.
   */
  onLoyaltyCustomerLevelRu: {
    type: string
    currentLevelId: string
    currentTurnover: number
    timestamp: number
    calculationPeriodId: string | null
    parentLevelId: string | null
    previousPeriodResult: string | null
  }
  onProfileVerificationStatus: { state: string }
  /**
   * Leaves out the amount and the currency; only the campaign and the round identify what was
   * refused.
   */
  onRefusedCashback: Pick<CashbackEvent, 'campaignId' | 'roundId'>
  onSportBonusActivated: BonusEvent
  onSportBonusClosed: BonusClosing & { closeReason: SportBonusCloseReason; wasActivated: boolean }
  onSportBonusWagerCreated: {
    campaignId: number
    requiredWagerBetCount: number | null
    requiredWagerDepositSum: number | null
    requiredWagerAmount: number | null
    currencyCode: string
  }
  /**
   * Brings the current values, while `onSportBonusWagerCreated` brings the required ones, so
   * progress needs both: 2 bets here against 5 required there is 2 of 5. Unlike that event, this
   * one has no `campaignId`.
   */
  onSportBonusWagerUpdated: {
    currentWagerBetCount: number | null
    currentWagerDepositSum: number | null
    currentWagerAmount: number | null
    currentWagerAmountSystem: number | null
    currencyCode: string
  }
  onTicketChatEvent: { eventType: string; date: number }
  onUpdatedCashback: CashbackEvent
  onVipFastTrackStateChangeEvent: { state: VipFastTrackState | null }
  onWagerCreated: { wagerSourceWalletType: WagerSourceWalletType }
  onWagerResult: { resultType: WagerResultType }
  onWagerUpdated: { currentWagerAmount: number; currencyCode: string; campaignId: number; resultWagerAfter: number }
}

export type SubscriptionMethod = keyof SubscriptionPayloads

/** What a "data" message carries: the event under its method's name. */
export type SubscriptionData<Method extends SubscriptionMethod = SubscriptionMethod> = {
  /**
   * A key may be missing or null, so both must be ruled out before the event is read. With
   * `'onDeposit'` as `Method` the type has that single key; with the default it has one for each
   * method.
   */
  [Name in Method]?: SubscriptionPayloads[Name] | null
}
