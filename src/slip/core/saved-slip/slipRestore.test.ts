/*
 * Checks that a slip comes back after a reload, from the snapshot on the device or from the
 * server, also when the restore fails, is slow, or meets closed markets and changed prices. Most
 * tests add selections, change the backend or the stored text, reload, let things settle and
 * compare. Where a later restore should succeed, the faults are cleared before it. The stream test
 * and the shared singles need no reload: one switches modes, the other hands a converted slip
 * straight to the store.
 */
import { describe, expect, test } from 'vitest'
import { nextTick } from 'vue'
import { SlipTypeId } from '@/api/enums/bets'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { useMultiSinglesStore } from '@/slip/core/multi-singles/useMultiSinglesStore'
import { useSlipStreamModeSwitcher } from '@/slip/core/stream/useSlipStreamModeStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { dailyCombos } from '@backend/line/answers/showcases'
import { SELECTIONS } from '@backend/line/fixtures'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { idsOf, setUpSlip } from '@testing/slip/setUpSlip'
import { convertSharedSlip } from './convertSharedSlip'
import { SLIP_SNAPSHOT_STORAGE_KEY } from './slipSnapshot'

const { liveHome, liveDraw, secondLiveHome, prematchHome } = SELECTIONS
/**
 * A restore waits for this operation, so a fault or a hold on it makes the restore fail or stall.
 */
const INFO = 'getBatchSlipInfo'
const snapshot = () => localStorage.getItem(SLIP_SNAPSHOT_STORAGE_KEY)
/**
 * This flag is what isSlipSavingOnBackendFeatureEnabled reads, so the slip is then kept by the
 * server and not in the snapshot.
 */
const saveOnServer = (backend: Backend) => backend.patchSiteConfig({ slip: { forgottenCouponEnabled: true } })

describe('the snapshot', () => {
  test('brings back selections, mode and stake, also after a start with the server down', async () => {
    const { slip, stake, add, reload, settle, backend, selected } = await setUpSlip({ isGuest: true })
    await add(liveHome, prematchHome, secondLiveHome)
    await slip.selectBetMode(SlipTypeId.SYSTEM)
    stake.handleStakeInput('12.5')
    await nextTick()
    // Kept for comparison: a failed restore must leave the stored text exactly as it was.
    const saved = snapshot()

    backend.addFault({ operation: INFO, status: 502 })
    await reload()
    await settle()
    // No selection shows while the server is down, but the snapshot stays, so that the next start
    // can still use it.
    expect([selected(), snapshot()]).toEqual([[], saved])

    backend.clearFaults()
    const again = await reload()
    await settle()
    expect(selected()).toEqual(idsOf(liveHome, prematchHome, secondLiveHome))
    expect(again.slip).toMatchObject({ betMode: SlipTypeId.SYSTEM, slipType: '0_2/3', selectedStakeValue: 12.5 })
    expect(again.slip.storedSlipAddGtmData[getSlipEntryId(liveHome)]).toEqual({ gtmAddSourceLabel: 'Saved slip' })
    expect(JSON.parse(snapshot() ?? '')).toMatchObject({ stakeInputValue: '12.5', selectedEntriesIds: selected() })
  })

  test('brings back singles with their own stakes, without the one that has closed', async () => {
    const { add, reload, settle, backend } = await setUpSlip()
    await add(liveHome, liveDraw, prematchHome)
    useMultiSinglesStore().updateStakeValueInMultiSingles({ id: getSlipEntryId(liveDraw), value: '33' })
    backend.closeMarket(prematchHome)
    const { slip } = await reload()
    await settle()
    // Matching against an array also checks its length, so two items prove that the closed
    // prematchHome has gone. The stake of 33 must still be with liveDraw, the second one.
    expect(slip.allFlatEvents).toMatchObject([{ id: getSlipEntryId(liveHome) }, { stakeValue: '33' }])
  })

  // Each row returns the text to store. The first three spoil it: cut off after 40 characters,
  // without the entries that the guard requires, or with a key that the guard takes for the older
  // format. The last leaves the text valid and closes the market instead, so nothing in it can be
  // bet on.
  test.each<[string, (saved: string, backend: Backend) => string]>([
    ['is no JSON', (saved) => saved.slice(0, 40)],
    ['has lost its entries', (saved) => saved.replace('"entries"', '"gone"')],
    ['is of the older format', (saved) => saved.replace('"originalOdds"', '"betChoice":1,"originalOdds"')],
    ['holds only a closed market', (saved, backend) => (backend.closeMarket(liveHome), saved)],
  ])('is dropped when it %s', async (_name, spoil) => {
    const { add, reload, settle, backend, selected } = await setUpSlip({ isGuest: true })
    await add(liveHome)
    localStorage.setItem(SLIP_SNAPSHOT_STORAGE_KEY, spoil(snapshot() ?? '', backend))
    await reload()
    await settle()
    // A missing key reads as null, so the record must be removed and not just ignored.
    expect([selected(), snapshot()]).toEqual([[], null])
  })
})

describe('the slip on the server', () => {
  test('takes the place of the snapshot, survives a failed restore, and goes with the last entry', async () => {
    const { add, reload, settle, backend, selected } = await setUpSlip({ prepare: saveOnServer })
    await settle()
    await add(liveHome, prematchHome)
    // With saving on the server switched on, nothing may be written under the snapshot's key.
    expect(snapshot()).toBeNull()

    // Only the first reload meets this fault. The second must find both selections, which shows
    // that the failed restore, with its empty slip, has not overwritten the server's copy.
    backend.addFault({ operation: 'getForgottenBetSlip', error: { errorCode: 'TECH' } })
    await reload()
    await settle()
    backend.clearFaults()
    const { slip } = await reload()
    await settle()
    expect([selected(), slip.betMode]).toEqual([idsOf(liveHome, prematchHome), SlipTypeId.EXPRESS])

    await slip.removeMultipleBets(selected())
    // The removal may reach the backend a little later, so the check goes through eventually.
    await eventually(() => expect(backend.forgottenSlipOf()).toBeUndefined())
  })

  test('still asks about prices that have fallen meanwhile', async () => {
    const { add, reload, settle, backend } = await setUpSlip({ prepare: saveOnServer })
    await settle()
    await add(liveHome, secondLiveHome, prematchHome, SELECTIONS.featuredHome)
    backend.setPrice(liveHome, 1.3)
    backend.setBoost('off')
    const { slip } = await reload()
    await settle()
    // The restore must not take 1.3 for the agreed price. The entry keeps 1.42 as its original
    // odds, so the fall from 1.42 to 1.3 still counts as a change to be confirmed.
    expect(slip.combinedEntriesInfo[0]).toMatchObject({
      odds: 1.3,
      originalOdds: 1.42,
      matchedPriceChangePolicy: false,
    })
    expect(slip).toMatchObject({ pricesChanged: true, brokenTotal: { oddsStr: '17.75' } })
  })

  test('keeps the boost of its daily combo', async () => {
    const { reload, settle, backend } = await setUpSlip({ prepare: saveOnServer })
    await settle()
    // The slice leaves at most one combo, so one is added. If the backend offered none, the slip
    // would stay empty and the expectation at the end would fail.
    for (const combo of dailyCombos(backend.world, false).dailyComboInfo.slice(0, 1))
      useSlipSelectedEntriesStore().addDailyComboToSlip(combo)
    await nextTick()
    await settle()
    const { slip } = await reload()
    await settle()
    // The boost must return with the slip, and its effect on the total must not be mistaken for a
    // changed price.
    expect(slip).toMatchObject({ dailyComboBoost: 1.15, formattedTotalOdds: '20.43', pricesChanged: false })
  })
})

// Without a preparation the snapshot is used. A restore from the server is held once at the
// request for the saved slip and once at the request for its info, as a tap can fall into either
// wait.
test.each([
  { source: 'snapshot', operation: INFO, prepare: undefined },
  { source: 'server', operation: 'getForgottenBetSlip', prepare: saveOnServer },
  { source: 'server', operation: INFO, prepare: saveOnServer },
])(
  'a selection that is added while the $source waits for $operation joins the saved slip',
  async ({ operation, prepare }) => {
    const { add, tap, reload, settle, hold, release, selected } = await setUpSlip({ prepare })
    await settle()
    await add(liveHome, secondLiveHome)
    await hold(operation, reload)
    await tap(prematchHome)
    // Checked before the release: the saved selections must already be there, with the tapped one
    // last.
    expect(selected()).toEqual(idsOf(liveHome, secondLiveHome, prematchHome))
    await release()
    await settle()
    // A second reload shows that the joined slip was also saved, and not just put together in
    // memory.
    const { slip } = await reload()
    await settle()
    expect(selected()).toEqual(idsOf(liveHome, secondLiveHome, prematchHome))
    expect(slip).toMatchObject({ betMode: SlipTypeId.EXPRESS, isPendingChanges: false })
  },
)

test('a tap brings back the slip of a failed restore, also one on a selection that it holds', async () => {
  const { add, tap, reload, settle, backend, selected } = await setUpSlip()
  await add(liveHome, secondLiveHome)
  backend.addFault({ operation: INFO, status: 502 })
  await reload()
  await settle()
  backend.clearFaults()
  // The tapped selection is part of the saved slip. The tap must bring back both, and neither
  // remove liveHome nor leave it as the only one.
  await tap(liveHome)
  await settle()
  expect(selected()).toEqual(idsOf(liveHome, secondLiveHome))
})

test.each([
  { source: 'snapshot', prepare: undefined },
  { source: 'server', prepare: saveOnServer },
])('after a bet over a stream the slip comes back from the $source', async ({ prepare }) => {
  const { root, add, settle, hold, release, backend, selected, slip } = await setUpSlip({ prepare })
  const { setSlipStreamMode } = useSlipStreamModeSwitcher()
  await settle()
  await add(prematchHome, secondLiveHome)
  setSlipStreamMode(true)
  await nextTick()
  await add(liveHome, liveDraw)
  // Over a stream the second selection replaces the first, and the two from before are out of
  // sight.
  expect(selected()).toEqual(idsOf(liveDraw))

  // The bet is held on its way, so that the stream mode is switched off in the middle of a
  // placement.
  await hold('makeBatchSlip', root.handleMainButtonClick)
  setSlipStreamMode(false)
  await nextTick()
  // The switch must wait for the answer: a change of slip now would pull the selections from under
  // the bet that is being placed.
  expect(slip.isStreamMode).toBe(true)
  await release()
  await settle()
  expect(selected()).toEqual(idsOf(prematchHome, secondLiveHome))
  expect(root.mainButtonMode).toBe('ready_to_place_bet')
  // One item in the expected array means that exactly one bet was sent, and it was the one over
  // the stream.
  expect(backend.inputsOf('makeBatchSlip')).toMatchObject([{ liveStreamBet: true }])
  // The quick slip has gone without showing its result.
  expect(useSnackbarsStore().currentSnackbar?.title).toBe('Bet accepted')
})

test('shared singles get their stakes at once, and never the stamp of an earlier placement', async () => {
  const { slip, itemOf } = await setUpSlip()
  // Plays the part of an earlier placement. The setup must put it back to null.
  slip.setLastBetTimeStamp(5)
  const shared = convertSharedSlip({ slipEntries: [liveHome, prematchHome].map(itemOf), slipType: 's' })
  expect(await slip.setupSlipFromSharedData(shared)).toBe(true)
  expect(slip).toMatchObject({ isMultiSinglesMode: true, lastBetTimeStamp: null })
  // Nothing settles between the setup and this check, so both singles must be ready for a bet as
  // soon as the promise resolves.
  expect(slip.multiSinglesAvailableForBet).toHaveLength(2)
})
