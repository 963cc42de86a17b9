/*
 * Exercises betting limits, self-exclusion, the play timer and planned breaks through the client
 * operations against a test backend. Time is moved by shifting the world's clock or by playing the
 * line forward, not by waiting. Results that arise by themselves, such as a reminder or a break,
 * are polled with eventually.
 */
import { expect, test } from 'vitest'
import { PostponeActionType, SelfExclusionTimeUnitType } from '@/api/enums/customer'
import { doSelfExclusion, doSelfExclusionFlex, getSelfExclusion, setBetLimits } from '@/api/operations/customer/limits'
import { doPlayTimeControl } from '@/api/operations/customer/playTimeControl'
import { DAY_MS, HOUR_MS } from '@/kernel/time/durations'
import { useClock } from '@backend/core/world'
import { SELECTIONS } from '@backend/line/fixtures'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'

async function setUp() {
  const { backend, graphqlClient: client } = await setUpApp({ session: true })
  // Sends all three periods on each save, as the backend expects, with null meaning no limit.
  const save = (dailyLimit: number | null, weeklyLimit: number | null = null) =>
    setBetLimits(client, { options: { dailyLimit, weeklyLimit, monthlyLimit: null } })
  return { backend, client, save }
}

test('unsound limits are refused, and a changed period is locked for a day while the others are not', async () => {
  const { backend, save } = await setUp()
  await expect(save(0)).rejects.toThrow('above 0')
  await expect(save(20, 10)).rejects.toThrow('shorter period')

  await save(10)
  // Removing a limit is a change too, so the lock set by the first save refuses it.
  await expect(save(null)).rejects.toThrow('24 hours')
  // Passes although the daily limit is locked: its value is the same as before, and the weekly one
  // has not been changed yet.
  await save(10, 50)
  // 25 hours take the clock past the 24-hour lock.
  useClock(backend.world).shift += DAY_MS + HOUR_MS
  expect((await save(null, 50))?.limits).toMatchObject({ dailyLimit: null, weeklyLeft: 50 })
})

test('the bet limit counts stakes of own money only', async () => {
  const { backend, save } = await setUp()
  const bonusId = backend.grantWager()
  // The stake of 15 rides on a bonus and must not count towards the limit.
  backend.placeBet({ selections: [SELECTIONS.liveHome], stake: 15, bonusId })
  backend.grantBonus('Gift', { kind: 'casino-money', amount: 10 })
  // The gift of 10 pays for the first spin, so only the second, of 20, is own money. A weekly
  // limit of 50 set afterwards therefore shows 30 left.
  expect([backend.settleSpin({ stake: 10 }), backend.settleSpin({ stake: 20 })]).toEqual(['bonus-wallet', 'main'])
  expect((await save(null, 50))?.limits).toMatchObject({ weeklyLeft: 30 })
})

test('an exclusion is never shortened', async () => {
  const { client } = await setUp()
  const long = await doSelfExclusion(client, { options: { months: 6 } })
  const options = { timeUnitType: SelfExclusionTimeUnitType.MONTHS, timeUnitAmount: 1 }
  // Asking for one month while six are running must return the same exclusion, with its start and
  // end untouched.
  expect((await doSelfExclusionFlex(client, { options }))?.selfExclusion).toEqual(long?.selfExclusion)
})

test('the timer reminds by itself when it has run out', async () => {
  const { backend, client } = await setUp()
  await doPlayTimeControl(client, { options: { hours: 1, minutes: 0 } })
  backend.playLine(HOUR_MS)
  await eventually(() => expect(backend.notificationsOf()).toMatchObject([{ type: 'PLAY_TIME_ENDED', hours: 1 }]))
})

test('a planned break begins by itself, and is over after a week', async () => {
  const { backend, client } = await setUp()
  const isExcluded = async () => (await getSelfExclusion(client, { options: {} }))?.selfExclusion.isSelfExcluded
  backend.planAction(PostponeActionType.COOL_OFF, Date.now() + DAY_MS)
  expect(await isExcluded()).toBe(false)
  // The shifts add up to days 1, 7 and 8. The break starts on day 1 and lasts seven days, so day 7
  // is still inside it and day 8 is not.
  for (const [days, expected] of [
    [1, true],
    [6, true],
    [1, false],
  ] as const) {
    useClock(backend.world).shift += days * DAY_MS
    await eventually(async () => expect(await isExcluded()).toBe(expected))
  }
})
