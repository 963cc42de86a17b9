/*
 * Covers the fast track from its pure step rules up to the store and the screen that keeps it
 * fresh. The table checks getNextStep and getAwaitedStep side by side. The socket test plays one
 * customer's path, with a review, the VIP status, a logout and a second login, and then unmounts
 * the screen. The last test makes the load fail, to see which state the store holds afterwards.
 */
import { expect, test, vi } from 'vitest'
import { DepositStatus, VerificationStatus, VipFastTrackStatus } from '@/api/enums/loyalty'
import { useUserStore } from '@/stores/user/useUserStore'
import { logIn, startSubscriptions } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import { setUpApp } from '@testing/setUpApp'
import { getAwaitedStep, getNextStep } from './fastTrackProgress'
import { useLandingVipTopScreen } from './useLandingVipTopScreen'
import { useVipFastTrackStore } from './useVipFastTrackStore'

const { NEEDS_VERIF, VERIF_STARTED, VERIF_PENDING, VERIFIED } = VerificationStatus
const { UNAVAILABLE, NEEDS_DEPOSIT, DEPOSIT_PENDING, DEPOSIT_SUCCESS } = DepositStatus

// A row without next or awaited expects undefined for it. At VERIFIED and UNAVAILABLE both are
// left out: there is nothing to do and nothing to wait for.
test.each([
  { verificationStatus: NEEDS_VERIF, depositStatus: NEEDS_DEPOSIT, next: 'verification' },
  { verificationStatus: VERIF_STARTED, depositStatus: DEPOSIT_SUCCESS, next: 'verification' },
  { verificationStatus: VERIF_PENDING, depositStatus: UNAVAILABLE, awaited: 'verification' },
  { verificationStatus: VERIF_PENDING, depositStatus: NEEDS_DEPOSIT, awaited: 'verification' },
  { verificationStatus: VERIF_PENDING, depositStatus: DEPOSIT_SUCCESS, awaited: 'status' },
  { verificationStatus: VERIFIED, depositStatus: UNAVAILABLE },
  { verificationStatus: VERIFIED, depositStatus: NEEDS_DEPOSIT, next: 'deposit' },
  { verificationStatus: VERIFIED, depositStatus: DEPOSIT_PENDING, awaited: 'status' },
])(
  'at $verificationStatus and $depositStatus the customer can do: $next, and waits for: $awaited',
  ({ next, awaited, ...progress }) => {
    // Each row runs at AVAILABLE, since both functions name no verification, deposit or status
    // step for another status.
    const state = { status: VipFastTrackStatus.AVAILABLE, ...progress }
    expect([getNextStep(state), getAwaitedStep(state)]).toEqual([next, awaited])
  },
)

test('the state follows the socket, ends with the logout, and is no longer followed once the screen has gone', async () => {
  vi.stubGlobal('dataLayer', [])
  const { backend } = await setUpApp()
  await startSubscriptions()
  await logIn()
  const store = useVipFastTrackStore()
  const onVip = vi.fn()
  const screen = mountKeptAlive(() => useLandingVipTopScreen(onVip))
  const framesOf = (type: string) => backend.receivedFrames().filter((frame) => frame.type === type)
  await eventually(() =>
    expect(store.userData).toMatchObject({ status: 'AVAILABLE', verificationStatus: 'NEEDS_VERIF' }),
  )
  // The subscription has to be started before the backend publishes, or the events below would
  // have no listener.
  await eventually(() => expect(JSON.stringify(framesOf('start'))).toContain('onVipFastTrackStateChangeEvent'))

  // Set by hand here, as the footer's verification button would do, so that the check below can
  // see the event clear it.
  store.setIsVipVerificationStarted(true)
  backend.finishReview()
  await eventually(() => expect(store.userData).toMatchObject({ verificationStatus: 'VERIFIED' }))
  expect(store.isVipVerificationStarted).toBe(false)
  expect(dataLayerEntries('vipVerificationUpdate')).toMatchObject([{ status: 'success' }])
  // Being verified is not yet being VIP: the callback depends on the status field alone.
  expect(onVip).not.toHaveBeenCalled()

  // An event with a null state is skipped by the screen. The next one carries the VIP status and
  // must call back exactly once.
  backend.publish('onVipFastTrackStateChangeEvent', { state: null })
  backend.publish('onVipFastTrackStateChangeEvent', { state: { status: 'VIP' } })
  await eventually(() => expect(onVip).toHaveBeenCalledTimes(1))

  const logout = useUserStore().logout()
  await eventually(() => expect(store.userData?.status).not.toBe('VIP'))
  await logout
  await eventually(() => expect(store.userData).toMatchObject({ status: 'NOT_LOGGED_IN' }))
  await logIn()
  await eventually(() => expect(store.userData).toMatchObject({ status: 'AVAILABLE' }))
  // Counted just before the unmount, so that stop frames sent earlier do not pass for the one the
  // unmount has to cause.
  const stopsBefore = framesOf('stop').length
  screen.unmount()
  await eventually(() => expect(framesOf('stop')).toHaveLength(stopsBefore + 1))
})

test('a guest’s state does not pass for the progress of a customer whose own cannot be loaded', async () => {
  const { backend } = await setUpApp()
  const store = useVipFastTrackStore()
  await store.fetchUserData()
  expect(store.userData).toMatchObject({ status: 'NOT_LOGGED_IN' })
  await logIn()
  // The guest's state was loaded before the login. With the customer's own load failing, userData
  // must be undefined and not that older answer.
  backend.addFault({ operation: 'getState', error: { errorCode: 'BUSY' } })
  await expect(store.fetchUserData()).rejects.toThrow()
  expect(store).toMatchObject({ status: 'failed', userData: undefined })

  backend.clearFaults()
  // The silent argument takes the repeatLoad path. The status read right after the call is still
  // 'failed', and turns to 'ready' only when the answer is in.
  const poll = store.fetchUserData(true)
  expect(store.status).toBe('failed')
  await poll
  expect(store).toMatchObject({ status: 'ready', userData: { status: 'AVAILABLE' } })
})
