/*
 * Drives the slip store through whole rounds with a test backend whose prices, markets and faults
 * the tests set. The usual path is to add selections, change something on the backend or announce
 * it on the events bus, let the slip synchronise, and then read the store. Races are staged by
 * holding an answer, acting in the meantime and releasing it. A resync that returns true serves as
 * proof that the slip is settled and can talk to the server again. Counting the requests the
 * backend received shows when the slip should have stayed silent.
 */
import { CustomerConfig } from '@/api/enums/customer'
import { useOddsStore } from '@/sportline/data/settings/useOddsStore'
import { describe, expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { MarketStatus, PriceChangePolicy, SlipTypeId } from '@/api/enums/bets'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { SLIP_SNAPSHOT_STORAGE_KEY } from '@/slip/core/saved-slip/slipSnapshot'
import { useSlipWalletStore } from '@/slip/core/wallet/useSlipWalletStore'
import { useModuleTimersStore } from '@/stores/sync/useModuleTimersStore'
import { EVENTS, selectionOf, SELECTIONS } from '@backend/line/fixtures'
import { MarketKind } from '@backend/line/markets/marketIds'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { idsOf, setUpSlip } from '@testing/slip/setUpSlip'
import { combinationAnswer, singlesAnswer, slipEntry } from '@testing/slip/slipRecords'
import * as slipInfoRequest from './slipInfoRequest'
import { getSafeSlipType } from './slipTypeRules'

const { SINGLE, EXPRESS, SYSTEM } = SlipTypeId
const { liveHome, liveDraw, liveOver, secondLiveHome, prematchHome, featuredHome } = SELECTIONS
/**
 * The operation that asks the server about the slip. Tests use this name to hold its answer, make
 * it fail and count how often it was sent.
 */
const INFO = 'getBatchSlipInfo'

describe('bet modes', () => {
  // The type is fitted to the number of entries. An accumulator follows the count and one entry is
  // a single. 0_3/4 with three entries becomes 0_2/3, since 3 of 3 would be no system, and 0_2/3
  // with two falls back to e-2. A leading 1 survives growth to five entries but is dropped when
  // 1_2/4 shrinks to three.
  test.each([
    [null, 2, null],
    ['s', 3, 's'],
    ['e-3', 2, 'e-2'],
    ['e-2', 1, 's'],
    ['0_2/3', 2, 'e-2'],
    ['0_3/4', 3, '0_2/3'],
    ['1_2/4', 5, '1_2/5'],
    ['1_2/4', 3, '0_2/3'],
  ])('the type %s with %i entries is sent as %s', (slipType, count, expected) => {
    expect(getSafeSlipType(slipType, count)).toBe(expected)
  })

  test('two events make an accumulator, a third completes a system, and a second runner of one event forces singles', async () => {
    const { slip, add, backend, resync } = await setUpSlip()
    await add(liveHome, prematchHome)
    // The prices are 1.42 and 1.95, whose product is 2.769. The total is cut to two decimals, not
    // rounded, hence 2.76.
    expect(slip).toMatchObject({ betMode: EXPRESS, slipType: 'e-2', formattedTotalOdds: '2.76' })
    expect(slip.allFlatEvents.map(({ isLive }) => isLive)).toEqual([true, false])

    const requests = backend.inputsOf(INFO).length
    await slip.selectBetMode(SYSTEM)
    // Two entries cannot make a system, so the choice is remembered without a request. The third
    // entry then completes 0_2/3 without the mode being chosen again.
    expect([slip.isBetModeMatchesSlipTypes, backend.inputsOf(INFO).length]).toEqual([false, requests])
    await add(secondLiveHome)
    expect(slip).toMatchObject({ betMode: SYSTEM, selectedSystemValue: '0_2/3', systemOptions: [{ label: '2 of 3' }] })

    // This runner belongs to the same event as liveHome, which rules out both combined modes.
    await add(liveDraw)
    expect(slip).toMatchObject({ isMultiSinglesMode: true, expressModeAvailable: false, systemModeAvailable: false })
    expect(await resync()).toBe(true)
  })

  test('singles that the customer chose stay singles', async () => {
    const { slip, add } = await setUpSlip()
    await add(liveHome, prematchHome)
    await slip.selectBetMode(SINGLE)
    await slip.removeBetClick(getSlipEntryId(liveHome))
    // The slip is down to one entry here, and a second one would normally turn it into an
    // accumulator. The customer's explicit choice of singles has to outlive that.
    await add(secondLiveHome)
    expect(slip).toMatchObject({ betMode: SINGLE, slipType: 's', multiSinglesUiCount: 2 })
  })

  test('quick taps on a slow network make one accumulator, whichever answer comes last', async () => {
    const { slip, tap, hold, release, settle } = await setUpSlip()
    // The answer for the first tap is held while two more selections arrive. When released it
    // knows of one entry out of three, and it must not shrink the slip or fix its type as a
    // single.
    await hold(INFO, () => tap(liveHome))
    await tap(prematchHome)
    await tap(secondLiveHome)
    expect(slip).toMatchObject({ slipEventsCount: 3, isSyncInProgress: true })
    await release()
    await settle()
    expect(slip).toMatchObject({ betMode: EXPRESS, slipType: 'e-3' })
  })

  test('two runners of one event form a bet builder, which is reported as it forms and breaks', async () => {
    const { slip, add } = await setUpSlip()
    // Another market of the same event as featuredHome. Unlike two runners that exclude a
    // combination, this pair is grouped into one row with two items, and liveHome keeps a row of
    // its own.
    const bothToScore = selectionOf(EVENTS.featured, 0, MarketKind.BothToScore)
    await add(featuredHome, bothToScore, liveHome)
    expect(slip.betEvents).toMatchObject([{ items: [{}, {}] }, { id: getSlipEntryId(liveHome) }])
    expect(slip.systemModeAvailable).toBe(false)
    // Taking away one half of the pair breaks the bet builder, so both its forming and its
    // breaking must have been reported by now.
    await slip.removeBetClick(getSlipEntryId(bothToScore))
    expect(dataLayerEntries('bbBetFormed')).toMatchObject([{ event_id: String(EVENTS.featured.id) }])
    expect(dataLayerEntries('bbBetDestroyed')).toMatchObject([{ event_label: 'Single selection removed' }])
  })
})

describe('late answers', () => {
  type Slip = Awaited<ReturnType<typeof setUpSlip>>['slip']
  // Each action makes the held answer outdated in its own way, and expected is the state that must
  // survive its arrival. The removal, for example, leaves three of four entries, so the type has
  // to be 0_2/3 and not the 0_2/4 that was asked for.
  test.each<{ change: string; act(slip: Slip): unknown; expected: object }>([
    { change: 'a system choice', act: (slip) => slip.selectSystemValue('0_3/4'), expected: { slipType: '0_3/4' } },
    { change: 'a banker', act: (slip) => slip.toggleBanker(getSlipEntryId(liveHome)), expected: { bankerCount: 1 } },
    {
      change: 'a removal',
      act: (slip) => slip.removeBetClick(getSlipEntryId(liveHome)),
      expected: { slipType: '0_2/3' },
    },
    { change: 'an acceptance', act: (slip) => slip.acceptSlipChanges(), expected: { slipType: '0_2/4' } },
    { change: 'clearing', act: (slip) => slip.removeBetEvents(), expected: { batchedSlipInfo: null } },
  ])('an answer from before $change is dropped', async ({ act, expected }) => {
    const { slip, add, hold, release, backend } = await setUpSlip()
    await add(liveHome, prematchHome, secondLiveHome, featuredHome)
    await slip.selectBetMode(SYSTEM)
    // The price of 9 marks the held round. It is set back to 1.95 before the release, so a 9
    // showing up in the slip would betray the outdated answer.
    backend.setPrice(prematchHome, 9)
    await hold(INFO, () => slip.syncAddedSlipItems({ newSlipType: '0_2/4' }))
    backend.setPrice(prematchHome, 1.95)
    // A request that differs from the held one, or the client would join the two.
    useEventsBus().emit(BusEvent.SPORT_EVENTS_STATUS_CHANGED, {
      events: [{ ...prematchHome, marketStatus: MarketStatus.PRICE_UP }],
      source: 'line',
    })
    // The action is started but not awaited until after the release, because its own round may
    // have to wait behind the held one.
    const acting = act(slip)
    const seenOdds: number[] = []
    // A synchronous watcher runs on every assignment, so an outdated price is caught even if a
    // newer answer overwrites it within the same tick.
    watch(
      () => slip.slipEntries,
      (entries) => seenOdds.push(...entries.map(({ odds }) => odds)),
      { flush: 'sync' },
    )
    await release()
    await acting
    expect(seenOdds).not.toContain(9)
    expect(slip).toMatchObject({ ...expected, isSyncInProgress: false })
  })

  test('the first answer leaves a stake that is being typed alone', async () => {
    const { stake, tap, hold, release } = await setUpSlip()
    await hold(INFO, () => tap(liveHome))
    stake.stakeInputFocus()
    // The digit is typed before the first answer arrives and the next one after it. The value must
    // read 25, which fails if the answer resets the field in between.
    stake.numberInput('2')
    await release()
    stake.numberInput('5')
    expect(stake.stakeInputValue).toBe('25')
  })

  test.each<{ change: string; act(slip: Slip): unknown; slipType: string }>([
    { change: 'the chosen system', act: (slip) => slip.selectSystemValue('0_3/4'), slipType: '0_3/4' },
    { change: 'a removal', act: (slip) => slip.removeBetClick(getSlipEntryId(liveHome)), slipType: '0_2/3' },
  ])('nothing is placed at the old odds while $change waits for the server', async ({ act, slipType }) => {
    const { root, slip, add, hold, release, backend } = await setUpSlip()
    await add(liveHome, prematchHome, secondLiveHome, featuredHome)
    await slip.selectBetMode(SYSTEM)
    await hold(INFO, () => act(slip))
    // This click falls in the wait and must place nothing. The same click after the release goes
    // through, and because the array match compares length, exactly one bet with the new type may
    // reach the backend.
    await root.handleMainButtonClick()
    await release()
    await root.handleMainButtonClick()
    expect(backend.inputsOf('makeBatchSlip')).toMatchObject([{ slipType }])
  })

  test('the wait for a matching answer ends with an equal answer, a cancelled adding or clearing', async () => {
    const { slip, add, resync } = await setUpSlip()
    await add(liveHome)
    // The order of the ways out matters: the first two leave liveHome in the slip for the next
    // turn, while clearing empties it and so comes last.
    for (const end of [resync, slip.cancelSlipAdding, slip.removeBetEvents]) {
      // The answer describes an entry the slip does not hold, so the slip counts as busy and shows
      // a dash for the total until something ends the wait.
      slip.applyBatchedSlipInfoUpdate({ updatedSlipInfo: singlesAnswer([slipEntry(1)]) })
      expect(slip).toMatchObject({ isSyncInProgress: true, formattedTotalOdds: '-' })
      await end()
      expect(slip.isSyncInProgress).toBe(false)
    }
  })
})

describe('while idle', () => {
  test('an equal answer changes nothing', async () => {
    const { slip, add, resync, listen } = await setUpSlip()
    await add(liveHome, prematchHome)
    const { batchedSlipInfo } = slip
    const news = [listen(BusEvent.SLIP_SELECTION_CHANGE), listen(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED)]
    // The snapshot is removed beforehand, so any save during the resync would bring it back.
    // Finding null afterwards proves that nothing was written.
    localStorage.removeItem(SLIP_SNAPSHOT_STORAGE_KEY)
    expect(await resync()).toBe(true)
    expect(slip.batchedSlipInfo).toBe(batchedSlipInfo)
    expect([news.flat(), localStorage.getItem(SLIP_SNAPSHOT_STORAGE_KEY)]).toEqual([[], null])
  })

  test('a price from the line moves a row and the total together', async () => {
    const { slip, add, backend } = await setUpSlip()
    const shown = new Set<string>()
    // Records each combination of row prices and total that is visible while no sync is running.
    // The synchronous flush also catches states that last less than a tick.
    watch(
      () => !slip.isSyncInProgress && [...slip.allFlatEvents.map(({ odd }) => odd), slip.formattedTotalOdds].join(' '),
      (odds) => odds && shown.add(odds),
      { flush: 'sync' },
    )
    function moveOnLine(odds: number, source: 'line' | 'slip' = 'line') {
      const events = [{ ...liveHome, odds, oddsStr: odds.toFixed(2) }]
      useEventsBus().emit(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, { events, source })
    }
    await add(liveHome)
    const requests = backend.inputsOf(INFO).length
    moveOnLine(1.3)
    // A change that the slip itself announced must be ignored, or it would react to its own news.
    // The 7 therefore never appears among the shown odds.
    moveOnLine(7, 'slip')
    expect(backend.inputsOf(INFO)).toHaveLength(requests)

    // Adding asks the server, where liveHome still costs 1.42, so the 1.30 seen on the line gives
    // way to the server's price.
    await add(prematchHome)
    const betEvents = slip.betEvents
    // The backend has to know the price before the line announces it: the total of a combination
    // cannot be taken from one runner and is asked for anew. 1.10 × 1.95 = 2.145 is shown as 2.14.
    backend.setPrice(liveHome, 1.1)
    moveOnLine(1.1)
    await eventually(() => expect(slip.formattedTotalOdds).toBe('2.14'))
    expect(slip.betEvents[1]).toBe(betEvents[1])
    // The complete list of states, in order. A row that moved ahead of its total would add an
    // entry such as 1.10 1.95 2.76.
    expect([...shown]).toEqual(['1.42 1.42', '1.30 1.30', '1.42 1.95 2.76', '1.10 1.95 2.14'])
  })

  test('a placed combination whose price moves on the line is not asked about, and so not saved again', async () => {
    const { root, slip, add, roundTrip, backend } = await setUpSlip()
    await add(liveHome, prematchHome)
    await root.handleMainButtonClick()
    // The list has stopped rolling.
    slip.setUpdateLockStatus(false)
    // Counted after the lock is lifted, so that the silence that follows is owed to the placed bet
    // and not to the lock.
    const requests = backend.inputsOf(INFO).length
    const events = [{ ...liveHome, odds: 1.1, oddsStr: '1.10' }]
    useEventsBus().emit(BusEvent.SPORT_EVENTS_RUNNERS_CHANGED, { events, source: 'line' })
    await roundTrip()
    expect([root.mainButtonMode, backend.inputsOf(INFO).length]).toEqual(['bet_successfully_placed', requests])
  })

  test('a market that stays closed loses its entry, and one that reopens keeps it', async () => {
    const { slip, add, resync, listen, backend, endLongWaits, selected } = await setUpSlip()
    await add(liveHome, prematchHome, secondLiveHome)
    const news = listen(BusEvent.SPORT_EVENTS_STATUS_CHANGED)
    backend.closeMarket(liveHome)
    backend.closeMarket(prematchHome)
    await resync()
    backend.closeMarket(prematchHome, false)
    await resync()
    // The last event carries both directions at once: the reopened market with a null status, and
    // the one that is still closed.
    expect(news.at(-1)?.events).toEqual([
      { ...prematchHome, marketStatus: null },
      { ...liveHome, marketStatus: 'CLOSED' },
    ])
    // A recognisable value that must still be there after the closed entry has been taken out
    // automatically.
    slip.setLastBetTimeStamp(5)
    await endLongWaits()
    expect(selected()).toEqual(idsOf(prematchHome, secondLiveHome))
    expect(slip).toMatchObject({ slipType: 'e-2', lastBetTimeStamp: 5 })
  })

  test('suitable selections that never finish loading are asked for five more times', async () => {
    const { tap, itemOf, backend, resync } = await setUpSlip()
    // Shortens the pause between repeats, so that all of them fit into the test.
    useModuleTimersStore().setModuleTimeouts({ 'bet-builder-selections-re-request': 1 })
    const answer = combinationAnswer([itemOf(liveHome)], { slipType: 's', suitableBBSelectionsLoaded: false })
    const request = vi.spyOn(slipInfoRequest, 'requestBatchedSlipInfo').mockResolvedValue(answer)
    await tap(liveHome)
    // Six calls are the first request plus five repeats. The mocked answer never reports the
    // selections as loaded, so the limit is what ends the series.
    await eventually(() => expect(request).toHaveBeenCalledTimes(6))
    request.mockRestore()
    expect(await resync()).toBe(true)
    // The mocked calls never reached the backend, so the one request it has seen comes from the
    // resync after the mock was removed.
    expect(backend.inputsOf(INFO)).toHaveLength(1)
  })
})

describe('failed rounds', () => {
  test.each([
    { fault: { status: 502 }, type: 'connection_error' },
    { fault: { error: { errorCode: 'INVALID_CODE', code: 500 } }, type: 'technical_error' },
  ])('$type keeps the adding until the customer retries or closes', async ({ fault, type }) => {
    const { slip, add, tap, backend, warnings, resync, selected } = await setUpSlip()
    await add(liveHome)
    async function failToAdd(selection: typeof liveHome) {
      // The array is emptied in place because the slip's setup goes on writing to this same array.
      warnings.length = 0
      backend.addFault({ operation: INFO, ...fault })
      await tap(selection)
      // The fault stays until the warning has appeared and is cleared afterwards, so that a later
      // retry can succeed.
      await eventually(() => expect(warnings).toEqual([{ type }]))
      backend.clearFaults()
    }

    await failToAdd(prematchHome)
    // The failed adding is still pending: the slip stays busy and a resync does not settle it.
    // Cancelling takes prematchHome back out, whereas in the second attempt the retry completes
    // the pair as e-2.
    expect([slip.isSyncInProgress, await resync()]).toEqual([true, false])
    slip.cancelSlipAdding()
    expect([selected(), slip.betMode, await resync()]).toEqual([idsOf(liveHome), SINGLE, true])

    await failToAdd(prematchHome)
    await slip.syncAddedSlipItems()
    expect(slip).toMatchObject({ isSyncInProgress: false, slipType: 'e-2' })
  })

  test('closing the connection notice takes back the adding, and no second question follows', async () => {
    const { add, tap, backend, warnings, resync, selected } = await setUpSlip()
    await add(liveHome)
    // A rejected promise stands for the customer closing the notice. That already answers the
    // question, so no warning may be raised on top of it.
    const notice = vi.fn(() => Promise.reject(new Error('Closed')))
    useGraphqlClient()?.setConnectionErrorResolver(notice)
    backend.addFault({ operation: INFO, drop: 'before' })
    await tap(prematchHome)
    await eventually(() => expect(notice).toHaveBeenCalled())
    backend.clearFaults()
    await eventually(() => expect(selected()).toEqual(idsOf(liveHome)))
    expect([warnings, await resync()]).toEqual([[], true])
  })

  test('a selection at its limit is refused, and the empty slip closes', async () => {
    const { add, backend, warnings, selected, view } = await setUpSlip()
    backend.limitSelection(liveHome)
    await add(liveHome)
    expect([selected(), view.isHidden]).toEqual([[], true])
    expect(warnings).toMatchObject([{ type: 'market_status_limit' }])
  })

  test('a failed acceptance does not leave the slip busy', async () => {
    const { slip, add, backend, resync, warnings } = await setUpSlip()
    await add(liveHome)
    backend.setPrice(liveHome, 1.2)
    await resync()
    backend.addFault({ operation: INFO, status: 502 })
    // The call must resolve even though its request fails. The failure shows up as one warning,
    // and the pending flag has to be lowered all the same.
    await slip.acceptSlipChanges()
    expect([slip.isPendingChanges, warnings.length]).toEqual([false, 1])
  })
})

describe('changes', () => {
  // liveHome starts at 1.42. With increases allowed, a fall to 1.2 needs acceptance and a rise to
  // 1.6 does not. For a guest the same fall does not block, although the policy denies changes.
  test.each([
    { isGuest: false, policy: PriceChangePolicy.ALLOW_INCREASE, price: 1.2, blocks: true },
    { isGuest: false, policy: PriceChangePolicy.ALLOW_INCREASE, price: 1.6, blocks: false },
    { isGuest: true, policy: PriceChangePolicy.DENY_CHANGES, price: 1.2, blocks: false },
  ])(
    '$policy, guest $isGuest: a price of $price must be accepted: $blocks',
    async ({ isGuest, policy, price, blocks }) => {
      const prepare = (backend: Backend) => backend.patchCustomerData({ priceChangePolicy: policy })
      const { slip, add, backend, resync } = await setUpSlip({ isGuest, prepare })
      await add(liveHome)
      backend.setPrice(liveHome, price)
      await resync()
      expect(slip.pricesChanged).toBe(blocks)
    },
  )

  test('another odds format rewrites the agreed odds, and accepts no change', async () => {
    const { slip, add, backend } = await setUpSlip()
    await add(liveHome, featuredHome)
    backend.setPrice(liveHome, 1.2)
    // Switching the format makes the slip fetch its odds again, and the new price of 1.2 comes in
    // with them. The agreed odds must be rewritten in the new format, so 2.60 becomes +160,
    // without adopting 1.2 as agreed.
    useOddsStore().setCustomerOdd(CustomerConfig.IS_ODDS_TYPE_AMERICAN)
    await eventually(() => expect(slip.betsInfo[getSlipEntryId(featuredHome)]?.originalOddsStr).toBe('+160'))
    expect(slip.pricesChanged).toBe(true)
  })

  test('a paused market stops the bet at once, and asks nothing until it opens again at another price', async () => {
    const { root, slip, add, backend, resync } = await setUpSlip({
      prepare: (it) => it.patchCustomerData({ priceChangePolicy: PriceChangePolicy.DENY_CHANGES }),
    })
    await add(liveHome)
    const events = [{ ...liveHome, marketStatus: MarketStatus.SUSPENDED }]
    // The status comes over the bus and the checks follow without waiting for an answer, so the
    // button has to be disabled by the line's news alone.
    useEventsBus().emit(BusEvent.SPORT_EVENTS_STATUS_CHANGED, { events, source: 'line' })
    expect([root.mainButtonMode, root.placeBetButtonDisabled]).toEqual(['ready_to_place_bet', true])
    expect(root.summaryWarningMessage).toContain('paused')

    backend.setPrice(liveHome, 1.2)
    backend.suspendMarket(liveHome)
    await resync()
    // The click must have no effect while the market is paused, even though the price has changed
    // too. The question about the price appears once the market is open again.
    await root.handleMainButtonClick()
    expect([slip.slipEventsCount, root.mainButtonMode]).toEqual([1, 'ready_to_place_bet'])
    backend.suspendMarket(liveHome, false)
    await resync()
    expect([root.mainButtonMode, root.placeBetButtonDisabled]).toEqual(['must_accept_changes', false])
  })

  test('closed selections leave the slip, and only then new prices are asked about', async () => {
    const { slip, add, backend, resync, selected } = await setUpSlip({
      prepare: (it) => it.patchCustomerData({ priceChangePolicy: PriceChangePolicy.DENY_CHANGES }),
    })
    await add(liveHome, prematchHome, secondLiveHome)
    // Three different troubles at once: a closed market, a paused one and a new price. The closed
    // one is dealt with first.
    backend.closeMarket(liveHome)
    backend.suspendMarket(prematchHome)
    backend.setPrice(secondLiveHome, 1.2)
    await resync()
    expect([slip.marketsChanged, slip.warningMessage]).toEqual([
      true,
      'Some of your selections are no longer available',
    ])
    // Accepting removes the closed entry but does not agree to the price of 1.2, which is why
    // pricesChanged is true once the paused market has reopened.
    await slip.acceptSlipChanges()
    expect(selected()).toEqual(idsOf(prematchHome, secondLiveHome))
    backend.suspendMarket(prematchHome, false)
    await resync()
    expect(slip).toMatchObject({ marketsChanged: false, pricesChanged: true })
    await slip.acceptSlipChanges()
    expect(slip.mustAcceptChanges).toBe(false)

    // With both remaining markets closed, accepting empties the slip, which must fall back to
    // singles and not stay pending.
    backend.closeMarket(prematchHome)
    backend.closeMarket(secondLiveHome)
    await resync()
    await slip.acceptSlipChanges()
    expect(slip).toMatchObject({ slipEventsCount: 0, betMode: SINGLE, isPendingChanges: false })
  })

  test('a replaced total takes the place of the old one, and has to be accepted', async () => {
    const { slip, add, backend, resync, selected } = await setUpSlip()
    await add(liveOver, prematchHome)
    backend.replaceTotal(liveOver, 4.5)
    await resync()
    expect(slip.allFlatEvents[0]).toMatchObject({ runnerName: 'Over 4.5', oldRunnerName: 'Over 3.5' })
    // The replacement has a new id, so the selection must have been rewritten to match the
    // entries.
    expect(selected()).toEqual(slip.slipEntries.map(getSlipEntryId))
    expect(slip.entriesHasChanged).toBe(true)
    await slip.acceptSlipChanges()
    expect(slip.mustAcceptChanges).toBe(false)
  })

  test('one of several singles is left out until its own price is accepted', async () => {
    const { slip, add, backend, resync } = await setUpSlip()
    await add(liveHome, prematchHome)
    await slip.selectBetMode(SINGLE)
    backend.setPrice(liveHome, 1.2)
    await resync()
    expect(slip.allFlatEvents.map(({ needToAcceptChanges }) => needToAcceptChanges)).toEqual([true, false])
    // One changed single does not block the slip as a whole, since the other can still be placed.
    // It is merely missing from the bets on offer until its own price is accepted.
    expect([slip.mustAcceptChanges, slip.multiSinglesAvailableForBet.length]).toEqual([false, 1])
    await slip.acceptSinglePriceChanges(getSlipEntryId(liveHome))
    expect(slip.multiSinglesAvailableForBet).toHaveLength(2)
  })
})

test('limits and tax follow the means of payment', async () => {
  const { slip, add, stake } = await setUpSlip({
    prepare(backend) {
      backend.setBettingRules({ maxStake: 500, taxPercent: 10 })
      backend.grantWager({ minStake: 2, maxStake: 200, availableBalance: 150 })
      backend.grantFreeBet({ amount: 15 })
    },
  })
  await add(featuredHome)
  stake.handleStakeInput('12.5')
  // The prize is 12.5 × 2.60 = 32.5, with the 10 percent tax not deducted.
  expect(slip).toMatchObject({ maxStake: 500, maxAvailableFastBetValue: 500, taxPercent: 10, maxPrize: 32.5 })
  useSlipWalletStore().setIsBonusWalletSelected(true)
  // The wager allows 200 but holds 150, so the lower figure is the limit, and the tax no longer
  // applies.
  expect(slip).toMatchObject({ minStake: 2, maxStake: 150, maxStakeOrBalance: 150, taxPercent: null })
  useSlipWalletStore().setIsBonusWalletSelected(false)
  useFreebetStore().activateFreebetMode()
  expect(slip).toMatchObject({ selectedStakeValue: 15, taxPercent: null, currentBonusId: null })
  // Another selection is added while the free bet is active, to show that the typed 12.5 returns
  // afterwards instead of the free bet's 15.
  await add(prematchHome)
  useFreebetStore().deactivateFreebetMode()
  expect(slip.selectedStakeValue).toBe(12.5)
})
