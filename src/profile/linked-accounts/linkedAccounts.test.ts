/*
 * Tests the unlinking of a login provider, from the choice of required actions to the removal
 * itself. Most tests run against a simulated backend with one linked Google account. They put the
 * flow's store, or the browser's storage, into the state that a return from another page leaves
 * behind, then mount the page's composable and watch the store, the dialogs and the requests that
 * were sent.
 */
import { expect, test, vi } from 'vitest'
import { OAuthProvider } from '@/api/enums/auth'
import { doRemoveOauthProviderLink } from '@/api/operations/customer/profile'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { StorageKeyTokenUnlinkOauth, StorageKeyUnlinkOauthLinkId } from '@/stores/storage/customerKeys'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpProfile } from '@testing/profile/setUpProfile'
import { getRequiredActions } from './unlinkActions'
import { useLinkedAccounts } from './useLinkedAccounts'
import { useUnlinkFlowStore } from './useUnlinkFlowStore'

// With the spy option the real functions keep running, yet a test can replace the answer of a
// single call.
vi.mock(import('@/api/operations/customer/profile'), { spy: true })

const NOTHING = { hasPassword: false, isEmailVerified: false, isPhoneVerified: false }
const storedKeys = () =>
  [StorageKeyTokenUnlinkOauth, StorageKeyUnlinkOauthLinkId].map((key) => localStorage.getItem(key))

const setUp = () => setUpProfile((backend) => backend.linkProvider(OAuthProvider.GOOGLE, 'ada@example.org'))

/**
 * Puts the store into the state of a customer who comes back from changing the password: a chosen
 * link, a pending resume and the password just typed.
 */
function backFromPasswordPage() {
  const store = useUnlinkFlowStore()
  store.setSelection(1, 'token')
  store.pendingPasswordResume = 'change'
  store.setCapturedPassword(DEMO_CUSTOMER.password)
  return store
}

// The last two rows show the order of preference. Two unverified contacts give the email, even for
// TELEGRAM, whose fallback is the phone. A verified phone beats an email that is merely present.
test.each([
  { provider: 'TELEGRAM', facts: {}, kind: 'ADD_AND_VERIFY_CONTACT', contactType: 'phone' },
  { provider: 'GOOGLE', facts: {}, kind: 'ADD_AND_VERIFY_CONTACT', contactType: 'email' },
  { provider: 'TELEGRAM', facts: { hasEmail: true, hasPhone: true }, kind: 'VERIFY_CONTACT', contactType: 'email' },
  { provider: 'APPLE', facts: { hasEmail: true, isPhoneVerified: true }, kind: 'VERIFY_CONTACT', contactType: 'phone' },
])('$provider with $facts asks to $kind', ({ provider, facts, ...action }) => {
  expect(getRequiredActions({ provider, ...NOTHING, ...facts })).toEqual([action, { kind: 'CREATE_PASSWORD' }])
})

test('a logout forgets the captured password and the keys of a PIN check', async () => {
  await setUp()
  const store = backFromPasswordPage()
  // This writes the two storage keys, so the logout has something to clear there besides the
  // store's own state.
  store.storePinDetour(1, 'token')
  await useUserStore().logout()
  expect([store.consumeCapturedPassword(), store.selectedLinkId, ...storedKeys()]).toEqual([null, null, null, null])
})

test('a stored link id that is no number opens nothing, and both keys go', async () => {
  const { backend } = await setUp()
  localStorage.setItem(StorageKeyTokenUnlinkOauth, 'token')
  localStorage.setItem(StorageKeyUnlinkOauthLinkId, 'abc')
  mountKeptAlive(useLinkedAccounts)
  await eventually(() => expect(storedKeys()).toEqual([null, null]))
  // Both keys are gone by now, so the resume has run, and an empty list means that it stopped
  // before asking the server anything.
  expect(backend.inputsOf('getAssertProfile')).toEqual([])
})

test('a removal is sent once, and its late failure leaves a newer selection alone', async () => {
  const { backend } = await setUp()
  const store = backFromPasswordPage()
  const dialogs = useDialogsStore()
  mountKeptAlive(useLinkedAccounts)
  // The password counts as confirmed only once there is a challenge id, so the removal must not be
  // pressed earlier.
  await eventually(() => expect(store.passwordChallengeId).not.toBeNull())

  backend.addFault({ operation: 'doRemoveOauthProviderLink', hold: true, error: { errorCode: 'CLOSED' } })
  // The action is called twice in a row, as by a double click. Just one request may be held
  // afterwards.
  dialogs.callAction(store.dialogId ?? '', DialogAction.CONFIRM)
  dialogs.callAction(store.dialogId ?? '', DialogAction.CONFIRM)
  await eventually(() => expect(backend.heldCount()).toBe(1))
  // While the first removal hangs, the customer closes its dialog and picks link 2. The failure
  // released next belongs to link 1.
  store.hideDialog()
  store.setSelection(2, 'other')
  backend.release()

  await eventually(() => expect(store.isSubmitting).toBe(false))
  expect(backend.inputsOf('doRemoveOauthProviderLink')).toHaveLength(1)
  // The selection is still 2 and the queue is empty, so the late failure neither reset the newer
  // choice nor opened a dialog over it.
  expect([store.selectedLinkId, dialogs.queue]).toEqual([2, []])
})

test('a removal that the server answers with anything but "OK" fails with the site’s own text', async () => {
  await setUp()
  const store = backFromPasswordPage()
  const dialogs = useDialogsStore()
  mountKeptAlive(useLinkedAccounts)
  await eventually(() => expect(store.passwordChallengeId).not.toBeNull())

  // The call itself succeeds here, and only the result in its answer is not "OK". The flow has to
  // treat that as a failure by itself.
  vi.mocked(doRemoveOauthProviderLink).mockResolvedValueOnce({ result: 'ERROR' })
  dialogs.callAction(store.dialogId ?? '', DialogAction.CONFIRM)
  const confirmMessage = useI18n().$t('TOVU_TECHNICAL_ERROR')
  await eventually(() => expect(dialogs.currentDialog?.dialog).toMatchObject({ confirmMessage }))
})
