/*
 * Covers the stakes of several singles in one slip. The first tests call the pure functions
 * directly: limits and their error texts, what a fresh answer keeps or fills in, which single is
 * blamed when the balance is too small, and which wins can be paid together. The last group fills
 * the store with records from the same recompute helper and then drives it by key presses, focus
 * and fake time, since some of its effects come only after a delay.
 */
import { afterEach, describe, expect, test, vi } from 'vitest'
import { MarketStatus } from '@/api/enums/bets'
import { RunnerTag } from '@/api/enums/sportline'
import { KeyboardInputType } from '@/slip/core/stake/stakeEditing'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'
import { setUpApp } from '@testing/setUpApp'
import { idOf, singlesAnswer, slipEntry, stakeRecord } from '@testing/slip/slipRecords'
import { getMetaInfoWithBalanceCheck, getMultiSinglesMetaInfo, type MetaInfoSources } from './getMultiSinglesMetaInfo'
import { type MultiSinglesMetaInfo, validateMultiSinglesMetaStake } from './multiSinglesMetaInfo'
import { getJointWinners } from './multiSinglesTotals'
import { useMultiSinglesStore } from './useMultiSinglesStore'

const formatMoney: MoneyFormatter = (value, options) => (options?.hideCurrency ? `${value}` : `$${value}`)
const [first, second] = [idOf(1), idOf(2)]
const entries = [slipEntry(1), slipEntry(2)]

/**
 * The given sources are spread last, so each test names only what differs from two singles with a
 * default stake of 10.
 */
function recompute(sources: Partial<MetaInfoSources> = {}) {
  return getMultiSinglesMetaInfo({
    previousValue: {},
    batchedSlipInfo: singlesAnswer(entries),
    defaultBetAmount: 10,
    formatMoney,
    ...sources,
  })
}

const stakesOf = (metaInfo: MultiSinglesMetaInfo) => Object.values(metaInfo).map(({ stakeValue }) => stakeValue)
const markedIn = (metaInfo: MultiSinglesMetaInfo) =>
  Object.keys(metaInfo).filter((id) => metaInfo[id]?.stakeOverBalance)

// Both limits are themselves allowed, and an empty stake is no error. Without a maximum the text
// names the minimum alone.
test.each([
  { stake: '5', maxStake: 100, error: '10 – $100' },
  { stake: '100.01', maxStake: 100, error: '10 – $100' },
  { stake: '100', maxStake: 100, error: '' },
  { stake: '', maxStake: 100, error: '' },
  { stake: '150', maxStake: null, error: '' },
  { stake: '5', maxStake: null, error: '$10' },
])('a stake of "$stake" between 10 and $maxStake has the error "$error"', ({ stake, maxStake, error }) => {
  const record = stakeRecord('20', { minStake: 10, maxStake })
  expect(validateMultiSinglesMetaStake({ record, newStakeValue: stake, formatMoney }).error).toBe(error)
})

describe('after an answer', () => {
  test('what has been offered stays, and a new single gets the default, or else its minimum', () => {
    // The 3 was never edited but is above zero, so it counts as already offered and stays. The
    // second single has no record and takes the default of 10, or its minimum of 1 when the
    // default is 0.
    const previousValue = { [first]: stakeRecord('3', { stakeWasEdited: false }) }
    expect(stakesOf(recompute({ previousValue }))).toEqual(['3', '10'])
    expect(stakesOf(recompute({ defaultBetAmount: 0 }))).toEqual(['1', '1'])
    expect(recompute({ batchedSlipInfo: singlesAnswer([slipEntry(1)]) })).toEqual({})
  })

  test('payment limits count only in the deposit flow', () => {
    // The stake is the default 10. In the deposit flow the minimum rises to 20, while the maximum
    // of 100 still comes from the slip.
    const paymentLimits = { minStake: 20 }
    expect(recompute({ paymentLimits })[first]?.error).toBe('')
    expect(recompute({ paymentLimits, isDepositFlow: true })[first]?.error).toBe('20 – $100')
  })
})

// Of equal stakes the last is blamed, hence the second for 30 and 30. An id that is no longer in
// the slip falls back to the dearest. The last row would exceed 0.3 in binary addition.
test.each([
  { stakes: ['30', '30'], balance: 50, marked: [second] },
  { stakes: ['40', '20'], balance: 50, marked: [first] },
  { stakes: ['40', '20'], balance: 50, lastModifiedId: second, marked: [second] },
  { stakes: ['40', '20'], balance: 50, lastModifiedId: idOf(3), marked: [first] },
  { stakes: ['0.1', '0.2'], balance: 0.3, marked: [] },
])('stakes $stakes against $balance, last changed $lastModifiedId, blame $marked', ({ stakes, marked, ...rest }) => {
  const [a = '', b = ''] = stakes
  // The first record starts out marked, so the rows also show that an old mark is removed.
  const currentMetaInfo = { [first]: stakeRecord(a, { stakeOverBalance: true }), [second]: stakeRecord(b) }
  const multiSinglesAvailableForBet = [{ id: first }, { id: second }]
  expect(markedIn(getMetaInfoWithBalanceCheck({ ...rest, currentMetaInfo, multiSinglesAvailableForBet }))).toEqual(
    marked,
  )
})

// Home and draw of one market cannot both win, so only the larger win of 30 counts. In the other
// rows both results can occur together, and both wins stay.
test.each([
  { rival: 'the draw', fields: {}, wins: [30] },
  { rival: 'the draw of another line', fields: { currentSpecifiers: { handicap: '0:1' } }, wins: [20, 30] },
  { rival: 'home or draw', fields: { runnerTags: [RunnerTag.HOMEDRAW] }, wins: [20, 30] },
  { rival: 'the draw of another match', fields: { event: 2 }, wins: [20, 30] },
])('a win of 20 on the home side and one of 30 on $rival can pay $wins', ({ fields, wins }) => {
  const home = { entry: slipEntry(1, { runnerTags: [RunnerTag.HOME] }), win: 20 }
  const rival = { entry: slipEntry(1, { runnerTags: [RunnerTag.DRAW], ...fields }), win: 30 }
  // Both orders are tried, because the outcome must not depend on which bet comes first.
  for (const bets of [
    [home, rival],
    [rival, home],
  ]) {
    expect(
      getJointWinners(bets)
        .map(({ win }) => win)
        .sort(),
    ).toEqual(wins)
  }
})

describe('the store', () => {
  afterEach(() => void vi.useRealTimers())

  async function setUp() {
    await setUpApp()
    const store = useMultiSinglesStore()
    store.setMultiSinglesMetaInfo(recompute())
    // Time is faked only after setUpApp has finished, so the set-up itself runs on real timers.
    vi.useFakeTimers()
    return store
  }

  test('the keypad replaces a default stake, and its errors wait for a pause; those of a chip do not', async () => {
    const store = await setUp()
    // The 2 replaces the default 10, and the 5 and the 0 are appended, which gives 250 and not
    // 10250.
    for (const value of '250') store.handleSinglesMobileInput({ id: first, action: KeyboardInputType.NUMBER, value })
    expect(stakesOf(store.multiSinglesMetaInfo)).toEqual(['250', '10'])
    expect([store.hideInputErrorsId, store.lastModifiedId]).toEqual([first, first])
    vi.advanceTimersByTime(2000)
    expect(store.hideInputErrorsId).toBeNull()

    // 500 is above the maximum of 100. As it comes from a chip, its error is not held back.
    store.updateStakeValueInMultiSingles({ id: second, value: '500', isFastBetValue: true })
    expect(store.hideInputErrorsId).toBeNull()
    expect(store.multiSinglesMetaInfo[second]).toMatchObject({ selectedFastBetValue: 500, clearValueOnFocus: true })
    expect(store.multiSinglesMetaInfo[second]?.error).toContain('100')
  })

  test('a single that was emptied does not get the default back with the next answer, and a look empties none', async () => {
    const store = await setUp()
    for (const id of [first, second]) {
      store.onMultiSinglesInputFocus(id)
      const press = { id, action: KeyboardInputType.BACKSPACE }
      // Two presses empty the 10 and leave 0. That record counts as edited, so the next answer
      // keeps it, while the second single was only focused and keeps its 10.
      if (id === first) for (const _digit of '10') store.handleSinglesMobileInput(press)
      store.onMultiSinglesInputBlur(id)
    }
    expect(stakesOf(recompute({ previousValue: store.multiSinglesMetaInfo }))).toEqual(['0', '10'])
  })

  test('the chips outlast a blur briefly, and follow a new focus', async () => {
    const store = await setUp()
    store.onMultiSinglesInputFocus(first)
    store.onMultiSinglesInputBlur(first)
    store.onMultiSinglesInputBlur(first)
    expect(store.lastFocusedItemId).toBe(first)
    // The new focus comes before the delay of the blur has run out. The time that passes next must
    // not clear the second single.
    store.onMultiSinglesInputFocus(second)
    vi.advanceTimersByTime(200)
    expect(store.lastFocusedItemId).toBe(second)

    // Closing a single that has no focus changes nothing. Only when the focused one closes do the
    // focus and, after the delay, the chips go.
    store.clearFocusOnUnavailableEvents([slipEntry(1, { marketStatus: MarketStatus.CLOSED })])
    expect(store.focusedItemId).toBe(second)
    store.clearFocusOnUnavailableEvents([slipEntry(2, { marketStatus: MarketStatus.CLOSED })])
    vi.advanceTimersByTime(200)
    expect([store.focusedItemId, store.lastFocusedItemId]).toEqual([null, null])
  })

  test('a guest chooses the common stake locally, and a stream allows one single only', async () => {
    const store = await setUp()
    store.onMultiSinglesInputFocus(first)
    // Choosing a common stake also drops the focus from the single's own input.
    store.setLocalSameStakeForSingles(true)
    expect([store.sameStakeForSingles, store.focusedItemId, store.isMultiSinglesEnabled]).toEqual([true, null, true])
    useSlipStreamModeStore().setIsStreamMode(true)
    expect(store.isMultiSinglesEnabled).toBe(false)
  })
})
