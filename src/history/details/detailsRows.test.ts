/*
 * Checks the rows built for the details of bets, casino rounds, lotteries, tickets and payments,
 * and the headings, scores and analytics fields read from a bet. The translator returns the key
 * itself and money is a mere currency prefix, so the expectations name keys and amounts directly.
 * Bet rows are looked up by test label, which makes their position irrelevant, whereas the other
 * kinds are checked by their last row.
 */
import { expect, test } from 'vitest'
import { BetType, OutcomeState } from '@/api/enums/bets'
import { AccountHistoryStatus as Status, NliOperationType } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import { BetLine } from '@/api/enums/sportline'
import type { HistoryDetails } from '@/api/types/finance/history'
import { createGTMEventSportlineEventFieldsFromBetHistoryItem } from './bet/betEvents'
import { type BetRowSettings, getBetRows } from './bet/betRows'
import { getBetBuilderCommonStateRepresentativeItem, groupComboItems } from './bet/combiRows'
import { formatScore, getMainScore } from './bet/scores'
import { getCombinationHeading } from './bet/useCustomerHistoryDetailsBet'
import { getCasinoRows, getLotteryOperationRows, getPaymentRows, getTicketRows, type RowWriters } from './detailsRows'

/**
 * An absent amount prints as 0, and the dollar sign appears where a builder passes no currency.
 */
const writers: RowWriters = { $t: (key) => key, money: (amount, currency = '$') => `${currency}${amount ?? 0}` }

function betRows(fields: HistoryDetails, settings: BetRowSettings = {}) {
  // The defaults describe an open bet of 10 at odds of 2 with a possible win of 20. The case's
  // fields are spread last and override them.
  const bet = { status: Status.BET_WAITING, debit: 10, betClientPrice: 2, maxWin: 20, potentialWin: 20, ...fields }
  // Rows that shared a test label would overwrite one another here, the last one staying.
  return Object.fromEntries(getBetRows(bet, settings, writers).map((row) => [row.testLabel, row]))
}

// The amounts match 10% of the gain over the stake of 10: a win of 20 gives 1, a boost of 5 on top
// gives 1.5, and a sale at 15 gives 0.5. A taxAmount in the record replaces the calculation.
// Without a gain, or with a freebet, there is no tax row.
test.each<[string, HistoryDetails, BetRowSettings, string | undefined]>([
  ['an open bet', {}, {}, '$-1'],
  ['the amount that the server names', { taxAmount: 3 }, {}, '$-3'],
  ['a win boost', { accumulatorBoostValue: 5 }, { isWinBoost: true }, '$-1.5'],
  ['a sale above the stake', { status: Status.BET_CALCULATED_CASHOUT, credit: 15 }, {}, '$-0.5'],
  ['a sale below the stake', { status: Status.BET_CALCULATED_CASHOUT, credit: 8 }, {}, undefined],
  ['a lost bet', { status: Status.BET_CALCULATED, credit: 0 }, {}, undefined],
  ['a freebet', { freebetId: 1 }, {}, undefined],
])('the tax row for %s', (_, fields, settings, value) => {
  // An absent row makes the optional chain undefined, which the last three cases expect.
  expect(betRows({ taxPercent: 10, ...fields }, settings).tax?.value).toBe(value)
})

test('a boost marks the odds and the possible win, or has a row of its own when it adds to the win', () => {
  const boosted = {
    betType: BetType.EXPRESS,
    combiStatusText: 'Treble',
    betClientPrice: 3.41,
    betClientPriceWithoutAccumulatorBoost: 3.1,
    betClientPriceStrWithoutAccumulatorBoost: '3.10',
    accumulatorBoostUIPct: 10,
    accumulatorBoostValue: 2,
  }
  // The odds of 3.41 are 3.1 raised by 10%, and the stake of 10 at 3.1 gives the unboosted $31.
  expect(betRows(boosted)).toMatchObject({
    marketName: { oddsBoost: '+10%' },
    odds: { value: '3.41', unBoostedOdds: '3.10', highlight: true },
    maxWin: { unBoostedPrice: '$31' },
  })
  // When the boost adds to the win, its value of 2 gets a row and the odds stay unmarked.
  const onWin = betRows(boosted, { isWinBoost: true })
  expect(onWin['win-boost']).toMatchObject({ value: '$2', winBoost: '+10%' })
  expect(onWin.odds).not.toHaveProperty('unBoostedOdds')
})

test('a settled bet shows its result, and one sold at a gain both odds unless they are American', () => {
  // The record has no credit, so the settled bet counts as lost: the possible win goes and the
  // result turns red.
  const lost = betRows({ status: Status.BET_CALCULATED })
  expect([lost.maxWin, lost.winAmount]).toMatchObject([undefined, { value: 'JSPBET_BETDET_LOST', highlightRed: true }])

  // Sold for 12 against a stake of 10, hence at a gain, with the odds at the time of sale known.
  const sold = { status: Status.BET_CALCULATED_CASHOUT, credit: 12, betClientPriceAtCashoutStr: '1.20' }
  expect(betRows(sold)).toMatchObject({
    oddsAtCashOut: { label: 'TOVU_BET_DETAILS_COEFFICIENT' },
    odds: { label: 'TOVU_BET_DETAILS_COEFFICIENT_SOLD' },
  })
  expect(betRows(sold, { isAmericanOdds: true }).odds).toBeUndefined()

  // A credit of 9 is below the stake of 10. The sale then reads as a return without any highlight,
  // and only the plain odds row remains, American odds or not.
  const atLoss = betRows({ ...sold, credit: 9 }, { isAmericanOdds: true })
  expect(atLoss).toMatchObject({
    odds: { label: 'TOVU_BET_DETAILS_COEFFICIENT' },
    winAmount: { value: 'TOVU_BET_DETAILS_RETURNED', highlight: false, highlightRed: false },
  })
  expect(atLoss.oddsAtCashOut).toBeUndefined()
})

// Indexes count from 0. A loss outranks the wins around it, a return gives way to a half win or a
// selection in play, and returns alone are represented by the first. A selection that has not
// started outranks one in play, but a win beside a lone selection in play keeps the first place.
test.each([
  ['WIN LOSE WIN', 1],
  ['RETURN WIN_HALF', 1],
  ['RETURN RETURN', 0],
  ['RETURN IN_PLAY IN_PLAY', 1],
  ['WIN IN_PLAY PRE_GAME', 2],
  ['WIN IN_PLAY', 0],
])('a bet builder of %s takes the state of selection %i', (states, index) => {
  // The names must equal the enum's values, since an unknown one would turn into an undefined
  // state.
  const rows = states
    .split(' ')
    .map((name) => ({ outcomeState: Object.values(OutcomeState).find((state) => state === name) }))
  // `toBe` compares identity, which matters because "WIN LOSE WIN" holds two rows of equal
  // content.
  expect(getBetBuilderCommonStateRepresentativeItem(rows)).toBe(rows[index])
})

test('a bet builder stands at its first selection with that one’s odds text; a lone one stays plain', () => {
  // A selection of event 2 stands between the two of event 1, so the result shows that the group
  // takes the place of its first member.
  const rows = groupComboItems([
    { eventId: 1, betBuilder: true, price: 1, priceStr: '1.00', market: 'Result', banker: true },
    { eventId: 2, betBuilder: true, market: 'Lone' },
    { eventId: 1, betBuilder: true, price: 2.5, priceStr: '2.50', market: 'Total' },
  ])
  // Number and text differ on purpose: the price is 2.5, while priceStr stays the "1.00" of the
  // first selection. The banker mark of that selection is not passed on to the group.
  expect(rows).toMatchObject([
    { price: 2.5, priceStr: '1.00', banker: undefined, items: [{ market: 'Result' }, { market: 'Total' }] },
    { market: 'Lone' },
  ])
  expect(rows[1]).not.toHaveProperty('items')
})

test('headings, scores and the reported event are read from the bet', () => {
  // Four selections against a betSystemM of 3 mean a banker, so the capital stays; against 4 the
  // text is lowered.
  const system = { betType: BetType.SYSTEM, combiStatusText: '2/3 + 1B', betItems: [{}, {}, {}, {}] }
  expect(getCombinationHeading({ ...system, betSystemM: 3 }, writers.$t)).toContain('1B:')
  expect(getCombinationHeading({ ...system, betSystemM: 4 }, writers.$t)).toContain('1b:')
  // The asterisk of the live score comes out as a bullet.
  expect(formatScore(getMainScore({ liveStatus: { score: '2*:1' } }) ?? {})).toBe('2•:1')
  // The league text has just two parts here, so the region is filled and the league stays empty.
  const bet = { betEventId: '7', betLine: BetLine.LIVE, betEventParts: ['A', 'B'], betLeague: 'Football - North' }
  expect(createGTMEventSportlineEventFieldsFromBetHistoryItem(bet)).toMatchObject({
    tournament_region: 'North',
    tournament_league: '',
    tournament_game: 'A - B',
  })
})

// The builders run while this table is evaluated, so one that throws stops the whole file from
// being collected, not just its own case.
test.each([
  ['a lost casino round', getCasinoRows({ debit: 2 }, writers), { label: 'TOVU_BET_DETAILS_SUMM', value: '$2' }],
  [
    'a casino round that a bonus paid for',
    getCasinoRows({ debit: 2, accountType: UiAccountType.CBC }, writers),
    { label: 'TOVU_BET_DETAILS_ACCOUNT_TYPE', value: 'TOVU_CBC_BALANCE' },
  ],
  [
    'a lottery refund',
    getLotteryOperationRows({ operationType: NliOperationType.REFUND, payoutOrRefundAmount: 4 }, writers),
    { label: 'TOVU_TRANSACTION_HISTORY_SUMM_REFUND', value: '+$4', highlight: true },
  ],
  [
    'an unregistered ticket',
    getTicketRows({ status: Status.LOTTERY_REGISTRATION_FAILED, ticketPrice: 2 }, writers),
    { value: '$2', highlight: true },
  ],
  ['a lost ticket', getTicketRows({ status: Status.LOTTERY_FINISHED }, writers), { highlightRed: true }],
  [
    'an undrawn ticket',
    getTicketRows({ status: Status.LOTTERY_REGISTERED }, writers),
    { label: 'TOVU_TRANSACTION_HISTORY_TICKET_PRICE' },
  ],
  ['a shop order', getPaymentRows({ debit: 500 }, 'P', writers), { value: 'P500' }],
  ['a taxed payment', getPaymentRows({ debit: 100, ndflAmounts: { taxedAmnt: 87 } }, 'P', writers), { value: '$87' }],
])('the last row of %s', (_, rows, row) => {
  // A row appended to a builder becomes the last one and breaks its cases here. Fields that a case
  // does not name are not compared.
  expect(rows.at(-1)).toMatchObject(row)
})
