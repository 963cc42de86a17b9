/*
 * Carries bonus data between client and server: wallets with their wagering, transfers and
 * withdrawals, codes, deposit offers, and the customer's campaign bonuses with their requirements.
 * `bonusId` names one bonus and `campaignId` its campaign; these ids go back in the inputs that
 * choose a wager source, withdraw, refuse or read the matrix. Where an interface extends
 * `Sparse<…>`, the fields in its own body are declared as plainly required. The lists of wallets,
 * offers and customer bonuses may be null, so check them before iterating.
 */
import type {
  AvailableBonusType,
  BonusCampaignType,
  BonusStatus,
  BonusStep,
  CustomerBonusState,
  RefuseBonusType,
  RequirementType,
  RequirementValueType,
  WagerSourceWalletType,
} from '@/api/enums/bonuses'
import type { Sparse, TovuImageFields } from '@/api/types/common'

/** What every bonus wallet has. */
export interface BaseBonus {
  /** A `BonusCategory`; the server may know more. */
  category: string
  currency?: string | null
  /** The share of the wagering that is done; 1 or more is complete. */
  progress?: number | null
  /** A `BonusState`. */
  state?: string | null
  walletBalanceNumber?: number | null
  widgetName?: string | null
  campaignId?: number | null
}

export interface Bonus extends BaseBonus {
  /** Wagered so far. */
  amountNumber: number
  availableAmountNumber: number
  requiredAmountNumber: number
  expiredTimestamp: number
  bonusId: number
  isExpired: boolean
  campaignName?: string | null
  expiredAt?: string | null
  expiringThrough?: string | null
  actionUrl?: string | null
  categoryId?: string | null
  /** The most that a completed bonus releases. */
  maxBonusReleaseLimit?: number | null
}

/**
 * The sign is that of JavaScript's `getTimezoneOffset()`, which counts minutes: at UTC+2 it gives
 * -120, and this input takes -120 * 60 = -7200.
 */
export interface BonusWagersInput {
  /** Seconds, positive west of UTC. */
  zoneOffset: number
}

export interface BonusWagersResult {
  /**
   * `category` is plain text in both members and can't narrow the union. Test for a field that
   * only `Bonus` has, such as `'bonusId' in bonus`, before reading amounts or the expiry.
   */
  bonuses: (BaseBonus | Bonus)[] | null
}

export interface BonusTransferResult {
  frozen: { type: string; balance: number }[] | null
  totalTransferAmount: number | null
  totalBonusAmount: number | null
  currencyCode: string | null
}

export interface WagerSourceInput {
  bonusId: number
  wagerSourceWalletType: WagerSourceWalletType
}

export interface WithdrawSportBonusInput {
  campaignId: number
}

export interface WithdrawSportBonusResult {
  withdrawnAmount: number | null
  unwithdrawnAmount: number | null
}

export interface FomoBonusResult {
  hasBonus: boolean
  /**
   * The type allows null here even when `hasBonus` is true, so the flag alone doesn't make the
   * campaign's fields readable.
   */
  bonus: Sparse<{ campaignId: number; actionUrl: string; categoryId: string }> | null
}

export interface BonusCodeInput {
  bonusCode: string
}

export interface BonusCodeResult {
  result: string
  campaign: Sparse<{ actionUrl: string; name: string; categoryId: string }> | null
}

export type EncashBonusDataResult = Sparse<{ min: number; max: number; oneCoin: number; result: string }>

export interface EncashBonusInput {
  /** In loyalty points. */
  amount: number
}

interface DepositLimit {
  amount: number
  currency: string
}

export interface DepositBonusOffer extends Sparse<{
  bonusCode: string
  campaignType: BonusCampaignType
  minDepositAmount: DepositLimit
  maxDepositAmount: DepositLimit
  depositAmountPercent: number
  description: string
  terms: string
  imgUrl: string
  image: TovuImageFields
  actionUrl: string
  categoryId: string
  topPriority: boolean
}> {
  campaignId: number
  campaignName: string
}

export interface DepositBonusesResult {
  bonuses: DepositBonusOffer[] | null
  isBonusChooserShownBeforeDeposits: boolean | null
}

export interface CustomerBonusRequirement extends Sparse<{
  name: string
  /** A decimal number as text, like `currentValue`. */
  requiredValue: string
  currentValue: string
  valueType: RequirementValueType
  waitingLastBetResult: boolean
  totalPlacedBets: number
  /** 0 to 100. */
  progressBarValue: number
  walletType: 'SPORT' | 'EGS' | 'MAIN'
}> {
  type: RequirementType
  satisfied: boolean
}

type FreeSpins = Sparse<Record<'count' | 'usedCount' | 'totalCount' | 'nominal', number> & { provider: string }>

/**
 * These details look required here, but `CustomerBonus` passes them through `Sparse`; only the two
 * ids and the campaign type are declared outside it.
 */
interface CustomerBonusDetails {
  campaignName: string
  currency: string
  bonusState: CustomerBonusState
  availableBonusType: AvailableBonusType
  bonusAmount: number
  maxBonusAmount: number
  /** What can be collected now. */
  transferAmount: number
  refuseAvailable: boolean
  pendingRefuse: boolean
  step: BonusStep
  stepNumber: number
  stepCount: number
  /** When the bonus ends; 0 for never. */
  availableBefore: number
  bonusNumber: number
  maxBonusCount: number
  bonusCount: number
  actionUrl: string
  categoryId: string
  termsKey: string
  requirements: CustomerBonusRequirement[]
  freebet: Sparse<Record<'amount' | 'maxAmount' | 'totalAvailable' | 'totalActivated' | 'totalResulted', number>>
  freespin: FreeSpins & Sparse<{ gameIds: string[] }>
  wager: Sparse<{ gameId: string; provider: string; isLive: boolean }>
  campaignSubtype: string
  progressPercent: number
  bonusStatus: BonusStatus
}

export interface CustomerBonus extends Sparse<CustomerBonusDetails> {
  bonusId: number
  campaignId: number
  campaignType: BonusCampaignType
}

/** It does not name the games of its free spins. */
export type SportCustomerBonus = Omit<CustomerBonus, 'freespin'> & { freespin?: FreeSpins | null }

export interface CustomerBonusesInput {
  /** Both lists without it. */
  campaignType?: BonusCampaignType
}

/**
 * An `egs` entry can name its free-spin games in `gameIds`, while a `sport` entry has the type
 * without them, so code that handles both lists can't count on that field.
 */
export interface CustomerBonusesResult {
  sport: SportCustomerBonus[] | null
  egs: CustomerBonus[] | null
  hideOnBoardingPage: boolean | null
}

/**
 * One input serves both steps of a refusal: first with `preview` true to learn the amounts, then
 * with `preview` false to refuse. Keep the id and campaign type the same, or the amounts shown
 * belong to another bonus.
 */
export interface RefuseBonusInput {
  bonusId: number
  campaignType: BonusCampaignType
  /** Only asks what a refusal would cost. */
  preview: boolean
  emptyBalance: boolean
}

export type RefuseBonusResult = Sparse<{
  result: string
  refuseType: RefuseBonusType
  writeOffAmount: number
  returnDepositAmount: number
  freebetAmount: number
  freespinCount: number
  currency: string
}>

/**
 * The withdrawal input takes its campaign id as a number, but this one takes text, so campaign 42
 * goes as "42".
 */
export interface ParticipationInput {
  /** The campaign id. */
  actionId: string
  lbType: BonusCampaignType
}

export interface BonusMatrixInput {
  bonusId: number
  bonusCampaignType: BonusCampaignType
}

export type BonusMatrixOption = Sparse<{
  requirementType: RequirementType
  name: string
  requiredValue: string
  currentValue: string
  valueType: RequirementValueType
  satisfied: boolean
  bonusAmount: number
  freespin: { count: number; nominal: number }
}>

export interface BonusMatrixResult {
  /**
   * Unlike `bonuses`, `sport` and `egs`, this list is not nullable by its type.
   */
  data: BonusMatrixOption[]
}
