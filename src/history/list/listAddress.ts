/*
 * Turns the list's query into two things: the query in its corrected form and the request that
 * loads the list. Unknown values fall back instead of failing, so a mistyped or outdated link
 * still opens a list. The open bets are handled first, since their period is not among the
 * customer's options.
 */
import { CustomerHistoryFilterType, HistoryFilter } from '@/api/enums/history'
import type { HistoryFilterOption } from '@/api/types/customer/customerData'
import type { OrderFilter } from '@/api/types/finance/history'
import { DEFAULT_ORDER_FILTER } from '@/history/store/orderFilter'

/** The open bets are offered as one more period of the bets' tab. Links of other screens hold its order. */
export const PENDING_BETS_OPTION = {
  order: 0.1,
  dateRange: 365,
  dateType: CustomerHistoryFilterType.DAY,
  isDefault: false,
} as const

/**
 * Compared as text, so only "0.1" in exactly this form selects the open bets.
 */
export const PENDING_BETS_ORDER = String(PENDING_BETS_OPTION.order)

export type ListQuery = { filter?: unknown; activeOrderFilter?: unknown }

export interface ListAddress {
  /** The query as the page writes it. */
  query: { filter: HistoryFilter; activeOrderFilter: string }
  /**
   * Its filter can differ from the one in the query, as it does for the open bets.
   */
  request: OrderFilter
}

export function readListAddress(given: ListQuery, options: readonly HistoryFilterOption[]): ListAddress {
  const filter = Object.values(HistoryFilter).find((name) => name === given.filter) ?? HistoryFilter.ALL
  const isBets = filter === HistoryFilter.ALL_BETS || filter === HistoryFilter.PENDING_BETS

  if (isBets && given.activeOrderFilter === PENDING_BETS_ORDER) {
    const { dateRange, dateType } = PENDING_BETS_OPTION
    return {
      query: { filter, activeOrderFilter: PENDING_BETS_ORDER },
      request: { ...DEFAULT_ORDER_FILTER, filter: HistoryFilter.PENDING_BETS, dateRange, dateType },
    }
  }

  // A missing order becomes NaN, which equals no order, so the default option is used.
  const active = options.find(({ order }) => order === Number(given.activeOrderFilter))
  const usual = options.find(({ isDefault }) => isDefault)
  const { dateRange, dateType } = active ?? usual ?? DEFAULT_ORDER_FILTER
  // With no options at all the order is written as 1 and the period comes from
  // DEFAULT_ORDER_FILTER.
  return {
    query: { filter, activeOrderFilter: String(active ? active.order : usual?.order || 1) },
    request: { ...DEFAULT_ORDER_FILTER, filter, dateRange, dateType },
  }
}
