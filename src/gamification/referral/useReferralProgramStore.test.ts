/*
 * Runs the referral store against a test backend, from login through joining and choosing rewards
 * to logout. Each test calls setUp for itself, and several then add faults to the backend or count
 * the requests it received. Much of this is about what the store keeps when a request fails, is
 * still running or must not be sent.
 */
import { expect, test } from 'vitest'
import { ProgramRewardType } from '@/api/enums/referral'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { logIn } from '@testing/customerApp'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import ReferralBonusPrefetch from './bonus/ReferralBonusPrefetch'
import { useReferralProgramStore } from './useReferralProgramStore'

async function setUp() {
  const { backend } = await setUpApp()
  // The site settings come before the store is used, because it sends nothing while the programme
  // is switched off.
  await useSiteConfigStore().updateSiteConfigSettings()
  await logIn()
  return { backend, store: useReferralProgramStore() }
}

test('joining reloads the details, and a logout forgets both', async () => {
  const { store } = await setUp()
  expect(await store.confirmation()).toBe(true)
  expect(store).toMatchObject({ isConfirmed: true, isAccessGranted: true, programDetails: { confirmed: true } })

  await useUserStore().logout()
  expect(store).toMatchObject({ isConfirmed: false, isAccessGranted: false, programDetails: null })
})

test('a customer has joined also when the details cannot be loaded at that moment', async () => {
  const { backend, store } = await setUp()
  // Only the reload after joining fails. The server has agreed to the join by then, so the result
  // stays true.
  backend.addFault({ operation: 'getDetails', error: { errorCode: 'TECHNICAL_ERROR' } })
  expect(await store.confirmation()).toBe(true)
  expect(store.isConfirmed).toBe(true)
})

test('a reward shows its answer, newest friend first, keeps the link and reloads the details', async () => {
  const { backend, store } = await setUp()
  // The link must be loaded beforehand: the answer to a reward lacks it, and the store copies it
  // from the details it holds.
  await store.getRefDetails()
  await store.rewarding({ type: ProgramRewardType.FREEBET, referralId: '900001' })

  expect(store.programDetails?.referrals?.map(({ status }) => status)).toEqual([
    'PENDING',
    'COMPLETED',
    'COMPLETED',
    'EXPIRED',
  ])
  expect(store.programDetails?.referralUrl).toContain('/ref/')
  // The reload runs on after rewarding has resolved, so the second request has to be waited for.
  await eventually(() => expect(backend.inputsOf('getDetails')).toHaveLength(2))

  await expect(store.rewarding({ type: ProgramRewardType.FREESPIN, referralId: '900001' })).rejects.toThrow('no reward')
})

test('a friend is rewarded once, and the steps keep their figures until the reload', async () => {
  const { backend, store } = await setUp()
  await store.getRefDetails()
  const [before] = store.programDetails?.referrals?.filter(({ customerId }) => customerId === '900001') ?? []
  // Held open, so that the second choice comes while the first is still on its way.
  backend.addFault({ operation: 'doRewarding', hold: true })
  // With the reload failing, the figures checked below can only come from the details held before.
  // The fault is added after getRefDetails, which needs a real answer.
  backend.addFault({ operation: 'getDetails', error: { errorCode: 'TECHNICAL_ERROR' } })

  const first = store.chooseReward({ type: ProgramRewardType.FREEBET, referralId: '900001' })
  expect(await store.chooseReward({ type: ProgramRewardType.FREESPIN, referralId: '900001' })).toBeUndefined()
  // The request must have reached the backend before there is anything to release.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  backend.release()
  expect(await first).toMatchObject({ status: 'done' })
  expect(backend.inputsOf('doRewarding')).toHaveLength(1)
  expect(store.programDetails?.referrals).toContainEqual(
    expect.objectContaining({ customerId: '900001', status: 'COMPLETED', requirements: before?.requirements }),
  )
})

test('the bonus page is not found for a customer whom nobody invited', async () => {
  const { store } = await setUp()
  expect(await new ReferralBonusPrefetch().prefetch()).toEqual({ name: RouteName.ERROR_NOT_FOUND_404 })
  await store.setProgramReferral()
  // An empty record and not null, which is the value before loading and after a failure.
  expect(store.programReferral).toEqual({})
})

test('with the programme off, nobody joins', async () => {
  const { backend, store } = await setUp()
  backend.patchSiteConfig({ referral: { isProfileReferralProgramEnabled: false } })
  // The store reads the setting from the site config, so the patch counts only once that is loaded
  // again.
  await useSiteConfigStore().updateSiteConfigSettings()

  expect(await store.confirmation()).toBe(false)
  expect(backend.inputsOf('doConfirmations')).toEqual([])
})
