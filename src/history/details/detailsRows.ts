/*
 * Turns a history item into the labelled rows of its details, with separate builders for casino
 * rounds, lottery operations, tickets and payments. The builders are plain functions that get the
 * translator and the money formatter as an argument, so they also run outside a component. Rows
 * that depend on a condition are written as `condition && row` and pass through keepRows, which
 * preserves the order of the rest.
 */
import { AccountHistoryStatus, NliOperationType, StatusColor } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import type { HistoryDetails } from '@/api/types/finance/history'
import { getAccountName, type Translate } from '@/history/items/betItems'
import { defaultDateTimeFormat, type HistoryMoneyFormatter, useHistoryMoney } from '@/history/items/historyFormats'
import type { TestKeysEnum } from '@/history/rows/layout/TestKeysEnum'
import type { RowContent } from '@/history/rows/rowProps'
import { getKraTaxPercent } from '@/payments/core/form/kraTax'
import { useI18n } from '@/stores/i18n/useI18n'

export interface DetailsViewProps {
  /** The item that is open. */
  transaction: HistoryDetails
  /** A currency code, or the sign of the loyalty points. */
  currency: string
}

/**
 * The test label is optional; the tests use it to find a bet's rows.
 */
export interface DetailsDataRow extends RowContent {
  label: string
  testLabel?: TestKeysEnum
}

export interface RowWriters {
  $t: Translate
  money: HistoryMoneyFormatter
}

/**
 * Meant to be called once during setup; the result can then be used inside computed values, as the
 * payment composable does.
 */
export function useRowWriters(): RowWriters {
  return { $t: useI18n().$t, money: useHistoryMoney() }
}

/** Drops the rows whose condition does not hold. */
export function keepRows(rows: (DetailsDataRow | false)[]): DetailsDataRow[] {
  // Only `false` is dropped, so conditions must be real booleans. That is why callers write
  // `!!item.odds`: a bare 0 or undefined would stay in the list.
  return rows.filter((row) => row !== false)
}

const typeRow = (value: string, $t: Translate) => ({ label: $t('TOVU_TRANSACTION_HISTORY_TRANSACTION_TYPE'), value })

function statusRow({ statusName }: HistoryDetails, $t: Translate) {
  return { label: $t('TOVU_TRANSACTION_HISTORY_TRANSACTION_STATUS'), value: statusName }
}

function dateRow({ date }: HistoryDetails, $t: Translate) {
  return { label: $t('TOVU_TRANSACTION_HISTORY_TRANSACTION_ACCEPTED'), value: defaultDateTimeFormat(date) }
}

/**
 * In the first row the Set merges equal names and the filter drops an absent one: "Dice" twice
 * gives "Dice", while "Bet" and "Dice" give "Bet - Dice". The win row needs a credit above 0, so a
 * lost round shows just its stake.
 */
export function getCasinoRows(item: HistoryDetails, { $t, money }: RowWriters): DetailsDataRow[] {
  return keepRows([
    // Some rounds bear the game's name as their own.
    typeRow([...new Set([item.txTypeName, item.egsGameName])].filter(Boolean).join(' - '), $t),
    !!item.odds && { label: $t('TOVU_TRANSACTION_HISTORY_TRANSACTION_ODDS'), value: String(item.odds) },
    statusRow(item, $t),
    dateRow(item, $t),
    { label: $t('TOVU_BET_DETAILS_SUMM'), value: money(item.debit) },
    (item.credit ?? 0) > 0 && { label: $t('TOVU_BET_DETAILS_WIN'), value: money(item.credit) },
    item.accountType === UiAccountType.CBC && {
      label: $t('TOVU_BET_DETAILS_ACCOUNT_TYPE'),
      value: getAccountName(item, $t),
    },
  ])
}

function getOperationLabel({ operationType }: HistoryDetails, $t: Translate): string {
  if (operationType === NliOperationType.PAYOUT) return $t('TOVU_TRANSACTION_HISTORY_SUMM_PAYOUT_3')
  if (operationType === NliOperationType.REFUND) return $t('TOVU_TRANSACTION_HISTORY_SUMM_REFUND')
  return $t('TOVU_TRANSACTION_HISTORY_SUMM_PURCHASE')
}

export function getLotteryOperationRows(item: HistoryDetails, { $t, money }: RowWriters): DetailsDataRow[] {
  const isPurchase = item.operationType === NliOperationType.PURCHASE
  // A payout or refund is read from a field of its own and gets a plus sign, so a refund of 4
  // reads "+$4" with a dollar formatter.
  const value = isPurchase ? money(item.operationAmount) : `+${money(item.payoutOrRefundAmount)}`
  return [
    typeRow(item.txTypeName ?? '', $t),
    dateRow(item, $t),
    { label: getOperationLabel(item, $t), value, highlight: !isPurchase },
  ]
}

/**
 * A failed registration counts as finished too, which gives such a ticket its refund row.
 */
export function isTicketFinished({ status }: HistoryDetails): boolean {
  return status === AccountHistoryStatus.LOTTERY_FINISHED || status === AccountHistoryStatus.LOTTERY_REGISTRATION_FAILED
}

export function getTicketRows(ticket: HistoryDetails, { $t, money }: RowWriters): DetailsDataRow[] {
  // A refund normally has no win amount, so the last row falls back to the ticket's price: a price
  // of 2 shows as 2, highlighted.
  const isRefunded = ticket.status === AccountHistoryStatus.LOTTERY_REGISTRATION_FAILED
  // Also true for a ticket that is not drawn yet, so it may only be used inside the row for
  // finished tickets.
  const isLost = !ticket.winAmount && !isRefunded
  return keepRows([
    statusRow(ticket, $t),
    { label: $t('TOVU_TRANSACTION_HISTORY_TICKET_PURCHASE'), value: defaultDateTimeFormat(ticket.createdAt) },
    { label: $t('LOTTERY_TICKET_TX'), value: ticket.productName },
    { label: $t('TOVU_TRANSACTION_HISTORY_TICKET_EDITION'), value: ticket.drawNum },
    { label: $t('TOVU_TRANSACTION_HISTORY_TICKET_PRICE'), value: money(ticket.ticketPrice) },
    isTicketFinished(ticket) && {
      label: isRefunded ? $t('TOVU_TRANSACTION_HISTORY_TICKET_REFUND_2') : $t('TOVU_TRANSACTION_HISTORY_SUMM_PAYOUT_2'),
      value: isLost ? $t('TOVU_TRANSACTION_HISTORY_TICKET_LOST') : money(ticket.winAmount || ticket.ticketPrice),
      highlight: !isLost,
      highlightRed: isLost,
    },
  ])
}

/**
 * The given currency applies to the main sum alone. The sum after tax is formatted without it:
 * with "P" and a taxed amount of 87, the test's formatter prints "$87".
 */
export function getPaymentRows(item: HistoryDetails, currency: string, { $t, money }: RowWriters): DetailsDataRow[] {
  // A credit of 0 gives way to the debit. With neither, the value is an empty text, not a
  // formatted zero.
  const amount = item.credit || item.debit
  // When present, it relabels the main sum as the one before tax and adds a row of its own.
  const afterTax = item.ndflAmounts?.taxedAmnt
  return keepRows([
    typeRow(item.txTypeName ?? '', $t),
    { ...statusRow(item, $t), highlight: item.itemStatusColor === StatusColor.PENDING },
    dateRow(item, $t),
    // The tax block shows the sum of such a payment.
    !getKraTaxPercent(item.taxType, item.taxPercent) && {
      label: afterTax
        ? $t('TOVU_TRANSACTION_HISTORY_TRANSACTION_ORIGINAL_SUM')
        : $t('TOVU_TRANSACTION_HISTORY_TRANSACTION_SUM'),
      value: amount ? money(amount, currency) : '',
    },
    !!afterTax && { label: $t('TOVU_TRANSACTION_HISTORY_TRANSACTION_TAXED_SUM'), value: money(afterTax) },
  ])
}
