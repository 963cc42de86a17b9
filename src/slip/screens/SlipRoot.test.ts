/*
 * Mounts the whole slip on a simulated backend and checks what a customer reads and presses, from
 * adding selections to the result, cash-out and warnings. Each test mounts through `mountSlip`,
 * changes the backend or the stores, acts through the page or the root, and then compares texts or
 * store state. Requests and rerenders end in their own time, so expectations that depend on them
 * are retried with `eventually`.
 */
import { DOMWrapper, enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { dailyCombos } from '@backend/line/answers/showcases'
import { SELECTIONS } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { addSampleRoutes } from '@testing/routing/sampleRoutes'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { idsOf, setUpSlip } from '@testing/slip/setUpSlip'
import { PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { usePendingBetsStore } from '@/slip/core/pending-bets/usePendingBetsStore'
import { BetSlipWarningTypes } from '@/slip/core/root/slipWarning'
import { useSlipStreamModeStore } from '@/slip/core/stream/useSlipStreamModeStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import SlipRoot from './SlipRoot.vue'
import StreamSlipTarget from './stream/StreamSlipTarget.vue'

// Wrappers are attached to the body and `page` searches all of it, so one left mounted would be
// found by the next test.
enableAutoUnmount(afterEach)

/**
 * The bed and the router have to be ready before the mount. The stream target stands beside the
 * slip root, and only in stream mode. Errors thrown in components go to `onError` when it is
 * given.
 */
async function mountSlip(options?: Parameters<typeof setUpSlip>[0], onError?: (error: unknown) => void) {
  const bed = await setUpSlip(options)
  await setUpRouter(bed.app, addSampleRoutes)
  const stream = useSlipStreamModeStore()
  // A new key makes Vue drop the stream target and create another, which is how a change of stream
  // is played.
  const streamKey = ref(0)
  const wrapper = mount(
    () => h('div', [h(SlipRoot), stream.isStreamMode && h(StreamSlipTarget, { key: streamKey.value })]),
    {
      attachTo: document.body,
      global: { config: { errorHandler: onError } },
    },
  )
  return { ...bed, stream, wrapper, openAnotherStream: () => (streamKey.value += 1) }
}

/**
 * Searches the body and not the wrapper, so that content rendered outside the mounted tree is
 * found too.
 */
const page = () => new DOMWrapper(document.body)
/**
 * Each run of whitespace, non-breaking spaces included, becomes one plain space, so expected texts
 * can be typed plainly.
 */
const textOf = (selector: string) => page().get(selector).text().replaceAll(/\s+/g, ' ')

async function press(label: string) {
  // The button is looked up anew on each try, since a rerender may replace it. A missing button
  // yields undefined, which is not false, so the wait covers both its arrival and its being
  // enabled. The label need only be the start of the text.
  const find = () =>
    page()
      .findAll('button')
      .find((button) => button.text().startsWith(label))
  await eventually(() => expect(find()?.element.disabled).toBe(false))
  await find()?.trigger('click')
}

test('the win is shown after tax, and is unknown while no freebet is chosen', async () => {
  const { add } = await mountSlip({
    prepare(backend) {
      backend.setBettingRules({ taxPercent: 10 })
      backend.grantFreeBet()
      backend.grantFreeBet()
    },
  })
  await add(SELECTIONS.prematchAway)
  // The figures fit a stake of 10: 10 × 3.85 is 38.50, the tax is 10% of the 28.50 won above the
  // stake, which is 2.85, and 35.65 remains.
  await eventually(() => expect(textOf('.totals')).toMatch(/Odds 3\.85 · To win\$ 35\.65Tax 10%: -\$ 2\.85/))

  await page().get('.bonus-switch input').setValue(true)
  // Two free bets were granted, so the switch alone leaves open which one is used, and there is no
  // stake to work out a win from.
  expect(textOf('output')).toBe('--')
})

test('the chosen system is named beside the stake, and by the result', async () => {
  const { add, slip } = await mountSlip()
  const { liveHome, secondLiveHome, prematchHome, featuredHome } = SELECTIONS
  await add(liveHome, secondLiveHome, prematchHome, featuredHome)
  await slip.selectBetMode(SlipTypeId.SYSTEM)
  // Four selections hold 6 pairs, and 4 groups of three after the change below.
  expect(textOf('.stake-field')).toContain('2 of 4 · Stake for 6 bets')
  await press('3 of 4')
  await eventually(() => expect(textOf('.stake-field')).toContain('3 of 4 · Stake for 4 bets'))
  await press('Place a bet')
  await eventually(() => expect(textOf('.result-terms')).toContain('System 3 of 4'))
})

test('a win that goes to the bonus wallet does not look like cash', async () => {
  const { add } = await mountSlip({ prepare: (it) => it.grantWager() })
  await add(SELECTIONS.prematchAway)
  expect(textOf('.totals')).toContain('To win')
  await page().get('.bonus-switch input').setValue(true)
  expect(textOf('.totals')).toContain('To bonus wallet')
  await press('Place a bet')
  await eventually(() => expect(textOf('.result-terms')).toContain('To bonus wallet'))
})

test('a free bet ends the boost of a daily combo, and is no stake in the result', async () => {
  const { backend, settle } = await mountSlip({ prepare: (it) => it.grantFreeBet({ amount: 5 }) })
  const [combo] = dailyCombos(backend.world, false).dailyComboInfo
  // The guard satisfies the type. Were there no combo, the boost expected below would be missing
  // and the test would still fail.
  if (combo) useSlipSelectedEntriesStore().addDailyComboToSlip(combo)
  await nextTick()
  await settle()
  expect(textOf('.coupon__scroller')).toContain('+15% boost')
  await page().get('.bonus-switch input').setValue(true)
  expect(textOf('.coupon__scroller')).not.toContain('boost')
  await press('Place a bet')
  await eventually(() => expect(textOf('.result-terms')).toContain('Free bet$ 5'))
})

test('a bet that was accepted at other odds and at another tax tells of both', async () => {
  const { backend, add, root } = await mountSlip({
    prepare: (it) => it.patchCustomerData({ priceChangePolicy: PriceChangePolicy.DENY_CHANGES }),
  })
  const { liveHome, secondLiveHome, prematchHome, featuredHome } = SELECTIONS
  await add(liveHome, secondLiveHome, prematchHome, featuredHome)
  // The terms change after the coupon was priced. With the info request failing too, the slip has
  // no way to pick them up beforehand, so the difference is left for the result to tell.
  backend.setBoost('off')
  backend.setBettingRules({ taxPercent: 20 })
  backend.addFault({ operation: 'getBatchSlipInfo', error: { errorCode: 'BUSY' } })
  await root.handleMainButtonClick()
  await eventually(() => expect(textOf('.slip-sheet')).toMatch(/odds changed from 17.75 to 16.91 .+ tax on winnings/))
})

test('the yes to a changed single pauses like all that spends, for it comes up under a finger', async () => {
  const { backend, add, slip, resync } = await mountSlip()
  await add(SELECTIONS.liveHome, SELECTIONS.secondLiveHome)
  await slip.selectBetMode(SlipTypeId.SINGLE)
  backend.setPrice(SELECTIONS.liveHome, 1.3)
  await resync()
  const accept = page().get('li .slip-row__part')
  expect(accept.text()).toContain('Accept changes')
  // The pause itself is not timed here; just the attribute that marks the button is checked.
  expect(accept.attributes()).toHaveProperty('data-spends')
})

test('a stake is written like any other amount, as far as it is typed', async () => {
  const { add, stake } = await mountSlip()
  await add(SELECTIONS.liveHome)
  const texts: string[] = []
  // These are stages of typing one amount. The separator appears at once, and the trailing dot has
  // to stay, or the decimals could not be typed after it.
  for (const text of ['', '1234', '1234.', '1234.5']) {
    stake.handleStakeInput(text)
    await nextTick()
    texts.push(textOf('.stake-field__amount'))
  }
  expect(texts).toEqual(['$', '$ 1,234', '$ 1,234.', '$ 1,234.5'])
})

test('a market that closes is reported as a note of its row', async () => {
  const { backend, add, resync } = await mountSlip()
  await add(SELECTIONS.liveHome)
  backend.closeMarket(SELECTIONS.liveHome)
  await resync()
  // The logged message is compared with the text on the row itself. The array must also match in
  // length, so a note reported twice fails.
  await eventually(() => expect(dataLayerEntries('betNote')).toMatchObject([{ message: textOf('.selection__state') }]))
})

test('open bets that failed to load are not taken for none, and the sheet stays while one is being sold', async () => {
  const errors: unknown[] = []
  const { backend, root, view } = await mountSlip({}, (error) => errors.push(error))
  // The first load has to end before the list is cleared, or its late answer could fill the list
  // again.
  await eventually(() => expect(usePendingBetsStore().isLoaded).toBe(true))
  usePendingBetsStore().clearPendingBets()
  backend.placeBet({ selections: [SELECTIONS.liveHome], stake: 100 })
  backend.addFault({ operation: 'getPendingBets', error: { errorCode: 'BROKEN' } })
  root.switchToMyBets()
  await eventually(() => expect(textOf('.my-bets')).toContain('could not be loaded'))
  // The notice alone tells of it.
  expect(errors).toEqual([])
  backend.clearFaults()
  await press('Retry')
  // `get` throws until the button is there, so the lookup and the click are retried together.
  await eventually(() => page().get('.cashout-button').trigger('click'))

  // Holding the answer keeps the sale pending, so the click on the scrim falls in the middle of
  // it.
  backend.addFault({ operation: 'doCashOut', hold: true })
  await press('Cash out')
  await page().get('.slip-sheet__scrim').trigger('click')
  expect(view.isHidden).toBe(false)
  // Shows that the request did reach the backend and was waiting; after the release the panel can
  // be closed.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  backend.release()
  await press('Close')
})

test('a bet over a stream is placed and cleared there, and the earlier slip comes back', async () => {
  const { backend, add, stream, selected, openAnotherStream } = await mountSlip()
  await add(SELECTIONS.prematchHome)
  stream.requestEnterStreamMode()
  await nextTick()
  await add(SELECTIONS.liveHome)
  expect(page().find('[role=dialog]').exists()).toBe(false)
  await eventually(() => expect(textOf('#stream-slip')).toContain('Harbour City'))

  await press('Place a bet')
  // The target is replaced between placing and "Done", so the result must outlive the component
  // that showed it. The single bet counted below shows that the new target did not place another.
  openAnotherStream()
  await press('Done')
  expect([textOf('#stream-slip'), backend.betsOf().length]).toEqual(['', 1])
  stream.requestLeaveStreamMode()
  await eventually(() => expect(selected()).toEqual(idsOf(SELECTIONS.prematchHome)))
})

test('keeping the others leaves a single that had no stake, and never the placed one', async () => {
  const { add, slip, selected, backend } = await mountSlip()
  await add(SELECTIONS.liveHome, SELECTIONS.secondLiveHome, SELECTIONS.prematchHome)
  await slip.selectBetMode(SlipTypeId.SINGLE)
  // A typed 0 leaves the last single without a stake. The other two have 10 each, hence "2 of 3"
  // and a total of 20.
  await page().get('li:last-child [data-stake-input]').trigger('keydown', { key: '0' })
  backend.rejectSelection(SELECTIONS.secondLiveHome)

  expect(textOf('.slip-footer')).toContain('2 of 3 selections · To win')
  // `press` compares the raw text of the button, not the one evened out by `textOf`, so the
  // non-breaking space has to be written out.
  await press('Place a bet · $\u00A020')
  await eventually(() => expect(page().text()).toContain('1 of 2 bets accepted'))
  await press('Keep the others')
  // The accepted single goes. The rejected one and the one that was never placed both stay.
  expect(selected()).toEqual(idsOf(SELECTIONS.secondLiveHome, SELECTIONS.prematchHome))
  await eventually(() => expect(textOf('.coupon__scroller')).toContain('Valmora'))
})

test('a view that goes while it closes still clears the slip and frees its updates', async () => {
  const { add, root, view, wrapper, selected } = await mountSlip()
  await add(SELECTIONS.liveHome)
  await page().get('.coupon__scroller').trigger('scroll')
  expect(view.isCurrentlyScrolling).toBe(true)

  // Nothing is awaited between the two calls, so the closing cannot run to its end, and the
  // unmount has to finish the clearing.
  root.clearBetList()
  wrapper.unmount()
  expect([selected(), view.isCurrentlyScrolling]).toEqual([[], false])
})

test('an adding that failed unseen, or whose warning went away unanswered, is tried again', async () => {
  const { backend, tap, slip, wrapper, warnings } = await mountSlip()
  async function failToAdd(selection: typeof SELECTIONS.liveHome) {
    // Waiting for one more warning than before ties each call to its own failure. The fault is
    // then lifted so that a retry can succeed.
    const before = warnings.length
    backend.addFault({ operation: 'getBatchSlipInfo', error: { errorCode: 'INVALID_CODE', code: 500 } })
    await tap(selection)
    await eventually(() => expect(warnings).toHaveLength(before + 1))
    backend.clearFaults()
  }
  await failToAdd(SELECTIONS.liveHome)
  // Closes the warning without an answer, which must start the retry and end the sync.
  useDialogsStore().closeAllDialogs()
  await eventually(() => expect(slip.isSyncInProgress).toBe(false))

  // With no view mounted the second warning is seen by nobody, so the sync stays open until the
  // slip is mounted again below.
  wrapper.unmount()
  await failToAdd(SELECTIONS.prematchHome)
  expect(slip.isSyncInProgress).toBe(true)
  mount(SlipRoot, { attachTo: document.body })
  await eventually(() => expect(slip).toMatchObject({ isSyncInProgress: false, slipType: 'e-2' }))
})

// Apart from `type`, each row is the pattern its dialog has to contain, so a row names just what
// tells that dialog apart.
test.each([
  { type: BetSlipWarningTypes.GENERIC_WARNING, id: 'slipWarning', title: 'The selection could not be added' },
  { type: BetSlipWarningTypes.TECHNICAL_ERROR, id: 'slipWarning', buttons: [{ label: 'Retry' }, { label: 'Close' }] },
  { type: BetSlipWarningTypes.FREEBET_EXPIRED, dataTestId: 'free-bet-is-expired', confirmMessage: '' },
])('the warning $type opens its dialog', async ({ type, ...dialog }) => {
  await mountSlip()
  useEventsBus().emit(BusEvent.SHOW_SLIP_MODAL_WARNING, { type })
  await eventually(() => expect(useDialogsStore().currentDialog?.dialog).toMatchObject(dialog))
})
