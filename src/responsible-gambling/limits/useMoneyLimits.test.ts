/*
 * Drives the bet limits form from the press of the edit button to the request, against a test
 * backend. The tests open the form first and then change limits, time or the network behind its
 * back, so that what the page holds is out of date when the save begins. They check both the text
 * shown and the inputs that reached the backend.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { setBetLimits } from '@/api/operations/customer/limits'
import { DAY_MS, MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import type { Fault } from '@backend/core/faults'
import { setUpIdentityCheck } from '@testing/auth/setUpIdentityCheck'
import { eventually } from '@testing/eventually'
import { insertText } from '@testing/forms/textField'
import MoneyLimits from './MoneyLimits.vue'

const NONE = { dailyLimit: null, weeklyLimit: null, monthlyLimit: null }

async function openForm() {
  const { backend, graphqlClient, show } = await setUpIdentityCheck()
  const page = show(MoneyLimits, { kind: 'bet' })
  const getField = (name: string) => page.get<HTMLInputElement>(`input[name="${name}"]`).element
  // `get` throws while the element is missing, so the attempt is repeated until the page has
  // loaded.
  await eventually(() => page.get('.money-limits__edit').trigger('click'))
  await eventually(() => getField('weeklyLimit'))

  return {
    backend,
    page,
    getField,
    // Sends all three periods, with null for each one that is not given.
    setElsewhere: (limits: object) => setBetLimits(graphqlClient, { options: { ...NONE, ...limits } }),
    async saveWeekly(text: string) {
      getField('weeklyLimit').focus()
      // Goes in one character at a time, so the field handles each unfinished text on the way to
      // the full amount.
      for (const character of text) insertText(getField('weeklyLimit'), character)
      await page.get('form').trigger('submit')
    },
  }
}

test.each<[string, Fault[]]>([
  ['an answer', []],
  ['a lost answer', [{ operation: 'setBetLimits', drop: 'after', times: 2 }]],
])('with %s a new limit is saved, and one that was set elsewhere stays', async (_kind, faults) => {
  const { backend, page, saveWeekly, setElsewhere } = await openForm()
  // Comes after the form was opened, so the page still believes that there is no daily limit.
  await setElsewhere({ dailyLimit: 20 })
  for (const fault of faults) backend.addFault(fault)
  await saveWeekly('50')
  await eventually(() => expect(page.text()).toContain('Your limits have been saved'))
  // Earlier inputs include the one from `setElsewhere`, so the last one is checked. It carries the
  // 20 that the form was never given.
  expect(backend.inputsOf('setBetLimits').at(-1)).toEqual({ dailyLimit: 20, weeklyLimit: 50, monthlyLimit: null })
})

test('a change whose press the phone has slept over is not sent', async () => {
  const { backend, page, saveWeekly } = await openForm()
  // Stops the reading of the limits that comes before the save is sent, which leaves the press
  // waiting.
  backend.addFault({ operation: 'getBetLimits', hold: true })
  await saveWeekly('50')
  await eventually(() => expect(backend.heldCount()).toBe(1))
  ServerDate.setServerTime(Date.now() + MINUTE_MS)
  backend.release()
  await eventually(() => expect(page.text()).toContain('nothing has changed'))
  expect(backend.inputsOf('setBetLimits')).toEqual([])
})

test('a limit that was changed elsewhere shows as it stands once it refuses another amount', async () => {
  const { page, getField, saveWeekly, setElsewhere } = await openForm()
  // The open form still offers the weekly field, so the amount can be typed and refused. Only the
  // reading afterwards shows the lock and the 100.
  await setElsewhere({ weeklyLimit: 100 })
  await saveWeekly('50')
  await eventually(() => expect(page.text()).toContain('only once in 24 hours'))
  expect(getField('weeklyLimit')).toMatchObject({ disabled: true, value: expect.stringContaining('100') })
})

test('a page that stays open when a period ends shows what is left of the next one', async () => {
  const { backend, page, setElsewhere, saveWeekly } = await openForm()
  await setElsewhere({ dailyLimit: 20 })
  await saveWeekly('50')
  await eventually(() => expect(page.text()).toContain('Your limits have been saved'))
  const day = () => page.get('.allowance__detail').text()
  const firstDay = day()
  // Counted before the clock moves, so that the next period is shown to cost exactly one more
  // request.
  const asked = backend.inputsOf('getBetLimits').length

  // Taken before the spy is set, or the mock would call itself without end.
  const { now } = Date
  vi.spyOn(Date, 'now').mockImplementation(() => now() + DAY_MS)
  onTestFinished(() => void vi.restoreAllMocks())
  ServerDate.setServerTime(Date.now())
  await eventually(() => expect(backend.inputsOf('getBetLimits')).toHaveLength(asked + 1))
  await eventually(() => {
    expect(day()).toMatch(/left/)
    expect(day()).not.toBe(firstDay)
  })
})

// `Number` would take some of these, reading ".5" as 0.5 and "1e3" as 1000, yet the form must
// refuse them all and send nothing.
test.each(['.5', '1,000', '1e3', '-5'])('"%s" is refused under its field', async (text) => {
  const { backend, page, saveWeekly } = await openForm()
  await saveWeekly(text)
  await eventually(() => expect(page.text()).toContain('Enter a plain amount'))
  expect(backend.inputsOf('setBetLimits')).toEqual([])
})
