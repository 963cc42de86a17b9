import { BetType } from '@/api/enums/bets'
import { AccountHistoryStatus, TransactionGroup } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import type { HistoryDetails, HistoryFields } from '@/api/types/finance/history'
import { formatOdd } from '@/kernel/values/numbers'

export type Translate = (key: string, params?: Record<string, string>) => string

export function isExtendedBetHistoryItem(item?: HistoryFields | null): boolean {
  return item?.objectType === TransactionGroup.BET
}

export function isBetCalculated({ status }: HistoryFields): boolean {
  return status === AccountHistoryStatus.BET_CALCULATED || status === AccountHistoryStatus.BET_CALCULATED_CASHOUT
}

/** Sold for no more than its stake, which is no win. */
export function isStakeReturned({ status, credit, debit }: HistoryFields): boolean {
  return status === AccountHistoryStatus.BET_CALCULATED_CASHOUT && !!credit && credit <= (debit ?? 0)
}

export function hasBetBuilder({ betItems }: HistoryDetails): boolean {
  return betItems?.some(({ betBuilder }) => betBuilder) ?? false
}

/** The name of a combination; for a single, the given lines. */
export function getBetEventDescription(betType: HistoryFields['betType'], $t: Translate, lines?: string[] | null) {
  if (betType === BetType.EXPRESS) return [$t('TOVU_TRANSACTION_HISTORY_EXPRESS_BET')]
  if (betType === BetType.SYSTEM) return [$t('TOVU_TRANSACTION_HISTORY_SYSTEM_BET')]
  return lines ?? []
}

/** What a bet or a casino round was paid from. A free bet lies on the account of the sports bonus, but it is none. */
export function getAccountName({ accountType, freebetId }: HistoryFields, $t: Translate): string {
  if (freebetId) return $t('TOVU_FREEBET')
  if (accountType === UiAccountType.CBC) return $t('TOVU_CBC_BALANCE')
  return accountType === UiAccountType.MAIN
    ? $t('TOVU_BET_HISTORY_ACCOUNT_TYPE_MAIN')
    : $t('TOVU_BET_HISTORY_ACCOUNT_TYPE_SPORT_BONUS')
}

/** The server's text comes first, for it is in the customer's odds format. */
export function getOddsText(text?: string | null, odds?: number | null): string {
  return text || (odds ? formatOdd(odds) : '')
}
