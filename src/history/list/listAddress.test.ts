// @vitest-environment node
import { expect, test } from 'vitest'
import { CustomerHistoryFilterType } from '@/api/enums/history'
import { readItemRequest } from '@/history/items/itemRequests'
import { getCustomerFilterId } from '@/history/store/orderFilter'
import { readListAddress } from './listAddress'

/**
 * Neither option has the order 1, so a written 1 can only come from the fallback for an empty list
 * of options.
 */
const OPTIONS = [
  { order: 2, title: 'Week', dateType: CustomerHistoryFilterType.DAY, dateRange: 7, isDefault: true },
  { order: 3, title: 'Month', dateType: CustomerHistoryFilterType.MONTH, dateRange: 1, isDefault: false },
]

// The fourth case shows that the address keeps ALL_BETS while the request asks for PENDING_BETS.
// The fifth gives the same order on the casino tab, where it is no valid period, so the default
// option with the order 2 takes over.
test.each([
  { given: {}, options: OPTIONS, written: 'ALL 2', list: 'ALL_7_DAY_25' },
  { given: {}, options: [], written: 'ALL 1', list: 'ALL_24_HOUR_25' },
  { given: { filter: 'x', activeOrderFilter: '3' }, options: OPTIONS, written: 'ALL 3', list: 'ALL_1_MONTH_25' },
  {
    given: { filter: 'ALL_BETS', activeOrderFilter: '0.1' },
    options: OPTIONS,
    written: 'ALL_BETS 0.1',
    list: 'PENDING_BETS_365_DAY_25',
  },
  {
    given: { filter: 'ALL_EGS', activeOrderFilter: '0.1' },
    options: OPTIONS,
    written: 'ALL_EGS 2',
    list: 'ALL_EGS_7_DAY_25',
  },
])('the query $given is written as $written and loads $list', ({ given, options, written, list }) => {
  // The written query and the loaded list are checked together, because an address and its list
  // must not drift apart.
  const { query, request } = readListAddress(given, options)
  expect([`${query.filter} ${query.activeOrderFilter}`, getCustomerFilterId(request)]).toEqual([written, list])
})

// Covers an empty account type, one in lower case, one that is unknown but names a property every
// object inherits, and an unknown group.
test.each([
  [
    { group: 'payment', id: '123', accountType: '' },
    { group: 'PAYMENT', id: '123' },
  ],
  [
    { group: 'bet', id: '1', accountType: 'sbc' },
    { group: 'BET', id: '1', accountType: 'SBC' },
  ],
  [
    { group: 'BET', id: '1', accountType: 'constructor' },
    { group: 'BET', id: '1' },
  ],
  [{ group: 'foo', id: '1', accountType: '' }, undefined],
])('the details address %o asks for %o', (params, request) => {
  // The strict comparison also fails on an accountType key that is present but undefined.
  expect(readItemRequest(params)).toStrictEqual(request)
})
