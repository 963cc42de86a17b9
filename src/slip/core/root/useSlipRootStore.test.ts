/*
 * Checks the slip's root from the outside. A table pins down which button mode and summary status
 * win when several facts hold at once. The scenarios then drive the stores as a customer would and
 * look at selections, visibility, analytics and the requests that reached the backend. Within a
 * scenario the steps build on each other, so their order can't be changed freely.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { BetSlipResultState, LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { SELECTIONS } from '@backend/line/fixtures'
import { logIn } from '@testing/customerApp'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { idsOf, setUpSlip } from '@testing/slip/setUpSlip'
import { getMainButtonMode, getSummaryStatus, type SlipFacts } from './slipStatus'

const { liveHome, secondLiveHome, prematchHome, featuredHome } = SELECTIONS

/**
 * With these facts nothing stands in the way of a bet, so each row of the table names only what
 * departs from them.
 */
const READY: SlipFacts = {
  resultState: BetSlipResultState.INITIAL,
  isLoggedIn: true,
  isBetModeMatchesSlipTypes: true,
  isPendingChanges: false,
  hasLimitError: false,
  marketsChanged: false,
  pricesChanged: false,
  entriesHasChanged: false,
  isAsking: false,
  notEnoughBalance: false,
  stakeBelowMinimum: false,
  stakeAboveMaximum: false,
  areSinglesOutOfRange: false,
  hasFreeBet: false,
}

// Most rows set facts that compete, which fixes the order of the checks. In the fourth row pending
// changes, closed markets and a limit error meet: the button answers with the pending changes, the
// summary with the limit. Moving a check in either function can turn such a row red.
test.each<[Partial<SlipFacts>, string, string]>([
  [{ resultState: BetSlipResultState.ERROR, notEnoughBalance: true }, 'place_bet_error', 'done'],
  [{ resultState: BetSlipResultState.WAIT_FOR_RETRY, pricesChanged: true }, 'pending_place_bet', 'waiting'],
  [{ isBetModeMatchesSlipTypes: false, isLoggedIn: false }, 'not_enough_events', 'default'],
  [{ isPendingChanges: true, marketsChanged: true, hasLimitError: true }, 'pending_changes', 'limit'],
  [{ marketsChanged: true, pricesChanged: true }, 'must_accept_changes', 'changed_prices_and_markets'],
  [{ marketsChanged: true, entriesHasChanged: true }, 'must_accept_changes', 'markets_changed'],
  [{ pricesChanged: true, entriesHasChanged: true }, 'must_accept_changes', 'changed_prices_and_entries'],
  [{ isAsking: true, stakeBelowMinimum: true }, 'must_accept_changes', 'default'],
  [{ notEnoughBalance: true, stakeAboveMaximum: true }, 'not_enough_balance', 'not_enough_balance'],
  [{ hasFreeBet: true, stakeBelowMinimum: true }, 'unable_to_apply_freebet', 'unable_to_apply_freebet'],
])('%o gives the button %s and the summary %s', (facts, mode, status) => {
  // Compared as a pair, so that a failure shows the button and the summary together.
  expect([getMainButtonMode({ ...READY, ...facts }), getSummaryStatus({ ...READY, ...facts })]).toEqual([mode, status])
})

test('a guest corrects the stake, logs in and finds the slip intact, but dearer than the balance', async () => {
  const { root, stake, add, view, backend } = await setUpSlip({ isGuest: true })
  await add(liveHome)
  expect(view.isHidden).toBe(false)
  // 5000 is above the upper limit of 2,000. The button reacts at once, but the error text stays
  // empty until the keyboard is hidden.
  stake.handleStakeInput('5000')
  expect(root).toMatchObject({ mainButtonMode: 'incorrect_range', stakeInputErrorText: '' })
  stake.hideKeyboard()
  await nextTick()
  // `\s` matches a non-breaking space as well as a plain one between the sign and the amount.
  expect(root.stakeInputErrorText).toMatch(/^From \$\s1 to \$\s2,000$/)
  expect(dataLayerEntries('betNote')).toHaveLength(1)

  // The press only corrects: the stake drops from 5000 to the maximum of 2000. With the range in
  // order, the missing login is what the button shows next.
  await root.handleMainButtonClick()
  expect([stake.stakeInputValue, root.mainButtonMode]).toEqual(['2000', 'not_logged_in'])
  await logIn()
  // The corrected stake has survived the login and is now measured against the balance, which
  // doesn't apply to a guest.
  expect(root).toMatchObject({
    mainButtonMode: 'not_enough_balance',
    stakeInputErrorText: 'The stake is more than your balance',
  })
  // Neither the correction nor the login has sent a bet.
  expect(backend.inputsOf('makeBatchSlip')).toEqual([])
})

test('nothing is placed while a selection waits for the server, or while the mode lacks entries', async () => {
  const { root, slip, add, tap, hold, release, view, backend } = await setUpSlip()
  await add(liveHome)
  // The request started by the second tap is kept open, so the press below meets a busy slip and
  // is dropped.
  await hold('getBatchSlipInfo', () => tap(prematchHome))
  expect(root.placeBetButtonDisabled).toBe(true)
  await root.handleMainButtonClick()
  await release()

  // Shown first, so that the closing can be observed. In system mode the press finds too few
  // selections and hides the slip instead of placing a bet.
  view.setSlipVisibility(true)
  await slip.selectBetMode(SlipTypeId.SYSTEM)
  await root.handleMainButtonClick()
  expect([view.isHidden, backend.inputsOf('makeBatchSlip')]).toEqual([true, []])
})

test('a second tap removes a runner, and a full slip refuses one', async () => {
  const { add, selected, warnings } = await setUpSlip({ prepare: (it) => it.setBettingRules({ maxSlipSize: 2 }) })
  // The first two fill the slip, the third meets the maximum of 2 and is refused, and the second
  // tap on `liveHome` takes it out. Only `prematchHome` is left.
  await add(liveHome, prematchHome, secondLiveHome, liveHome)
  expect([selected(), warnings]).toEqual([idsOf(prematchHome), [{ type: 'slip_limit_reached' }]])
  // The refused runner leaves no trace here: two additions, counted 1 and 2.
  expect(dataLayerEntries('betAdd')).toMatchObject([{ bet_count: 1 }, { bet_count: 2 }])
  expect(dataLayerEntries('betDelete')).toMatchObject([{ items: [{ event_id: String(liveHome.event) }] }])
})

test('a daily combo keeps its boost when a further selection is refused', async () => {
  const { slip, tap, itemOf, settle, selected, warnings, backend } = await setUpSlip()
  const entries = [prematchHome, featuredHome].map((selection) => ({ ...selection, odds: itemOf(selection).odds }))
  useSlipSelectedEntriesStore().addDailyComboToSlip({ comboDaySettingId: 7, entries })
  // Lets the watcher on the queue run first; only then is there something to settle.
  await nextTick()
  await settle()
  // Limited only now, so that the combo is already in the slip when the refusal comes.
  backend.limitSelection(liveHome)
  await tap(liveHome)
  await settle()
  expect(warnings).toMatchObject([{ type: 'market_status_limit' }])
  // Both selections and the combo's id have to survive, as the boost in the title hangs on the
  // combo staying whole.
  expect([selected(), slip.currentComboDaysId]).toEqual([idsOf(prematchHome, featuredHome), 7])
})

test('a placement is deaf to the line and to closing, and a tap on its success starts a new slip', async () => {
  const { root, add, tap, hold, release, selected, view, slip, itemOf, settle } = await setUpSlip()
  const queues = useSlipSelectedEntriesStore()
  const entries = [prematchHome, featuredHome].map((selection) => ({ ...selection, odds: itemOf(selection).odds }))
  const combo = { comboDaySettingId: 7, entries }
  await add(liveHome)
  view.setSlipVisibility(true)
  // The placement is held without an answer, so the next four calls, a removal, a combo, a tap and
  // a closing, all meet a busy slip.
  await hold('makeBatchSlip', root.handleMainButtonClick)
  queues.removeRunnerFromSlip(getSlipEntryId(liveHome))
  queues.addDailyComboToSlip(combo)
  await tap(secondLiveHome)
  root.handleSlipClose()
  // None of the four had an effect: the same selection is there and the slip is still open.
  expect([selected(), view.isHidden]).toEqual([idsOf(liveHome), false])

  await release()
  // The removal is ignored after the success as well, so the result stays to be read.
  queues.removeRunnerFromSlip(getSlipEntryId(liveHome))
  await nextTick()
  expect(root.mainButtonMode).toBe('bet_successfully_placed')
  // The combo that was ignored during the placement is now taken. It leaves the success behind, so
  // `liveHome` is gone and only the combo's two selections remain.
  queues.addDailyComboToSlip(combo)
  await nextTick()
  await settle()
  expect(selected()).toEqual(idsOf(prematchHome, featuredHome))
  expect(slip).toMatchObject({ currentComboDaysId: 7, slipType: 'e-2' })
  // Places the combo, so that the tap after it meets a success again. The new slip must hold that
  // one selection and no combo id.
  await root.handleMainButtonClick()
  await add(liveHome)
  expect([selected(), slip.currentComboDaysId]).toEqual([idsOf(liveHome), null])
})

test('a finished or cleared slip is emptied only once it is hidden, and then opens on the open bets', async () => {
  const { root, placing, add, selected, view, roundTrip } = await setUpSlip()
  async function placeAndLeave() {
    await root.handleMainButtonClick()
    placing.handleSlipResultLeave(LeaveSlipResultChoice.CLEAR_ALL)
  }
  // Both ways of finishing run on the same slip, so the second pass also depends on the first
  // having left it empty and reset.
  for (const finish of [root.clearBetList, placeAndLeave]) {
    await add(liveHome)
    view.setSlipVisibility(true)
    await finish()
    // Hidden, but not emptied yet: the selection stays until the end of the animation is reported
    // by the next call.
    expect([view.isHidden, selected()]).toEqual([true, idsOf(liveHome)])
    root.handleDisplayAnimationEnd()
    expect([placing.resultState, selected()]).toEqual([BetSlipResultState.INITIAL, []])
  }
  await roundTrip()
  root.openSlipContextRelatively()
  // The slip is empty and the second pass has placed a bet, which together lead to the tab of open
  // bets.
  expect(view).toMatchObject({ isHidden: false, activeTopTabId: 'my-bets' })
})
