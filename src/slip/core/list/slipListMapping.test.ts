/*
 * Runs sample entries through both mapping steps, first getCombinedSlipEntryInfo and then the list
 * mapper, and checks the rows that come out. The shared record knows entries 1 and 2 with a stake
 * of 20.1 each, under a policy that lets odds rise. The last two tests look at bet builders: an
 * entry's early joining and the odds of a whole group.
 */
import { expect, test } from 'vitest'
import { MarketStatus, PriceChangePolicy } from '@/api/enums/bets'
import type { SlipEntry } from '@/api/types/bets/slip'
import { betsInfoOf, idOf, slipEntry, stakeRecord } from '@testing/slip/slipRecords'
import { getCombinedSlipEntryInfo } from './combinedSlipEntry'
import {
  combineSlipListGroup,
  mapCombinedSlipEntryToExtendedSlipListBettingItemProps as toListItem,
  type SlipListBettingItemOptions,
} from './slipListMapping'

const known = {
  betsInfo: betsInfoOf([slipEntry(1), slipEntry(2)]),
  multiSinglesMetaInfo: {
    [idOf(1)]: stakeRecord('20.1', { error: 'range', stakeOverBalance: true }),
    [idOf(2)]: stakeRecord('20.1'),
  },
  priceChangePolicy: PriceChangePolicy.ALLOW_INCREASE,
}

function rowsOf(input: SlipEntry[], options?: SlipListBettingItemOptions) {
  return getCombinedSlipEntryInfo({ ...known, input }).map((entry) => toListItem(entry, options))
}

// 1.859 shows as 1.85, so odds are cut and not rounded. The rise to 2.1 is allowed by the policy
// and stays without an arrow until the market status reports a move.
test.each([
  { odds: 2, row: { odd: '2.00', oddChangeVariant: undefined, originalOdd: undefined, status: 'default' } },
  { odds: 1.859, row: { odd: '1.85', oddChangeVariant: 'down', originalOdd: '2.00' } },
  { odds: 2.1, row: { oddChangeVariant: undefined, originalOdd: undefined } },
  { odds: 2.1, marketStatus: MarketStatus.PRICE_UP, row: { oddChangeVariant: 'up', originalOdd: '2.00' } },
  // Fallen from higher odds: an arrow down beside a lower earlier price would contradict itself.
  { odds: 2.1, marketStatus: MarketStatus.PRICE_DOWN, row: { oddChangeVariant: 'down', originalOdd: undefined } },
  { odds: 1.5, marketStatus: MarketStatus.MISSING, row: { status: 'blocked', originalOdd: undefined } },
  { odds: 2, marketStatus: MarketStatus.SUSPENDED, row: { status: 'paused' } },
])('odds from 2 to $odds with the status $marketStatus show as $row', ({ row, ...fields }) => {
  // With no oddsStr the row has to format the odds itself, and with no runnerName it takes the
  // remembered one.
  expect(rowsOf([slipEntry(1, { ...fields, oddsStr: null, runnerName: null })])).toMatchObject([
    { runnerName: 'Lions', ...row },
  ])
})

test('a single may stake what the others leave, and shows its errors only when it is time', () => {
  const input = [slipEntry(1)]
  // The stake of entry 1 has an error and does not count, which leaves it the rest of 0.2. The
  // stake of entry 2 counts, so it may use 0.2 + 20.1 = 20.3.
  expect(rowsOf([...input, slipEntry(2)], { restOfBalance: 0.2 })).toMatchObject([
    { maxAvailableBet: 0.2, errorMessage: undefined },
    { maxAvailableBet: 20.3 },
  ])
  // A rest below zero allows no stake, but the limit must not turn negative.
  expect(rowsOf(input, { restOfBalance: -50 })).toMatchObject([{ maxAvailableBet: 0 }])
  // The single's own maximum caps the limit at 100 although 500 are left.
  expect(rowsOf(input, { restOfBalance: 500, isReadyToDisplayStakeErrors: true })).toMatchObject([
    { maxAvailableBet: 100, errorMessage: 'range', stakeOverBalance: true },
  ])
})

test('an unconfirmed entry joins its bet builder at once', () => {
  // Entry 2 is only among the suitable selections, not among the selected ones, and that must be
  // enough to join.
  const prevBbInfoSetsForCache = [{ selectedSelections: new Set([idOf(1)]), suitableSelections: new Set([idOf(2)]) }]
  const [entry] = getCombinedSlipEntryInfo({ ...known, input: [slipEntry(2)], prevBbInfoSetsForCache })
  expect(entry?.betBuilderOdds).toBe(1)
})

test('a bet builder shows the odds of the item that carries them', () => {
  // The first item has odds of 1 and must be passed over, so the group takes its text from the
  // second, with 3.4.
  const items = rowsOf([
    slipEntry(1, { betBuilderOdds: 1 }),
    slipEntry(2, { betBuilderOdds: 3.4, betBuilderOddsStr: '3.40' }),
  ])
  expect(combineSlipListGroup({ eventId: 1, items })).toMatchObject({
    id: 1,
    name: 'Lions - Tigers',
    commonOdds: '3.40',
  })
})
