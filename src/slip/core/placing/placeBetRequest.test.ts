/*
 * Checks how a slip becomes the body of a bet request, and which of several singles may go into
 * it. One two-selection slip serves as the base; the tests spread their changes into copies, so no
 * case alters the data of another. The request tests compare the built items with the expected
 * selections below. The table at the end works a step earlier: it spoils only the second single
 * and looks at which events are left.
 */
import { expect, test } from 'vitest'
import { MarketStatus, PriceChangePolicy } from '@/api/enums/bets'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { type CombinedSlipEntry, getCombinedSlipEntryInfo } from '@/slip/core/list/combinedSlipEntry'
import { getSinglesAvailableForBetting } from '@/slip/core/multi-singles/getSinglesAvailableForBetting'
import { betsInfoOf, combinationAnswer, idOf, slipEntry, stakeRecord } from '@testing/slip/slipRecords'
import { buildPlaceBetRequest, getBatchMakeBetEntries, type PlacementSources } from './placeBetRequest'

const entries = [slipEntry(1, { currentSpecifiers: { total: '2.5' } }), slipEntry(2)]
const priceChangePolicy = PriceChangePolicy.DENY_CHANGES
/**
 * The stakes differ on purpose: 25 for the whole slip, 12 and 3.5 for the singles, so a stake
 * taken from the wrong source shows up.
 */
const slip: PlacementSources = {
  slipType: 'e-2',
  timestamp: 1000,
  isStreamMode: false,
  oddsType: 'CLASSIC',
  priceChangePolicy,
  totalHandicapPriceChangePolicy: PriceChangePolicy.ALLOW_CHANGES,
  totalHandicapReplaceEnabled: false,
  batchedSlipInfo: combinationAnswer(entries),
  singles: getCombinedSlipEntryInfo({
    input: entries,
    betsInfo: betsInfoOf(entries),
    multiSinglesMetaInfo: { [idOf(1)]: stakeRecord('12.'), [idOf(2)]: stakeRecord('3.5') },
    priceChangePolicy,
  }),
  selectedStakeValue: 25,
  isMultiSinglesMode: false,
  sameStakeForSingles: false,
  storedSlipAddGtmData: { [idOf(1)]: { gtmAddSourceLabel: BetAddLabel.HOME_PAGE } },
}
const extras = { freeBetId: 5, bonusId: 6, comboDaySettingId: 7 }
/**
 * Has no specifiers, because singles go without them; the combination test adds them back.
 */
const first = { event: 1, market: 10, runner: 101, odds: 2, betline: 'PREMATCH', addedFrom: 'Home page' }
const second = { event: 2, market: 20, runner: 201, odds: 2, betline: 'PREMATCH' }

test('a combination is one item, and the request holds nothing that does not apply', () => {
  // `toEqual` takes an undefined field for a missing one, so an unset `freeBetId` passes, while
  // `bonusId` must be there as null.
  expect(buildPlaceBetRequest(slip)).toEqual({
    slipType: 'e-2',
    entries: [{ stake: 25, slipEntries: [{ ...first, currentSpecifiers: { total: '2.5' } }, second], bonusId: null }],
    timestamp: 1000,
    pcp: 'DENY_CHANGES',
    liveStreamBet: false,
    oddsType: 'CLASSIC',
  })
  const full = buildPlaceBetRequest({ ...slip, ...extras, totalHandicapReplaceEnabled: true, bookingCode: 'AB12' })
  expect(full).toMatchObject({ entries: [extras], totalHandicapPcp: 'ALLOW_CHANGES', bookingCode: 'AB12' })
})

test('several singles go with their own stakes, and without specifiers, freebet, bonus or combo', () => {
  // The typed text "12." is sent as the number 12.
  expect(getBatchMakeBetEntries({ ...slip, ...extras, isMultiSinglesMode: true })).toEqual([
    { stake: 12, slipEntries: [first] },
    { stake: 3.5, slipEntries: [second] },
  ])
})

// `places` holds event numbers, not positions. The first single is untouched, so 1 is in every
// row.
test.each<{ name: string; single: Partial<CombinedSlipEntry>; rest?: object; places: number[] }>([
  { name: 'no stake record', single: { metaInfo: undefined }, places: [1] },
  { name: 'a stake of 0', single: { metaInfo: stakeRecord('0', { minStake: null }) }, places: [1] },
  { name: 'too low a stake', single: { metaInfo: stakeRecord('0.99') }, places: [1] },
  { name: 'too high a stake', single: { metaInfo: stakeRecord('100.01') }, places: [1] },
  { name: 'a suspended market', single: { marketStatus: MarketStatus.SUSPENDED }, places: [1] },
  { name: 'odds against the policy', single: { odds: 2.1 }, places: [1] },
  { name: 'an unaccepted replacement', single: { oldRunnerName: 'Over 1.5' }, places: [1] },
  {
    name: 'a replacement that is accepted automatically',
    single: { oldRunnerName: 'Over 1.5' },
    rest: { autoAcceptTotalHandicapChanges: true },
    places: [1, 2],
  },
  { name: 'the common stake', single: { metaInfo: undefined }, rest: { sameStake: true }, places: [1, 2] },
])('with $name on the second single, those of the events $places are placed', ({ single, rest, places }) => {
  // Index 0 is falsy and keeps its entry. An explicit `metaInfo: undefined` still overwrites,
  // which takes the stake record away.
  const input = slip.singles.map((entry, index) => (index ? { ...entry, ...single } : entry))
  // `rest` is spread last so that a row can override these defaults.
  const rules = { priceChangePolicy, sameStake: false, autoAcceptTotalHandicapChanges: false, ...rest }
  expect(getSinglesAvailableForBetting({ input, ...rules }).map(({ event }) => event)).toEqual(places)
})
