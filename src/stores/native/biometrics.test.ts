/*
 * Runs biometric login against a fake prompt and a test backend, from the counting of offers to
 * enrolment, switching off and changes of customer. Most cases come down to whether `auth` still
 * answers after something went wrong or somebody else logged in. It reads the phone again at each
 * call, so its null says more than the `isEnabled` flag alone.
 */
import { expect, test, vi } from 'vitest'
import { doLogin } from '@/api/operations/auth/login'
import { Deferred } from '@/kernel/async/Deferred'
import { getPlugin } from '@/platform/shellPlugins'
import { createGraphqlClient } from '@/stores/boot/createApiClients'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useRootStore } from '@/stores/root/useRootStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { DEMO_CUSTOMER, SECOND_CUSTOMER } from '@backend/accounts/demoCustomers'
import { collectUnhandledFailures } from '@testing/collectUnhandledFailures'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { feedBootAnswers } from '@testing/feedBootAnswers'
import { createFakeBiometrics } from '@testing/native/fakePlugins'
import { setUpApp } from '@testing/setUpApp'
import { countBiometricLogin } from './countBiometricLogin'
import { useNativeBiometricAuthStore } from './useNativeBiometricAuthStore'

async function setUp() {
  // A login or a logout aborts the reloads that the one before it has started.
  collectUnhandledFailures()
  // The fake has to be handed to `setUpApp`, and the login has to follow the boot answers, before
  // a test can enrol.
  const biometrics = createFakeBiometrics()
  const { backend } = await setUpApp({ plugins: { biometrics } })
  await feedBootAnswers()
  await logIn()
  return { backend, biometrics, store: useNativeBiometricAuthStore() }
}

// Each character of `offers` stands for one login, "x" where the offer is made. In the second row
// the first login is skipped, the second brings the first offer, and then every second login does
// until three are made, which silences the seventh.
test.each([
  { hides: false, every: 1, most: 2, offers: 'xx-----' },
  { hides: true, every: 2, most: 3, offers: '-x-x-x-' },
  { hides: false, every: 3, most: 9, offers: 'x--x--x' },
  { hides: false, every: 1, most: 0, offers: '-------' },
])('hidden at first: $hides, every $every logins, at most $most times: $offers', async ({ offers, ...given }) => {
  await setUpApp()
  const policy = {
    faceTouchIDHideOnFirstLogin: given.hides,
    faceTouchIDReminderFrequency: given.every,
    faceTouchIDReminderCount: given.most,
  }
  // `replace` serves as the loop: it calls the counter once per character, and the counts carry
  // over in local storage.
  expect(offers.replace(/./g, () => (countBiometricLogin(policy) ? 'x' : '-'))).toBe(offers)
})

test.each(['the prompt', 'the server'])('no token is stored when %s refuses', async (refuser) => {
  const { backend, biometrics, store } = await setUp()
  // Refused once only, so the null from `auth` below comes from the missing token and not from a
  // second refusal.
  if (refuser === 'the prompt') biometrics.prompt.mockRejectedValueOnce(new Error('cancelled'))
  else backend.addFault({ operation: 'enableFingerprintLogin', error: { errorCode: 'BROKEN' } })

  await store.enable()
  expect(useDialogsStore().currentDialog?.dialog.title).toBe('Biometric login is still off')
  expect([store.isEnabled, await store.auth()]).toEqual([false, null])
})

test('biometric login does not read as off while the phone keeps the token', async () => {
  const { store } = await setUp()
  await store.enable()
  // The removal fails before `isEnabled` is cleared, so the flag goes on matching what the phone
  // holds. The second `disable` meets no fault and succeeds.
  vi.spyOn(getPlugin('keyStore'), 'remove').mockRejectedValueOnce(new Error('locked'))
  await expect(store.disable()).rejects.toThrow('locked')
  expect(store.isEnabled).toBe(true)
  await store.disable()
  expect(store.isEnabled).toBe(false)
})

test("the token outlives its owner's next login, whatever the name, and not another customer's", async () => {
  const { store } = await setUp()
  await store.enable()
  // One customer under three names: the token must survive each of them, and `auth` must answer
  // with the name used last.
  for (const login of [DEMO_CUSTOMER.email, DEMO_CUSTOMER.phone, DEMO_CUSTOMER.login]) {
    await useUserStore().logout()
    await logIn({ login, password: DEMO_CUSTOMER.password })
    await store.showOffer()
    expect(store.isBiometricRequestVisible).toBe(false)
    expect(await store.auth()).toMatchObject({ login })
  }

  await useUserStore().logout()
  await logIn(SECOND_CUSTOMER)
  expect(await store.auth()).toBeNull()
  await store.showOffer()
  expect(store.isBiometricRequestVisible).toBe(true)
})

test('it is off for a customer who comes from outside, and stays off after their logout', async () => {
  const { store } = await setUp()
  await store.enable()
  const { login: username, password } = SECOND_CUSTOMER
  // The login operation is called directly instead of through `logIn`, so the stores learn of the
  // second customer from the loads that follow.
  await doLogin(createGraphqlClient(), { options: { username, password } })
  await useUserStore().loadUserData(true)
  await useRootStore().fetchData()
  await useUserStore().loadUserData(true)
  await store.refreshState()
  expect([useCustomerDataStore().login, store.isEnabled]).toEqual([SECOND_CUSTOMER.login, false])

  await useUserStore().logout()
  expect(await store.auth()).toBeNull()
})

test('a prompt that is answered after the next login enrols nobody', async () => {
  const { backend, biometrics, store } = await setUp()
  // Holds the prompt open until the second customer is in.
  const finger = new Deferred()
  biometrics.prompt.mockReturnValueOnce(finger.promise)
  const enrolment = store.enable()
  // Logging out before the prompt is open would test a different order of events.
  await eventually(() => expect(biometrics.prompt).toHaveBeenCalled())
  await useUserStore().logout()
  await logIn(SECOND_CUSTOMER)
  finger.resolve()

  await enrolment
  // No request reached the server, so the enrolment stopped right after the prompt, before a
  // secret was sent or stored.
  expect([backend.inputsOf('enableFingerprintLogin'), await store.auth()]).toEqual([[], null])
  expect(useDialogsStore().currentDialog).toBeUndefined()
})
