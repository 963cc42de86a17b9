/*
 * Tests the rules behind the responsible gambling pages: quiz results, faults between limits, the
 * reading of answers, the change that waits for a PIN, and the play time reminder. The first
 * groups call plain functions. The later ones set up the app, because the stores depend on the
 * route, the login and the backend.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { doPlayTimeControl } from '@/api/operations/customer/playTimeControl'
import NativeSelect from '@/forms/selects/fields/NativeSelect.vue'
import { useAuthHooks } from '@/stores/auth/authHooks'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { CALLER, setUpIdentityCheck } from '@testing/auth/setUpIdentityCheck'
import { logIn } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { areInForce, findAmountFaults, readPeriodLimits } from './limits/periodLimits'
import { getQuizResult } from './quiz/getQuizResult'
import ResponsibleGamblingTimeInGameRoutePage from './time-in-game/ResponsibleGamblingTimeInGameRoutePage.vue'
import { useResponsibleGamblingStore } from './useResponsibleGamblingStore'
import { useResponsibleGamblingStoreV2 } from './useResponsibleGamblingStoreV2'

const NONE = { dailyLimit: null, weeklyLimit: null, monthlyLimit: null }

// The sums are 0, 1, 2, 3, 7 and 8, which covers both sides of the thresholds at 3 and 8.
test.each([
  [[0, 0], 'default'],
  [[1], 'acceptable'],
  [[1, 1], 'acceptable'],
  [[3], 'moderately'],
  [[3, 3, 1], 'moderately'],
  [[3, 3, 2], 'critical'],
])('the answers %j give "%s"', (scores, kind) => {
  expect(getQuizResult(scores)).toBe(kind)
})

// Equal amounts do not clash. Where the shorter period is higher it gets the fault, but in the
// last case the daily limit is locked, so the weekly one gets it as "below-shorter".
test.each([
  { amounts: { dailyLimit: 10, monthlyLimit: 10 }, faults: {} },
  { amounts: { weeklyLimit: 0 }, faults: { weeklyLimit: 'zero' } },
  { amounts: { dailyLimit: 11, monthlyLimit: 10 }, faults: { dailyLimit: 'above-longer' } },
  { amounts: { dailyLimit: 11, weeklyLimit: 10 }, locked: 'dailyLimit', faults: { weeklyLimit: 'below-shorter' } },
])('$amounts with $locked locked has the faults $faults', ({ amounts, locked, faults }) => {
  expect(Object.fromEntries(findAmountFaults({ ...NONE, ...amounts }, (field) => field === locked))).toEqual(faults)
})

test('a limit that the server has not taken up yet does not count as saved', () => {
  const periods = readPeriodLimits({ limits: { ...NONE, dailyLimit: 10 }, limitsUpdatableAt: null })
  // With 10 in force, asking for 50 or for no limit at all is not fulfilled.
  expect([10, 50, null].map((dailyLimit) => areInForce({ ...NONE, dailyLimit }, periods))).toEqual([true, false, false])
})

test.each([null, {}, { limits: null }, { limits: {} }, { limits: { ...NONE, weeklyLimit: '10' } }])(
  'the answer %j is not read as "no limit"',
  (answer) => {
    // `Object` hands an object back as it is and turns null into an empty one.
    expect(() => readPeriodLimits(Object(answer))).toThrow()
  },
)

test('a waiting change goes once, only to its own kind, and not past the PIN screens or a logout', async () => {
  await setUpApp()
  await logIn()
  const { holdChange, takeChange } = useResponsibleGamblingStore()

  holdChange('bet', NONE)
  expect(takeChange('deposit')).toBeUndefined()
  // Held anew, because asking for the wrong kind has already dropped the first change.
  holdChange('bet', NONE)
  expect([takeChange('bet'), takeChange('bet')]).toEqual([NONE, undefined])

  holdChange('playTime', {})
  // Calls the registered hook by hand, in place of the PIN screens.
  useAuthHooks().dropResponsibleGamblingChanges?.()
  expect(takeChange('playTime')).toBeUndefined()

  holdChange('exclusion', { months: 6, isChosen: false })
  await useUserStore().logout()
  expect(takeChange('exclusion')).toBeUndefined()
})

test.each([
  { place: RouteName.HOME, isKept: false },
  { place: RouteName.PIN_CODE_PROFILE, isKept: true },
])('a waiting change outlives a visit to $place: $isKept', async ({ place, isKept }) => {
  const { router } = await setUpIdentityCheck()
  const { holdChange, takeChange } = useResponsibleGamblingStore()
  // The store notes the current route when a change is held, so the visit to the calling page must
  // come before `holdChange`.
  await router.push(CALLER)
  holdChange('bet', NONE)
  // Goes away and comes back. The change is dropped on arrival at HOME, while a PIN route leaves
  // it alone.
  for (const name of [place, CALLER.name]) await router.push({ name })
  expect(takeChange('bet') !== undefined).toBe(isKept)
})

test('a failed start does not reject, and does not read as "off"', async () => {
  const { backend } = await setUpApp()
  await logIn()
  backend.addFault({ operation: 'playTimeControl', error: { errorCode: 'BROKEN' } })
  const store = useResponsibleGamblingStoreV2()
  await store.init()
  // A timer of null would mean that the reminder is off, so a failure has to leave it undefined.
  expect([store.timerStatus, store.timer]).toEqual(['failed', undefined])
})

test('a time that is being chosen outlives a refresh of the reminder', async () => {
  const { graphqlClient, show } = await setUpIdentityCheck()
  await doPlayTimeControl(graphqlClient, { options: { hours: 2, minutes: 0 } })
  const store = useResponsibleGamblingStoreV2()
  await store.init()
  const hours = show(ResponsibleGamblingTimeInGameRoutePage).getComponent(NativeSelect)
  // Read before the choice changes, to prove that the page first took over the 2 hours from the
  // server.
  const shown = [hours.props('selectedValue')]
  await hours.get('select').setValue('5')
  // Brings a new record with the same 2 hours, which must not replace the 5 just chosen.
  await store.init()
  await nextTick()
  expect([...shown, hours.props('selectedValue')]).toEqual(['2', '5'])
})
