import type { HistoryRow } from '@/api/types/finance/history'

/** What the generic row shows. */
export interface RowContent {
  /** On the left. */
  label?: string
  /** On the right. */
  value?: string | number | null
  /** The value is good news. */
  highlight?: boolean
  /** The value is bad news. */
  highlightRed?: boolean
  /** A percentage after the label. */
  winBoost?: string
  /** A percentage after the value. */
  oddsBoost?: string
  /** The odds before a boost, struck out. */
  unBoostedOdds?: string | null
  /** The amount before a boost, struck out. */
  unBoostedPrice?: string
  /** Marks the value as a bet builder. */
  isBetBuilder?: boolean
}

export interface ItemRowProps {
  /** The transaction. */
  item: HistoryRow
  /** A currency code, or the sign of the loyalty points. */
  currency?: string
}

export interface BetRowProps extends ItemRowProps {
  /** An open bet shows the server's name of its status. */
  isStatusTranslateV2Enabled?: boolean
  /** An outright's second line is its market. */
  isOutrightNameSplittingEnabled?: boolean
  /** Tells which account paid for the bet. */
  isSportBonusWalletEnabled?: boolean
  /** Marks bet builders. */
  isBetBuilderEnabled?: boolean
}
