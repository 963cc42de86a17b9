/*
 * Tests how the address picks a sport, how the options are built, and how bets travel from the
 * store to the slip. The slip tests use watchers in place of the slip's own store, so that what is
 * queued ends up in the selected ids. The backend counts mapping requests and can hold them, which
 * exposes repeated requests and a remove that overtakes its add.
 */
import { expect, test } from 'vitest'
import { watch } from 'vue'
import { VirtualSportTournament } from '@/api/enums/sportline'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { useSlipSelectedEntriesStore } from '@/slip/core/entries/useSlipSelectedEntriesStore'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { EVENTS, selectionOf } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { setUpLinePages } from '@testing/line/setUpLinePages'
import { useVirtualSportStore } from './useVirtualSportStore'
import { buildVirtualSportOptions } from './virtualSportOptions'

/**
 * The outcome id doubles as the selection key, which gives each outcome of the one event its own
 * key.
 */
const betOn = (outcomeId: string) => ({ selectionKey: outcomeId, matchId: EVENTS.virtual.id, outcomeId, odds: '2.5' })
/**
 * The index is the selection's place in the fixture. The tests expect '1', 'X' and '2' at 0, 1 and
 * 2.
 */
const entryIdOf = (index: number) => getSlipEntryId(selectionOf(EVENTS.virtual, index))

/** Takes what is handed to the slip, as the slip's own store does. */
function followSlipQueues() {
  const slip = useSlipSelectedEntriesStore()
  watch(
    () => slip.runnersToAddToSlip,
    (added) =>
      slip.setSelectedEntriesIds([...slip.selectedEntriesIds, ...added.map(({ item }) => getSlipEntryId(item))]),
  )
  // Takes the first removed entry of a change. With an empty queue `removed?.id` is undefined,
  // which equals no id, so the selection stays whole.
  watch(
    () => slip.runnersToRemoveFromSlip,
    ([removed]) => slip.setSelectedEntriesIds(slip.selectedEntriesIds.filter((id) => id !== removed?.id)),
  )
  return slip
}

test('the address picks a sport in any case; an unknown one, or none on offer, is not found', async () => {
  const { backend, open } = await setUpLinePages()
  await open('/virtual-sport/VFWC')
  expect(useVirtualSportStore().selectedOption?.sport).toBe('vfwc')
  await open('/virtual-sport')
  expect(useVirtualSportStore().selectedOption?.sport).toBe('vflm')
  expect(await open('/virtual-sport/chess')).toBe('/404')

  backend.patchSiteConfig({ sportsbook: { virtualSport: { enabled: false } } })
  useForceSyncStateAll()()
  // The new configuration arrives asynchronously, and opening the page before it took effect would
  // still find the sport.
  await eventually(() => expect(useVirtualSportStore().isVirtualSportAvailable).toBe(false))
  expect(await open('/virtual-sport')).toBe('/404')
})

test('the options are ordered, and need a client id', () => {
  const { CRICKET, BASKETBALL, TENNIS_INPLAY } = VirtualSportTournament
  const items = [
    { id: CRICKET, clientId: 'a', order: 2, urlName: 'Bat' },
    { id: BASKETBALL, order: 0 },
    { id: TENNIS_INPLAY, clientId: 'b', order: 1 },
  ]
  const options = buildVirtualSportOptions(items, (key) => key)
  // Basketball has the lowest order but no client id, so it is dropped. Tennis (1) comes before
  // cricket (2), and having no `urlName` it falls back to its code, 'vti'.
  expect(options.map(({ navigationParameters }) => navigationParameters.urlName)).toEqual(['vti', 'Bat'])
})

test('the bets of one message all reach the slip, and a mapping is asked for once', async () => {
  const { backend } = await setUpLinePages()
  const slip = followSlipQueues()
  const store = useVirtualSportStore()

  await Promise.all([store.addToSlip(betOn('1')), store.addToSlip(betOn('2'))])
  await eventually(() => expect(slip.selectedEntriesIds).toEqual([entryIdOf(0), entryIdOf(2)]))
  await store.removeFromSlip(betOn('1'))
  await eventually(() => expect(store.selectedBetsMappings).toMatchObject([{ selectionKey: '2' }]))
  await store.addToSlip(betOn('1'))
  // Three adds make two requests, because the second add of '1' reuses the mapping that the first
  // one fetched.
  expect(backend.inputsOf('getVirtualSportMapping')).toHaveLength(2)
})

test('a remove that overtakes its add leaves the slip without the bet', async () => {
  const { backend } = await setUpLinePages()
  const slip = followSlipQueues()
  const store = useVirtualSportStore()

  // Holding the first request keeps the add unfinished while the remove runs to its end.
  backend.addFault({ operation: 'getVirtualSportMapping', hold: true, times: 1 })
  const adding = store.addToSlip(betOn('1'))
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await store.removeFromSlip(betOn('1'))
  backend.release()
  await adding
  // This bet is a marker: once it is in the slip, a late '1' would have shown up as well. Index 1
  // alone proves that the overtaken add was given up.
  await store.addToSlip(betOn('X'))

  await eventually(() => expect(slip.selectedEntriesIds).toEqual([entryIdOf(1)]))
})
