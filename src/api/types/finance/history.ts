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
import type { Sparse } from '@/api/types/common'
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
  matchResult: Pick<HistoryMatchResult, 'score'>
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
}

interface BetFields {
  betType: BetType
  betLine: BetLine
  /** The two competitors; for an outright, the event and the market. */
  betEventParts: string[]
  betMarket: string
  betOutcome: string
  combiStatusText: string
  betClientPrice: number
  /** In the customer's odds format. */
  betClientPriceStr: string
  cashoutAmount: number
  freebetId: number
  outcomeState: OutcomeState
  taxAmount: number
}

interface PaymentFields {
  errorCode: string
  errorMessage: string
  withdrawCancellable: boolean
  /** The amounts that `txTypeName` of a shop order names. */
  placeholders: MoneyPlaceholder[]
}

interface TicketFields {
  /** The ticket's number. */
  merchantGoodsId: string
  productName: string
  ticketPrice: number
  winAmount: number
  createdAt: number
}

/** A ticket as its purchase lists it. */
export type HistoryTicket = Sparse<
  TicketFields &
    Pick<CommonFields, 'statusName' | 'status' | 'objectId' | 'objectType' | 'accountType' | 'cardOrder' | 'txTypeName'>
>

interface LotteryFields extends TicketFields {
  /** The time of the draw. */
  eventTime: number
  operationType: NliOperationType
  operationAmount: number
  payoutOrRefundAmount: number
  tickets: HistoryTicket[]
}

/** What the lists and the details both send. Each kind of item fills its own fields. */
export type HistoryFields = Sparse<CommonFields & BetFields & PaymentFields & LotteryFields>

/** An item as a list sends it. */
export type HistoryRow = HistoryFields &
  Sparse<{
    containsBetBuilder: boolean
    bonusId: number
    bonusExpiredAt: number
    campaignId: number
    /** The key of the terms' article. */
    campaignTerms: string
    bonusPromoActionCategoryId: string
    bonusPromoActionUrl: string
  }>

/** An item as its details send it. */
export type HistoryDetails = HistoryFields &
  Sparse<{
    betEventId: string
    /** "Sport - Region - League". */
    betLeague: string
    betItems: HistoryBetItem[]
    betSystemM: number
    betClientPriceWithoutAccumulatorBoost: number
    betClientPriceStrWithoutAccumulatorBoost: string
    betClientPriceAtCashoutStr: string
    accumulatorBoostUIPct: number
    /** The money that a win boost adds. */
    accumulatorBoostValue: number
    potentialWin: number
    /** Before tax and win boost. */
    maxWin: number
    kickoff: number
    eventUrl: HistoryEventUrl
    liveStatus: HistoryLiveStatus & Sparse<{ fullProgress: Sparse<{ timeDirection: 'DIRECT' | 'REVERSE' }> }>
    matchResult: HistoryMatchResult
    competitorsWithLogo: Sparse<{ id: number; name: string; logo: string }>[]
    taxType: string
    taxPercent: number
    ndflAmounts: Sparse<{ origAmount: number; taxedAmnt: number; tax: number }>
    odds: number
    egsGameName: string
    drawNum: string
  }>

type Identified<Fields> = Fields & { rootTxId: string }

/** What the client has learned of an item, by whichever way. */
export type HistoryItem = Identified<HistoryRow & HistoryDetails>

export type HistoryListResult = Sparse<{ count: number; items: Identified<HistoryRow>[] }>

export type HistoryItemResult = Sparse<{ item: Identified<HistoryDetails> }>

export interface WithdrawalCancelInput {
  paymentId: number
  cancelSource: WithdrawalCancelSource
}
