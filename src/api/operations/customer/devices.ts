import { defineMutation } from '@/api/documents/defineOperation'
import type { AddLoginDeviceInput, EnableFingerprintLoginInput } from '@/api/types/customer/devices'

/** Registers the device from which the customer has logged in. */
export const doAddLoginDevice = defineMutation<AddLoginDeviceInput, { result: string }>({
  name: 'doAddLoginDevice',
  path: 'customer.addLoginDevice',
  input: 'AddLoginDeviceRequest!',
  isDetached: true,
  select: 'result',
  sendOnce: false,
})

/** Switches biometric login on. */
export const enableFingerprintLogin = defineMutation<EnableFingerprintLoginInput, { result: string }>({
  name: 'enableFingerprintLogin',
  path: 'customer.enableFingerprintLogin',
  input: 'EnableFingerprintLoginRequest!',
  select: 'result',
  sendOnce: false,
})
