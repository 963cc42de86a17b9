/*
 * Tests the break page against a fake backend, from the planned action it shows to taking that
 * action back. openPage plants a plan, mounts the page and hands back the steps `ask` and
 * `confirm`, which must run in that order. Between these steps the tests change the plan or lose
 * the answer, then check both the page's text and what the backend was sent.
 */
import { expect, test } from 'vitest'
import { PostponeActionType } from '@/api/enums/customer'
import { DAY_MS } from '@/kernel/time/durations'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import type { Fault } from '@backend/core/faults'
import { setUpIdentityCheck } from '@testing/auth/setUpIdentityCheck'
import { eventually } from '@testing/eventually'
import ResponsibleGamblingBreakRoutePage from './ResponsibleGamblingBreakRoutePage.vue'

const { COOL_OFF, DELETE } = PostponeActionType
/**
 * Zero stands for an unknown time because the page accepts a start time only if it is above zero.
 * The other two lie a full day away, so the test's own running time cannot move them across the
 * present.
 */
const MOMENTS = { tomorrow: Date.now() + DAY_MS, yesterday: Date.now() - DAY_MS, 'an unknown time': 0 }

async function openPage(type: PostponeActionType, moment: keyof typeof MOMENTS) {
  const { backend, dialogs, show } = await setUpIdentityCheck()
  // After the customer's data were loaded: the page must not go by an old record.
  backend.planAction(type, MOMENTS[moment])
  const page = show(ResponsibleGamblingBreakRoutePage)
  // The button appears after the record has loaded, so the tests that follow can read the page at
  // once.
  await eventually(() => page.get('button'))

  return {
    backend,
    page,
    async ask() {
      await page.get('button').trigger('click')
      // Without this wait, `confirm` could run before there is a dialog to answer.
      await eventually(() => expect(dialogs.currentDialog).toBeDefined())
    },
    // The id must equal the CONFIRMATION_ID of the page's composable.
    confirm: () => dialogs.callAction('take-back-plan', DialogAction.CONFIRM),
  }
}

test.each([
  { type: COOL_OFF, moment: 'tomorrow', says: 'Your break begins on', offers: 'Take the break back' },
  { type: COOL_OFF, moment: 'yesterday', says: 'Your break began on', offers: 'Contact support' },
  { type: COOL_OFF, moment: 'an unknown time', says: 'A break is planned', offers: 'Contact support' },
  { type: DELETE, moment: 'tomorrow', says: 'Your account will be deleted on', offers: 'Keep my account' },
  { type: DELETE, moment: 'an unknown time', says: 'Your account is going to be deleted', offers: 'Keep my account' },
] as const)('$type at $moment reads "$says" and offers "$offers"', async ({ type, moment, says, offers }) => {
  const { page } = await openPage(type, moment)
  expect(page.text()).toContain(says)
  expect(page.get('button').text()).toBe(offers)
})

test.each<[string, Fault[]]>([
  ['an answer', []],
  ['a lost answer', [{ operation: 'doPostponeAction', drop: 'after' }]],
])('with %s the plan is gone', async (_kind, faults) => {
  const { backend, page, ask, confirm } = await openPage(COOL_OFF, 'tomorrow')
  for (const fault of faults) backend.addFault(fault)
  await ask()
  // Asking the question sends nothing yet; the request may leave only after the confirmation.
  expect(backend.inputsOf('doPostponeAction')).toEqual([])
  confirm()
  await eventually(() => expect(page.text()).toContain('Nothing is planned any more'))
})

test('a break that begins while the question is open is not taken back', async () => {
  const { backend, page, ask, confirm } = await openPage(COOL_OFF, 'tomorrow')
  await ask()
  // Moves the start into the past behind the page's back. The page must notice it by reloading the
  // record after the confirmation, before it sends anything.
  backend.planAction(COOL_OFF, MOMENTS.yesterday)
  confirm()
  await eventually(() => expect(page.text()).toContain('This has changed in the meantime'))
  expect(page.text()).toContain('Your break began on')
  expect(backend.inputsOf('doPostponeAction')).toEqual([])
})

test('after a lost answer, a break that was planned elsewhere meanwhile does not pass for the one that was taken back', async () => {
  const { backend, page, ask, confirm } = await openPage(DELETE, 'tomorrow')
  // Holding the request gives the test time to plan a break before the answer is lost.
  backend.addFault({ operation: 'doPostponeAction', hold: true, drop: 'after' })
  await ask()
  confirm()
  await eventually(() => expect(backend.heldCount()).toBe(1))
  backend.planAction(COOL_OFF, MOMENTS.tomorrow)
  backend.release()
  // The deletion is gone, but a break stands in its place, so the page must report a change and
  // not a success.
  await eventually(() => expect(page.text()).toContain('This has changed in the meantime'))
  expect(page.text()).toContain('Your break begins on')
})
