import type { BetType, OutcomeState } from '@/api/enums/bets'
import type {
  AccountHistoryStatus,
  CustomerHistoryFilterType,
  HistoryFilter,
  NliOperationType,
  StatusColor,
  TransactionGroup,
} from '@/api/enums/history'
import type { UiAccountType, WithdrawalCancelSource } from '@/api/enums/payments'
import type { BetLine } from '@/api/enums/sportline'
import type { MoneyPlaceholder } from '@/kernel/text/placeholders'
import type { Sparse } from './common'
import type { HistoryEventUrl } from './historyLog'

/** Selects one page of one list. */
export interface OrderFilter {
  filter: HistoryFilter
  dateType: CustomerHistoryFilterType
  /** The length of the period, back from now. */
  dateRange: number
  /** From 0. */
  page: number
  rows: number
}

export interface HistoryListInput extends OrderFilter {
  splitEventName: boolean
}

export type HistoryScore = Sparse<{ home: string | number; away: string | number }>

export type HistoryMatchResult = Sparse<{
  score: HistoryScore
  phaseScores: Sparse<{ score: HistoryScore }>[]
  placeBetMatchScore: HistoryScore
  penaltyScore: HistoryScore
  extraTimeMatchScore: HistoryScore
  yellowCards: HistoryScore
  redCards: HistoryScore
  yellowRedCards: HistoryScore
  cornersScore: HistoryScore
}>

export type HistoryLiveStatus = Sparse<{
  stage: string
  progress: string
  /** "2:1"; an asterisk marks the side at bat. */
  score: string
  setScores: string
  penaltyScore: string
  fullProgress: Sparse<{ timeDirection: 'DIRECT' | 'REVERSE' }>
}>

/** One selection of a combination. */
export type HistoryBetItem = Sparse<{
  banker: boolean
  betLine: BetLine
  betBuilder: boolean
  eventId: number
  event: string
  eventParts: string[]
  eventUrl: HistoryEventUrl
  kickoff: number
  league: string
  liveStatus: HistoryLiveStatus
  matchResult: HistoryMatchResult
  market: string
  sportFamily: string
  outcome: string
  outcomeState: OutcomeState
  outcomeStateColor: StatusColor
  outcomeStateText: string
  price: number
  priceStr: string
}>

interface CommonFields {
  accountType: UiAccountType
  credit: number
  debit: number
  date: number
  objectId: number
  objectType: TransactionGroup
  /** The server knows more statuses than the client names. */
  status: AccountHistoryStatus
  statusName: string
  /** The kind of transaction, translated. */
  txTypeKind: string
  txTypeName: string
  itemStatusColor: StatusColor
  /** Such an item has no details. */
  cardOrder: boolean
  countItems: number
  taxPercent: number
  taxAmount: number
}

interface BetFields {
  betType: BetType
  betLine: BetLine
  betEventId: string
  /** The two competitors; for an outright, the event and the market. */
  betEventParts: string[]
  /** "Sport - Region - League". */
  betLeague: string
  betMarket: string
  betOutcome: string
  betItems: HistoryBetItem[]
  betSystemM: number
  combiStatusText: string
  containsBetBuilder: boolean
  betClientPrice: number
  /** In the customer's odds format. */
  betClientPriceStr: string
  betClientPriceWithoutAccumulatorBoost: number
  betClientPriceStrWithoutAccumulatorBoost: string
  betClientPriceAtCashoutStr: string
  accumulatorBoostUIPct: number
  /** The money that a win boost adds. */
  accumulatorBoostValue: number
  cashoutAmount: number
  potentialWin: number
  /** Before tax and win boost. */
  maxWin: number
  freebetId: number
  kickoff: number
  outcomeState: OutcomeState
  eventUrl: HistoryEventUrl
  liveStatus: HistoryLiveStatus
  matchResult: HistoryMatchResult
  competitorsWithLogo: Sparse<{ id: number; name: string; logo: string }>[]
}

interface BonusFields {
  bonusId: number
  bonusExpiredAt: number
  campaignId: number
  /** The key of the terms' article. */
  campaignTerms: string
  bonusPromoActionCategoryId: string
  bonusPromoActionUrl: string
}

interface PaymentFields {
  errorCode: string
  errorMessage: string
  withdrawCancellable: boolean
  taxType: string
  ndflAmounts: Sparse<{ origAmount: number; taxedAmnt: number; tax: number }>
  /** The amounts that `txTypeName` of a shop order names. */
  placeholders: MoneyPlaceholder[]
}

interface CasinoFields {
  odds: number
  egsGameName: string
}

interface LotteryFields {
  /** The ticket's number. */
  merchantGoodsId: string
  productName: string
  drawNum: string
  ticketPrice: number
  winAmount: number
  /** The time of the draw. */
  eventTime: number
  createdAt: number
  operationType: NliOperationType
  operationAmount: number
  payoutOrRefundAmount: number
  tickets: HistoryFields[]
}

/** Each kind of item fills its own fields, and a list sends fewer of them than the details do. */
export type HistoryFields = Sparse<
  CommonFields & BetFields & BonusFields & PaymentFields & CasinoFields & LotteryFields
>

export type HistoryItem = HistoryFields & { rootTxId: string }

export type HistoryListResult = Sparse<{ count: number; items: HistoryItem[] }>

export type HistoryItemResult = Sparse<{ item: HistoryItem }>

export interface WithdrawalCancelInput {
  paymentId: number
  cancelSource: WithdrawalCancelSource
}
