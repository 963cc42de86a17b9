import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import type { FormatMoneyOptions } from '@/stores/money/formatMoney'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** A statement gives exact amounts, also on a site that shortens large ones. */
export const formatMoneyOptions: Readonly<FormatMoneyOptions> = { shortNumbers: false }

export function defaultDateTimeFormat(value?: number | string | null): string {
  return value ? DateTime.formatTimeStamp(DateTime.toTimestamp(value), TimeFormats.dayMonthYearHoursMinutes) : ''
}

export type HistoryMoneyFormatter = (amount?: number | null, currency?: string) => string

/** An absent amount reads as 0, and an absent currency is the customer's. */
export function useHistoryMoney(): HistoryMoneyFormatter {
  const formatMoney = useFormatMoney()
  return (amount, currency) =>
    formatMoney(amount ?? 0, currency ? { ...formatMoneyOptions, currency } : formatMoneyOptions)
}
