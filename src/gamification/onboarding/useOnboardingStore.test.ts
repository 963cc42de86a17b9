/*
 * Tests the onboarding store through an app set up afresh in each test: what a later answer may
 * overwrite, when the list is asked for again, what a login resets, and how copies in the history
 * are counted. The backend's recorded inputs show how many requests were really sent.
 */
import { expect, test } from 'vitest'
import { OnboardingIdsEnum } from '@/api/enums/onboarding'
import { useUserStore } from '@/stores/user/useUserStore'
import { logIn } from '@testing/customerApp'
import { setUpApp } from '@testing/setUpApp'
import { openOnboardingOnce } from './openOnboardingOnce'
import { useOnboardingStore } from './useOnboardingStore'

test('a later list without slides keeps the slides that are held', async () => {
  await setUpApp()
  const store = useOnboardingStore()
  await store.getOnboarding({ onboardingId: OnboardingIdsEnum.BONUSES, withSlides: true })
  // This answer brings the same onboarding without slides, and the store must skip it as one whose
  // slides it already holds.
  await store.getOnboarding()

  expect(store.getOnboardingSlides(OnboardingIdsEnum.BONUSES)).toHaveLength(3)
  expect(store.getOnboardingById(OnboardingIdsEnum.ZERADURO)?.slides).toEqual([])
  // An inherited property name must not pass for an onboarding.
  expect(store.getOnboardingById('constructor')).toBeUndefined()
})

test('one onboarding that was opened by itself does not pass for the list, which is asked for once a login', async () => {
  const { backend } = await setUpApp()
  const store = useOnboardingStore()
  await store.getOnboarding({ onboardingId: OnboardingIdsEnum.PATH_TO_VIP, withSlides: true })
  await logIn()
  // Fails one request only. `loadListOnce` still resolves, but forgets the failed load so that the
  // next call asks again.
  backend.addFault({ operation: 'getOnboarding', error: { errorCode: 'BUSY' }, times: 1 })
  await store.loadListOnce()
  expect(store.getOnboardingById(OnboardingIdsEnum.BONUSES)).toBeUndefined()

  await Promise.all([store.loadListOnce(), store.loadListOnce()])
  expect(store.getOnboardingById(OnboardingIdsEnum.BONUSES)).toBeDefined()
  // One request for the single onboarding, one that failed, and one that the two parallel calls
  // shared.
  expect(backend.inputsOf('getOnboarding')).toHaveLength(3)
})

test('a guard opens an onboarding once a login', async () => {
  await setUpApp()
  await logIn()
  expect(openOnboardingOnce(OnboardingIdsEnum.BONUSES)).toMatchObject({ params: { id: 'bonuses' } })
  expect(openOnboardingOnce(OnboardingIdsEnum.BONUSES)).toBeUndefined()

  // Logging out and in clears the opened ids, so the guard redirects once more.
  await useUserStore().logout()
  await logIn()
  expect(openOnboardingOnce(OnboardingIdsEnum.BONUSES)).toBeDefined()
})

test('only copies that an onboarding has left, and that lie below the current entry, are skipped on the way back', async () => {
  await setUpApp()
  const store = useOnboardingStore()
  // The entry behind has the same address as the current one; if they differed, a recount would
  // give 0.
  const standAt = (position: number) =>
    window.history.replaceState({ back: '/bonuses', current: '/bonuses', position }, '')

  // Two equal entries alone are no proof: no onboarding has left a copy yet.
  standAt(7)
  store.recountExtraBackSteps()
  expect(store.extraBackSteps).toBe(0)

  store.addExtraBackStep()
  standAt(8)
  store.addExtraBackStep()
  store.recountExtraBackSteps()
  expect(store.extraBackSteps).toBe(2)

  // The newest copy was made at position 8, so standing at 7 means one was passed: 2 - 1 = 1.
  standAt(7)
  store.recountExtraBackSteps()
  expect(store.extraBackSteps).toBe(1)
})
