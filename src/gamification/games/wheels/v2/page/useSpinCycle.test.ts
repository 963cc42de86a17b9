/*
 * Runs the spin cycle in a mounted host against a test backend and checks what the customer sees
 * after good, failed and interrupted spins. Every test begins with setUp, which logs in and loads
 * a round before a page mounts, because the composable reads the round's rest state as soon as it
 * is called. Faults are set on the backend; outcomes are read from the page's refs, the shared
 * dialog and snackbar stores, and the inputs the backend has recorded.
 */
import { expect, test } from 'vitest'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doSelfExclusion } from '@/api/operations/customer/limits'
import { useFortuneWheelV2Store } from '@/gamification/games/wheels/v2/store/useFortuneWheelV2Store'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { setUpApp } from '@testing/setUpApp'
import { useSpinCycle } from './useSpinCycle'

async function setUp() {
  const { app, backend } = await setUpApp()
  await setUpRouter(app)
  await logIn()
  const store = useFortuneWheelV2Store()
  await store.fetchRound()
  // Gives the whole mount, for the tests that unmount it; openPage gives only what useSpinCycle
  // returns.
  const mountPage = () => mountKeptAlive(useSpinCycle)
  return { backend, store, mountPage, openPage: () => mountPage().result }
}

test('a press wakes a wheel that still rests after its countdown has ended, and spins it', async () => {
  const { backend, store, openPage } = await setUp()
  // Written before the page opens, since the button takes its first state from nextRoundStartAt.
  // With that time already reached, a press goes through wake() and its reload instead of straight
  // to the resting notice.
  store.roundState = { available: true, round: { ...store.round!, spinCount: 0, nextRoundStartAt: Date.now() } }
  const page = openPage()
  expect(page.isSpinButtonDisabled.value).toBe(true)

  // The first press raises isLoading before it waits for the reload, so the second returns at once
  // and only one doSpin is sent.
  await Promise.all([page.onButtonWheelClick(), page.onButtonWheelClick()])
  expect([page.isSpinButtonDisabled.value, page.isDataLoaded.value]).toEqual([false, true])
  expect(backend.inputsOf('doSpin')).toHaveLength(1)
  expect(useSnackbarsStore().currentSnackbar).toBeUndefined()
})

test('a wheel that was closed while its page was open says so after the failed spin', async () => {
  const { backend, openPage } = await setUp()
  const page = openPage()
  // The page still holds the open wheel, so the press does send a spin. Its failure leads to a
  // reload, and that answer, not the spin, tells that the wheel is closed.
  backend.setWheelAvailable(false)
  await page.onButtonWheelClick()
  expect([page.isLoading.value, page.isDataLoaded.value]).toEqual([false, false])
  expect(useDialogsStore().currentDialog?.dialog.dataTestId).toBe('promo-error')
})

test('a customer who has excluded themselves hears that, and of no stuck wheel', async () => {
  const { openPage } = await setUp()
  // The refusal for self-exclusion leaves hasErrorForNotification down, which is why no problem
  // snackbar follows.
  await doSelfExclusion(useGraphqlClient(), { options: { months: 1 } })
  const page = openPage()
  await page.onButtonWheelClick()
  expect([page.isLoading.value, page.isDataLoaded.value]).toEqual([false, false])
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toContain('You have excluded yourself')
  expect(useSnackbarsStore().currentSnackbar).toBeUndefined()
})

test.each(['under way', 'turning'])(
  'a prize of a page that was left with a spin %s is told by the next visit',
  async (state) => {
    const { backend, mountPage, openPage } = await setUp()
    const page = mountPage()
    // The hold keeps the request pending past the unmount. Without it, the awaited press has won,
    // but the wheel has not stopped.
    if (state === 'under way') backend.addFault({ operation: 'doSpin', hold: true, times: 1 })
    const spun = page.result.onButtonWheelClick()
    if (state === 'turning') await spun
    page.unmount()

    const nextVisit = openPage()
    // Locked on mount in both cases: by isSpinning while the request is held, by isWinUntold once
    // the prize is known.
    expect(nextVisit.isLoading.value).toBe(true)
    await eventually(() => expect(backend.heldCount()).toBe(state === 'turning' ? 0 : 1))
    backend.release()
    await eventually(() => expect(nextVisit.isPrizeModalShown.value).toBe(true))
    await nextVisit.closePrizeModal()
    // The third visit starts unlocked, because telling the prize has lowered isWinUntold.
    expect([nextVisit.isLoading.value, openPage().isLoading.value]).toEqual([false, false])
    expect(backend.inputsOf('doSpin')).toHaveLength(1)
  },
)

// A start time of 1 is long past, yet it still disables the button, so the failed load is told.
// With null the wheel can be spun, and showLoadProblems stays quiet.
test.each([
  { wheel: 'can be spun', nextRoundStartAt: null, notice: undefined },
  { wheel: 'should wake', nextRoundStartAt: 1, notice: 'This could not be loaded' },
])('when a wheel that $wheel cannot be loaded again, its notice is: $notice', async ({ nextRoundStartAt, notice }) => {
  const { backend, store, openPage } = await setUp()
  await feedBootAnswers()
  store.roundState = { available: true, round: { ...store.round!, nextRoundStartAt } }
  const page = openPage()
  backend.addFault({ operation: 'getRound', status: 502 })
  await page.reload()
  page.showLoadProblems()
  expect(useSnackbarsStore().currentSnackbar?.text).toBe(notice)
})

test('the notice of a stuck wheel leaves with its page', async () => {
  const { backend, mountPage } = await setUp()
  const page = mountPage()
  backend.addFault({ operation: 'doSpin', status: 502, times: 1 })
  await page.result.onButtonWheelClick()
  const snackbars = useSnackbarsStore()
  // The reload after the failed spin lowers the error flag but does not hide the notice, so it is
  // still there.
  expect(snackbars.currentSnackbar?.id).toBe('fortune-wheel-problem')
  page.unmount()
  await eventually(() => expect(snackbars.currentSnackbar).toBeUndefined())
})
