import type { UiAccountType } from '@/api/enums/payments'
import type { CashoutOffer } from '@/api/types/bets/pendingBets'

export enum BetCashoutMode {
  DEFAULT = 'default',
  PENDING = 'pending',
  SUCCESS = 'success',
  ERROR = 'error',
}

/** Where a cash-out was started, as the reports name it. */
export enum CashoutGtmEventSource {
  SLIP = 'Bet slip modal',
  HISTORY_DETAILS = 'Bet details',
  HISTORY_LIST = 'Bet history list',
}

/** The bet to cash out. */
export interface CashoutInit {
  betId: number
  betType?: string | null
  gtmEventSource: CashoutGtmEventSource
  transactionType?: UiAccountType | null
  stakeAmount: number
  eventName?: string | null
  /** The outcome of a single, or the combination of a system. */
  outcome?: string | null
  odds?: string
  /** An offer that the caller already has. It is then neither asked for nor refreshed. */
  data?: CashoutOffer
}

/** What a cash-out panel shows. */
export interface CashoutCoreProps {
  currency: string
  errorMessage: string
  /** The first offer has arrived. */
  isLoaded: boolean
  mode: BetCashoutMode
  /** The server answered a confirmation with another amount. */
  isPriceChanged: boolean
  price: number
  stakeAmount: number
  eventName: string
  /** What tells it from a similar bet. */
  details: string
}
