import { CustomerHistoryFilterType, HistoryFilter } from '@/api/enums/history'
import type { OrderFilter } from '@/api/types/finance/history'

export const DEFAULT_ORDER_FILTER: Readonly<OrderFilter> = Object.freeze({
  filter: HistoryFilter.ALL,
  dateType: CustomerHistoryFilterType.HOUR,
  dateRange: 24,
  page: 0,
  rows: 25,
})

/** The latest transactions, as the profile shows them. */
export const PROFILE_ORDER_FILTER: Readonly<OrderFilter> = Object.freeze({ ...DEFAULT_ORDER_FILTER, rows: 5 })

/** Names a list. All its pages share the id, but another page size is another list. */
export function getCustomerFilterId({ filter, dateRange, dateType, rows }: OrderFilter): string {
  return [filter, dateRange, dateType, rows].join('_')
}

/** One request for all the pages that have been loaded. */
export function getBackgroundUpdateQueryOptions(orderFilter: OrderFilter): OrderFilter {
  return { ...orderFilter, page: 0, rows: (orderFilter.page + 1) * orderFilter.rows }
}
