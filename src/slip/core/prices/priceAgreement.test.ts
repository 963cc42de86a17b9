/*
 * Plays a customer's slip against a test backend and checks when a changed price, boost or tax
 * must be accepted before a bet. Changes come in two ways: answerPoll writes an answer straight
 * into the slip store, while the backend's setters show once the slip asks again, as in a resync.
 * A press of the main button then places the bet or asks first, depending on the price-change
 * policy set at the start. Tests of a long silence move the server clock before the press, for
 * that is what makes the press check the prices.
 */
import { describe, expect, test, vi } from 'vitest'
import { PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import type { SlipEntry, SlipInfo } from '@/api/types/bets/slip'
import { MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { BetSlipResultState } from '@/slip/core/placing/resultEnums'
import { BetSlipMainButtonMode } from '@/slip/core/root/BetSlipMainButtonMode'
import type { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { EVENTS, selectionOf, SELECTIONS } from '@backend/line/fixtures'
import { MarketKind } from '@backend/line/markets/marketIds'
import { eventually } from '@testing/eventually'
import { setUpSlip } from '@testing/slip/setUpSlip'

const { ALLOW_CHANGES, ALLOW_INCREASE, DENY_CHANGES } = PriceChangePolicy
const { MUST_ACCEPT_CHANGES, READY_TO_PLACE_BET } = BetSlipMainButtonMode
const { liveHome, secondLiveHome, prematchHome, featuredHome } = SELECTIONS
/** They make a bet builder at 5.09. */
const BUILDER = [featuredHome, selectionOf(EVENTS.featured, 0, MarketKind.BothToScore)]
/** Boosted from 16.91 to 17.75. */
const BOOSTED = [liveHome, secondLiveHome, prematchHome, featuredHome]

const setUpCustomer = (priceChangePolicy: PriceChangePolicy) =>
  setUpSlip({
    prepare(backend) {
      backend.patchCustomerData({ priceChangePolicy })
      backend.patchSiteConfig({ slip: { forgottenCouponEnabled: false } })
    },
  })

/** The time that passes without an answer to a poll. */
function fallSilent(silence = MINUTE_MS) {
  // Read before the spy is set, so the mock returns a fixed number: the server clock jumps ahead
  // by the silence and then stands still. Date.now is left alone, and the placement takes the
  // moment of the press from there, so the jump does not look like a sleep during the check.
  const now = ServerDate.now()
  vi.spyOn(ServerDate, 'now').mockReturnValue(now + silence)
}

/** An answer to a poll. The odds of the selections are as before. */
function answerPoll(slip: ReturnType<typeof useSlipInfoStore>, change: Partial<SlipInfo>, builderOdds?: number) {
  // Of a bet builder's selections one carries the odds of the whole and the others carry 1, so
  // just the one above 1 is repriced. The text moves with the number: 7 is shown as 7.00.
  const reprice = (entry: SlipEntry): SlipEntry =>
    builderOdds && (entry.betBuilderOdds ?? 0) > 1
      ? { ...entry, betBuilderOdds: builderOdds, betBuilderOddsStr: builderOdds.toFixed(2) }
      : entry
  // The change goes into the record of each way to play the selections, so the outcome does not
  // hang on the mode. The entries are set last and keep their own odds.
  const records = slip.batchedSlipInfo?.slipEntries ?? []
  const slipEntries = records.map((record) => ({ ...record, ...change, entries: record.entries.map(reprice) }))
  slip.applyBatchedSlipInfoUpdate({ updatedSlipInfo: { slipEntries, combiAvailable: true }, isBackgroundUpdate: true })
}

/**
 * The total has to fall together with the boost. Without a boost value the multiplier is the
 * quotient of the totals, and 17.75 / 16.91 rounds to 1.05, as if the boost still held; 16.91 /
 * 16.91 gives 1.
 */
const boostEnds = { totalOdds: 16.91, totalOddsStr: '16.91', accumulatorBoost: null }

// A drop is asked about under both stricter policies, a rise under DENY_CHANGES alone. A tax
// counts as a drop: at 5 percent its term goes from 1 to 0.95. The maximum stake is no price term,
// so a new limit asks nothing.
describe.each([
  { what: 'a bet builder that pays less', bet: BUILDER, builderOdds: 3.83, asks: [ALLOW_INCREASE, DENY_CHANGES] },
  { what: 'a bet builder that pays more', bet: BUILDER, builderOdds: 6.1, asks: [DENY_CHANGES] },
  { what: 'a boost that ends', bet: BOOSTED, change: boostEnds, asks: [ALLOW_INCREASE, DENY_CHANGES] },
  { what: 'a new tax', bet: BOOSTED, change: { taxPercent: 5 }, asks: [ALLOW_INCREASE, DENY_CHANGES] },
  { what: 'a new limit', bet: BOOSTED, change: { maxStake: 70 }, asks: [] },
])('$what', ({ bet, builderOdds, change = {}, asks }) => {
  test.each([ALLOW_CHANGES, ALLOW_INCREASE, DENY_CHANGES])('under %s', async (policy) => {
    const { slip, root, add } = await setUpCustomer(policy)
    await add(...bet)
    // Checked before the change as well, so that a question afterwards can come from nothing else.
    expect(root.mainButtonMode).toBe(READY_TO_PLACE_BET)
    answerPoll(slip, change, builderOdds)
    const isAsked = asks.some((each) => each === policy)
    expect(root.mainButtonMode).toBe(isAsked ? MUST_ACCEPT_CHANGES : READY_TO_PLACE_BET)
  })
})

test('the agreed total stands beside the new one until the customer accepts that, in whatever mode the slip was', async () => {
  const { slip, root, add, backend, resync } = await setUpCustomer(DENY_CHANGES)
  await add(...BOOSTED)
  backend.setBoost('off')
  await resync()
  // The detour through singles must not replace what was agreed: the terms of the combination hold
  // while its selections are all in the slip. On the way back 17.75 is still the agreed total and
  // 16.91 the present one.
  await slip.selectBetMode(SlipTypeId.SINGLE)
  await slip.selectBetMode(SlipTypeId.EXPRESS)
  expect(slip).toMatchObject({ formattedTotalOdds: '16.91', brokenTotal: { oddsStr: '17.75', change: 'down' } })
  await root.handleMainButtonClick()
  // The press accepts the new total here and places nothing, so the test waits for the slip to
  // come to rest before it looks.
  await eventually(() => expect(root.isBusy).toBe(false))
  expect([root.mainButtonMode, slip.brokenTotal]).toEqual([READY_TO_PLACE_BET, undefined])
})

test.each([SlipTypeId.SINGLE, SlipTypeId.EXPRESS])(
  '%s: a new tax is asked about once, and by its name',
  async (mode) => {
    const { slip, root, add, backend, resync } = await setUpCustomer(DENY_CHANGES)
    await add(liveHome, secondLiveHome)
    await slip.selectBetMode(mode)
    expect(root.mainButtonMode).toBe(READY_TO_PLACE_BET)
    backend.setBettingRules({ taxPercent: 20 })
    await resync()
    expect([root.mainButtonMode, slip.questionText]).toEqual([MUST_ACCEPT_CHANGES, expect.stringContaining('tax')])
    // The odds of the selections have not moved. The question comes from the tax term alone, which
    // fell from 1 to 0.8.
    expect(slip.pricesChanged).toBe(false)
    await root.handleMainButtonClick()
    expect(root.mainButtonMode).toBe(READY_TO_PLACE_BET)
    // The same tax arrives again. It now equals the accepted 0.8, so a second question would mean
    // that the yes was not kept.
    await resync()
    expect(root.mainButtonMode).toBe(READY_TO_PLACE_BET)
  },
)

test('a yes to the tax on singles is none to the combination, whose boost has ended', async () => {
  const { slip, root, add, backend, resync } = await setUpCustomer(DENY_CHANGES)
  await add(...BOOSTED)
  await slip.selectBetMode(SlipTypeId.SINGLE)
  backend.setBettingRules({ taxPercent: 20 })
  backend.setBoost('off')
  await resync()
  // This yes covers the terms on show, those of the singles. Terms are told apart by kind and
  // selections, so the boost agreed for the combination at 17.75 stays open and is asked about
  // once that mode is chosen.
  await root.handleMainButtonClick()
  expect(root.mainButtonMode).toBe(READY_TO_PLACE_BET)
  await slip.selectBetMode(SlipTypeId.EXPRESS)
  expect([root.mainButtonMode, slip.brokenTotal?.oddsStr]).toEqual([MUST_ACCEPT_CHANGES, '17.75'])
})

test('the check before a bet counts though the list rolls on, and saves no slip that may be placed by then', async () => {
  // Does not use setUpCustomer, which switches off the site setting that this test needs on.
  const { slip, root, add, hold, release, backend } = await setUpSlip({
    prepare(it) {
      it.patchCustomerData({ priceChangePolicy: DENY_CHANGES })
      it.patchSiteConfig({ slip: { forgottenCouponEnabled: true } })
    },
  })
  await add(...BOOSTED)
  backend.setBoost('off')
  fallSilent()
  await hold('getBatchSlipInfo', root.handleMainButtonClick)
  // The lock falls while the answer to the check is still held back. If it kept that answer out,
  // the ended boost would go unnoticed and the bet would be sent.
  slip.setUpdateLockStatus(true)
  await release()
  expect([root.mainButtonMode, backend.betsOf()]).toEqual([MUST_ACCEPT_CHANGES, []])
  // The earlier request is an ordinary one and saves the slip; the last is the check made by the
  // press, and does not.
  expect(backend.inputsOf('getBatchSlipInfo').slice(-2)).toMatchObject([{ needSave: true }, { needSave: false }])
})

test('a slip that is cleared during the check leaves the next one free to be placed', async () => {
  const { root, placing, add, hold, release } = await setUpCustomer(DENY_CHANGES)
  await add(liveHome)
  fallSilent()
  root.clearBetList()
  await hold('getBatchSlipInfo', root.handleMainButtonClick)
  // The clearing is completed while the check is still under way, so its answer comes back to a
  // slip that is gone.
  root.handleDisplayAnimationEnd()
  await release()
  // A state left as placing would make placeBet return at once, and the next slip could not be
  // bet.
  expect(placing.isPlacing).toBe(false)
  await add(secondLiveHome)
  await root.handleMainButtonClick()
  expect(placing.resultState).toBe(BetSlipResultState.SUCCESS)
})

test('a bet without a price cannot be placed', async () => {
  const { slip, root, add } = await setUpCustomer(ALLOW_CHANGES)
  await add(...BOOSTED)
  // Without a total there are no price terms to compare, so no question would stop this bet. The
  // disabled button has to, even under ALLOW_CHANGES.
  answerPoll(slip, { totalOdds: null, totalOddsStr: null })
  expect(root.placeBetButtonDisabled).toBe(true)
})

test('a free bet asks nothing about a tax that it does not pay', async () => {
  const { slip, root, add, backend, resync } = await setUpCustomer(DENY_CHANGES)
  backend.grantFreeBet()
  await add(liveHome)
  useFreebetStore().onChangeFreeBetSwitch(true)
  backend.setBettingRules({ taxPercent: 20 })
  await resync()
  // The backend already taxes at 20 percent, but the slip reports null while the free bet is on.
  expect([root.mainButtonMode, slip.taxPercent]).toEqual([READY_TO_PLACE_BET, null])
  useFreebetStore().onChangeFreeBetSwitch(false)
  // Turning the free bet off raises two questions in turn. The lost bonus comes first, and the tax
  // follows once that is accepted.
  expect(slip.questionText).toContain('No bonus')
  await root.handleMainButtonClick()
  expect(slip.questionText).toContain('tax')
})

test('a price that has risen, and falls again while the phone sleeps, is asked about', async () => {
  const { slip, root, add, backend, resync } = await setUpCustomer(ALLOW_INCREASE)
  await add(...BOOSTED)
  backend.setPrice(liveHome, 2)
  await resync()
  expect([root.mainButtonMode, slip.formattedTotalOdds]).toEqual([READY_TO_PLACE_BET, '25.01'])
  // The selection began at 1.42, so 1.5 is still better than at the start. But 2 has been shown
  // since and counts as agreed, which makes this a fall that ALLOW_INCREASE does not cover.
  backend.setPrice(liveHome, 1.5)
  fallSilent()
  await root.handleMainButtonClick()
  expect([root.mainButtonMode, backend.betsOf()]).toEqual([MUST_ACCEPT_CHANGES, []])
})

test.each([
  { mode: SlipTypeId.SINGLE, silence: 0 },
  { mode: SlipTypeId.EXPRESS, silence: 0 },
  { mode: SlipTypeId.EXPRESS, silence: MINUTE_MS },
])('$mode: a tax that rises $silence ms after the last poll is told of after the bet, or asked about', async (tax) => {
  const { slip, root, placing, add, backend } = await setUpCustomer(DENY_CHANGES)
  await add(liveHome, secondLiveHome)
  await slip.selectBetMode(tax.mode)
  backend.setBettingRules({ taxPercent: 20 })
  // A silence of 0 freezes the clock at the present, so the press goes ahead without a check and
  // the tax is told of with the result. After a minute the check comes first and stops the bet.
  fallSilent(tax.silence)
  await root.handleMainButtonClick()
  if (tax.silence) expect([slip.questionText, backend.betsOf()]).toEqual([expect.stringContaining('tax'), []])
  else expect(placing).toMatchObject({ resultState: BetSlipResultState.SUCCESS, isTaxOther: true, otherOdds: null })
})

test('after a long silence, singles whose prices have all changed send no empty bet', async () => {
  const { slip, root, placing, add, backend } = await setUpCustomer(DENY_CHANGES)
  await add(liveHome, secondLiveHome)
  await slip.selectBetMode(SlipTypeId.SINGLE)
  // Both singles are repriced, so none is left at the agreed odds and a request would have nothing
  // to bet on.
  for (const selection of [liveHome, secondLiveHome]) backend.setPrice(selection, 1.2)
  fallSilent()
  await root.handleMainButtonClick()
  expect([placing.resultState, backend.inputsOf('makeBatchSlip')]).toEqual([BetSlipResultState.INITIAL, []])
})

test('a bet that fails amid a long silence does not end it: the next press asks for the prices too', async () => {
  const { slip, root, placing, add, backend } = await setUpCustomer(DENY_CHANGES)
  await add(liveHome, secondLiveHome)
  await slip.selectBetMode(SlipTypeId.EXPRESS)
  backend.setBettingRules({ taxPercent: 20 })
  fallSilent()
  for (const operation of ['getBatchSlipInfo', 'makeBatchSlip']) {
    // Each fault strikes once: the check of the first press gets no prices, and the bet sent after
    // it fails too. The second press meets a working backend.
    backend.addFault({ operation, times: 1, error: { errorCode: 'BUSY' } })
  }
  await root.handleMainButtonClick()
  expect(placing.resultState).toBe(BetSlipResultState.ERROR)
  placing.resetResultErrorState()
  await root.handleMainButtonClick()
  // Had the failed attempt counted as news from the server, this press would have skipped the
  // check and placed a bet at the unseen tax.
  expect([slip.questionText, backend.betsOf()]).toEqual([expect.stringContaining('tax'), []])
})

test('a boost that has ended since the last poll holds up no bet, and is told of afterwards', async () => {
  const { root, placing, add, backend } = await setUpCustomer(DENY_CHANGES)
  await add(...BOOSTED)
  backend.setBoost('off')
  // Counted just before the press, so an equal number afterwards shows that the press sent no
  // price check.
  const requests = backend.inputsOf('getBatchSlipInfo').length
  await root.handleMainButtonClick()
  expect(backend.inputsOf('getBatchSlipInfo')).toHaveLength(requests)
  const otherOdds = { agreed: '17.75', odds: '16.91' }
  expect(placing).toMatchObject({ resultState: BetSlipResultState.SUCCESS, otherOdds })
})

test('a lost bet that stands at lower odds than the repeated press showed is told of', async () => {
  const { root, placing, add, backend, resync } = await setUpCustomer(ALLOW_INCREASE)
  await add(liveHome)
  // The backend takes the bet at 1.42 and just the answer is lost, so the second press repeats a
  // bet that already stands.
  backend.loseNextBetAnswer()
  await root.handleMainButtonClick()
  placing.returnToCoupon()
  backend.setPrice(liveHome, 2)
  await resync()
  await root.handleMainButtonClick()
  // The rise to 2.00 needs no question under ALLOW_INCREASE, but the standing bet keeps its 1.42.
  // The result has to own up to the difference.
  const otherOdds = { agreed: '2.00', odds: '1.42' }
  expect(placing).toMatchObject({ resultState: BetSlipResultState.SUCCESS, otherOdds })
})

test('a bet builder that pays less is asked about after a restart, and after another selection has joined it', async () => {
  const { slip, add, reload, settle } = await setUpCustomer(DENY_CHANGES)
  await add(...BUILDER)
  // The 7 exists in the store alone, while the backend still prices the builder at 5.09. Once 7 is
  // accepted, the real odds count as a fall.
  answerPoll(slip, {}, 7)
  await slip.acceptSlipChanges()
  const fallen = { commonOdds: '5.09', originalOdds: '7.00', oddChangeVariant: 'down' }
  expect(slip.betEvents).toMatchObject([fallen])

  const restarted = await reload()
  await settle()
  await add(prematchHome)
  // The agreed 7.00 has to outlive both the restart and the new selection, for the builder's own
  // selections are all still there. The empty object accepts whatever the new event holds, but the
  // list must have exactly two.
  expect(restarted.slip.betEvents).toMatchObject([fallen, {}])
  expect(restarted.root.mainButtonMode).toBe(MUST_ACCEPT_CHANGES)
})
