/*
 * Checks that a missing PIN status is asked for again and not taken for "no PIN".
 */
import { expect, test } from 'vitest'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { PIN_CUSTOMER } from '@backend/auth/seededAccounts'
import { setUpIdentityCheck } from '@testing/auth/setUpIdentityCheck'
import { useProfilePinCheck } from './useProfilePinCheck'

test('a PIN whose status could not be read at the start still guards the profile', async () => {
  await setUpIdentityCheck(PIN_CUSTOMER.email)
  const pin = usePinCodeStore()
  await pin.processInit()
  // Cleared after processInit, which could fill it again. Without a refresh in isPinProtected,
  // null would give false.
  pin.status = null
  expect(await useProfilePinCheck().isPinProtected()).toBe(true)
})
