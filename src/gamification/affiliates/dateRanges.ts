import { computed } from 'vue'
import { DateRangeDefaultDay } from '@/api/enums/referral'
import type { TranslationFunction } from '@/stores/i18n/translator'
import { useI18n } from '@/stores/i18n/useI18n'

export interface DateRangeFilterOption {
  label: string
  value: string
}

/** The first days of the last months, oldest first and ending with this one. */
export function getLastMonths(today: Date, count: number): Date[] {
  return Array.from(
    { length: count },
    (_, index) => new Date(today.getFullYear(), today.getMonth() - count + 1 + index),
  )
}

export function dateRangeFilterOptionsList(
  translate: TranslationFunction,
  today = new Date(),
): DateRangeFilterOption[] {
  const months = getLastMonths(today, 3).map((date) => {
    const month = `${date.getMonth() + 1}/${date.getFullYear()}`
    return { label: `${translate('TOVU_DATE_RANGE_FILTER_PERMONTH')} ${month}`, value: `m${month.padStart(7, '0')}` }
  })
  return [
    { label: translate('TOVU_DATE_RANGE_FILTER_FORTODAY'), value: DateRangeDefaultDay.OneDay },
    { label: translate('TOVU_DATE_RANGE_FILTER_LAST3DAYS'), value: DateRangeDefaultDay.ThreeDays },
    { label: translate('TOVU_DATE_RANGE_FILTER_LAST7DAYS'), value: DateRangeDefaultDay.SevenDays },
    { label: translate('TOVU_DATE_RANGE_FILTER_LAST15DAYS'), value: DateRangeDefaultDay.FifteenDays },
    { label: translate('TOVU_DATE_RANGE_FILTER_LAST30DAYS'), value: DateRangeDefaultDay.ThirtyDays },
    ...months.reverse(),
  ]
}

/** For a page, not for a store: the months are those of the day on which it is opened. */
export function useDateRangeFilterOptions() {
  const { $t } = useI18n()
  return computed(() => dateRangeFilterOptionsList($t))
}
