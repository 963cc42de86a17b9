import type { HistoryDetails } from '@/api/types/finance/history'
import type { DetailsViewProps } from '@/history/details/detailsRows'
import type { CashoutCoreProps } from '@/slip/core/cash-out/cashoutTypes'

export interface BetViewProps extends DetailsViewProps {
  /** The offer for this bet, once it has been asked for. */
  betCashOut?: CashoutCoreProps
  /** The first offer is on its way, and its row holds the place. */
  isCashOutAwaited?: boolean
  /** Shows bet builders as such. */
  isBetBuilderEnabled?: boolean
}

export type BetViewEvents = { 'id-click': []; 'cash-out-init': [bet: HistoryDetails]; 'cash-out': [] }
