/*
 * Runs the advent store and the availability store against a simulated backend, whose faults can
 * refuse a request, lose its answer or hold it back. Most of the cases are about timing: two
 * presses at once, an answer that arrives after a later change, a logout with requests under way.
 * They check what the store shows and, where it matters, how many requests the backend received.
 */
import { expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { PackListState } from '@/api/enums/bonusGames'
import { useAdventAvailabilityStore } from '@/gamification/games/advent/entry/useAdventAvailabilityStore'
import { logger } from '@/kernel/logging/logger'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { FESTIVAL } from '@backend/advent/festival'
import type { Backend } from '@backend/startBackend'
import { eventually } from '@testing/eventually'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import { getAdventMapGiftState } from './dayStates'
import { useAdventStore } from './useAdventStore'

const FREE_BET = 91
/**
 * It strikes one request only, so the next one of the same kind goes through.
 */
const REFUSAL = { error: { errorCode: 'BUSY' }, times: 1 }

async function setUp(prepare?: (backend: Backend) => void) {
  const { backend } = await setUpPromotions()
  backend.endFestivalDay(FESTIVAL.firstToday, 3_600_000)
  // Runs after the default day is set, so a test can replace that day, and before the store is
  // created, so its faults meet the very first requests.
  prepare?.(backend)
  const store = useAdventStore()
  // Loading has to be true from the moment the store exists, before any answer.
  expect(store.isActionDataLoading).toBe(true)
  await eventually(() => expect(store.isActionDataLoading).toBe(false))
  return { backend, store }
}

// The two flags weigh differently by state: the same pair, collected but not drawn, is missed on a
// closed day and collected on the active one.
test.each([
  { state: PackListState.CLOSED, collected: true, calculated: true, shown: 'collected' },
  { state: PackListState.CLOSED, collected: true, calculated: false, shown: 'missed' },
  { state: PackListState.ACTIVE, collected: true, calculated: false, shown: 'collected' },
  { state: PackListState.ACTIVE, collected: false, calculated: true, shown: 'today' },
  { state: PackListState.UPCOMING, collected: true, calculated: true, shown: 'upcoming' },
])('a $state day, collected: $collected, drawn: $calculated, is $shown', ({ shown, ...pack }) => {
  expect(getAdventMapGiftState(pack)).toBe(shown)
})

test('the days load although the list of promotions fails', async () => {
  const { store } = await setUp((backend) => backend.addFault({ operation: 'getPromotions', ...REFUSAL }))
  expect(store.activePack?.dayNumber).toBe(FESTIVAL.firstToday)
})

test('a missing promotion makes the festival unavailable', async () => {
  // This fault has no `times`, unlike the refusals that strike once.
  const error = { errorCode: 'PROMOTION_NOT_FOUND' }
  const { store } = await setUp((backend) => backend.addFault({ operation: 'getPromotionDetails', error }))
  expect(store.isFestivalUnavailable).toBe(true)
})

test('a prize is granted once, and shows as collected although the answer was lost', async () => {
  const { backend, store } = await setUp()
  await store.calculatePack()
  const bonusCount = backend.bonusesOf().length
  // The backend carries the request out and only its answer is lost, so the store has to learn
  // from the refreshed prizes that the collection took place.
  backend.addFault({ operation: 'doCollectPackReward', status: 502, isHandled: true, times: 1 })

  // Two presses at the same time must come to a single request.
  await Promise.all([store.collectPackReward(FREE_BET), store.collectPackReward(FREE_BET)])
  expect(backend.inputsOf('doCollectPackReward')).toHaveLength(1)
  expect(store.rewards?.map(({ collected }) => collected)).toEqual([true, false])
  // A further press on a collected prize adds no bonus: the count stays at one more than before.
  await store.collectPackReward(FREE_BET)
  expect(backend.bonusesOf()).toHaveLength(bonusCount + 1)
})

// One fault is a proper refusal, the other an answer that cannot be read as a record; both must
// undo the catch.
test.each([REFUSAL, { body: '{"data":7}', times: 1 }])(
  'a catch counts at once, and %o takes it back',
  async (fault) => {
    const { backend, store } = await setUp((server) => server.setCampaignCounter('COW', 9))
    backend.addFault({ operation: 'doIncrementCampaignCounter', ...fault })
    // Not awaited yet, so that the next line sees the score before any answer: 9 + 1 = 10.
    const sending = store.incrementCampaignCounter('COW')
    expect(store.getCampaignCounterValue('COW')).toBe(10)
    await sending
    // The answer has failed and the catch is taken back, from 10 to 9. The fault is then used up,
    // and the second try stays at 10.
    expect(store.getCampaignCounterValue('COW')).toBe(9)
    await store.incrementCampaignCounter('COW')
    expect(store.getCampaignCounterValue('COW')).toBe(10)
  },
)

test('a catch that is made while the one before is on its way counts too', async () => {
  const { backend, store } = await setUp((server) => server.setCampaignCounter('COW', 9))
  // Unlike the presses on a prize, these must not be merged: two requests go out, and 9 becomes
  // 11.
  await Promise.all([store.incrementCampaignCounter('COW'), store.incrementCampaignCounter('COW')])
  expect(backend.inputsOf('doIncrementCampaignCounter')).toHaveLength(2)
  expect(store.getCampaignCounterValue('COW')).toBe(11)
})

test('a list of counters that was asked for before a catch does not take it back', async () => {
  const { backend, store } = await setUp((server) => server.setCampaignCounter('COW', 9))
  // The list is asked for before the catch and answered after it. Its counters must not overwrite
  // the newer score, so the result is 10 and not 9.
  backend.addFault({ operation: 'getAllPacks', hold: true })
  const late = store.fetchAllPacks()
  // The request has to be at the backend before the catch is made, or the order under test would
  // not be certain.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await store.incrementCampaignCounter('COW')
  backend.clearFaults()
  await late
  expect(store.getCampaignCounterValue('COW')).toBe(10)
})

test('a gift that is opened again during its draw waits for the same draw', async () => {
  const { backend, store } = await setUp()
  backend.addFault({ operation: 'doCalculatePack', hold: true })
  void store.calculatePack()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // The first call is still held, so this one joins its draw instead of sending another.
  const again = store.calculatePack()
  backend.clearFaults()
  // Only the second call is awaited. That the prizes are there afterwards shows that it waited for
  // the draw and for the fetch that follows it.
  await again
  expect(store.rewards).toHaveLength(2)
  expect(backend.inputsOf('doCalculatePack')).toHaveLength(1)
})

test('a customer who logs in just after the start gets the days', async () => {
  // Day 0 puts the festival before its start, as the check further down confirms.
  const { backend, store } = await setUp((server) => server.endFestivalDay(0, 3_600_000))
  const { isLoggedIn } = useIsLoggedIn()
  isLoggedIn.value = false
  await eventually(() => expect(store.isActionDataLoading).toBe(false))
  expect(store.isBeforeStart).toBe(true)
  // The festival starts while nobody is logged in, so the days can only come from what the login
  // sets off.
  backend.endFestivalDay(1, 3_600_000)
  isLoggedIn.value = true
  await eventually(() => expect(store.activePack?.dayNumber).toBe(1))
})

test('a logout forgets the days, the prizes and the score, and drops the answers under way', async () => {
  const { backend, store } = await setUp()
  await store.calculatePack()
  backend.addFault({ operation: 'getPacks', hold: true })
  backend.addFault({ operation: 'doIncrementCampaignCounter', hold: true })
  const late = Promise.all([store.fetchPacks(), store.incrementCampaignCounter('COW')])
  // The logout must come while at least one request is under way; otherwise no late answer would
  // be tested.
  await eventually(() => expect(backend.heldCount()).toBeGreaterThan(0))

  useIsLoggedIn().isLoggedIn.value = false
  backend.clearFaults()
  // The released answers get their chance to arrive before the check, which would otherwise pass
  // too early.
  await late
  expect(store).toMatchObject({ allPacks: [], rewards: undefined, campaignCounters: [], isPacksLoaded: false })
})

test('the calendar is offered to a guest, and to a customer only when the server says so', async () => {
  const { backend } = await setUpPromotions()
  backend.setFestivalAvailable(false)
  const availability = useAdventAvailabilityStore()
  // Until the server has answered, a customer has neither a yes nor a no: both flags are false.
  expect(availability).toMatchObject({ isAdventCalendarAvailable: false, isPacksUnavailable: false })
  await eventually(() => expect(availability.isPacksUnavailable).toBe(true))
  useIsLoggedIn().isLoggedIn.value = false
  // Checked without waiting, as a guest's answer does not depend on a request.
  expect(availability).toMatchObject({ isAdventCalendarAvailable: true, isPacksUnavailable: false })
})

test('a lost question about the calendar is not taken for a no', async () => {
  const { backend } = await setUpPromotions()
  // The spy keeps the expected error out of the output and tells when the request has failed.
  const log = vi.spyOn(logger, 'error').mockReturnValue()
  backend.addFault({ operation: 'getPacksAvailability', status: 502 })
  const availability = useAdventAvailabilityStore()
  await eventually(() => expect(log).toHaveBeenCalled())
  await nextTick()
  // The state is the same as before any answer: a failed request neither offers the calendar nor
  // declares it unavailable.
  expect(availability).toMatchObject({ isAdventCalendarAvailable: false, isPacksUnavailable: false })
})
