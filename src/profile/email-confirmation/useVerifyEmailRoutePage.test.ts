/*
 * Tests what the verification page says of a mailed link. The helper has the backend send a link,
 * opens the route with its token and mounts the page, which checks the token at once. The tests
 * then follow the stage through a first use, a second use, a confirmed customer and an empty
 * answer.
 */
import { expect, test, vi } from 'vitest'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpProfile } from '@testing/profile/setUpProfile'
import { ConfirmEmailStage } from './ConfirmEmailStage'
import { useVerifyEmailRoutePage } from './useVerifyEmailRoutePage'

/**
 * The callback runs before the mounting because the page asks the server as soon as it is mounted.
 * A mock that was put in place later would miss that first request.
 */
async function followLink({ isEmailConfirmed }: { isEmailConfirmed: boolean }, prepare?: () => void) {
  const { backend, router } = await setUpProfile((backend) => backend.patchCustomerData({ isEmailConfirmed }))
  await useUserStore().resendVerificationEmail()
  await router.push({ name: RouteName.VERIFY_EMAIL, params: { token: backend.lastSent()?.secret ?? '' } })
  prepare?.()
  return { backend, page: mountKeptAlive(useVerifyEmailRoutePage).result }
}

test('a used link of a confirmed address says so', async () => {
  const { page } = await followLink({ isEmailConfirmed: false })
  await eventually(() => expect(page.confirmEmailStage.value).toBe(ConfirmEmailStage.CONFIRM_SUCCESS))
  // A second mount starts with no verdict, hence PENDING_CHECK first. The server then refuses the
  // used token, but as the customer's data now say confirmed, the stage reads ALREADY_CONFIRMED
  // and not WRONG_TOKEN.
  const again = mountKeptAlive(useVerifyEmailRoutePage).result
  expect(again.confirmEmailStage.value).toBe(ConfirmEmailStage.PENDING_CHECK)
  await eventually(() => expect(again.confirmEmailStage.value).toBe(ConfirmEmailStage.ALREADY_CONFIRMED))
})

test("another customer's link confirms their address, also when this customer's is confirmed", async () => {
  const { page } = await followLink({ isEmailConfirmed: true })
  await eventually(() => expect(page.confirmEmailStage.value).toBe(ConfirmEmailStage.CONFIRM_SUCCESS))
})

test('an empty answer is a technical failure, and trying again checks the same link', async () => {
  const { page } = await followLink({ isEmailConfirmed: false }, () => {
    // The operation's type does not allow for the empty answer that a server may give all the same.
    vi.spyOn(useUserStore(), 'confirmEmailByToken').mockResolvedValueOnce(JSON.parse('null'))
  })
  await eventually(() => expect(page.confirmEmailStage.value).toBe(ConfirmEmailStage.TECH_ERROR))
  // The mock answers a single call, so this second check reaches the backend. The click awaits the
  // whole check, which is why the stage can be read directly afterwards.
  await page.onConfirmClick()
  expect(page.confirmEmailStage.value).toBe(ConfirmEmailStage.CONFIRM_SUCCESS)
})
