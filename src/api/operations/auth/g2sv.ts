import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type {
  AuthenticatorUriResult,
  DisableTwoFactorResult,
  EnableTwoFactorInput,
  QRCodeInput,
  QRCodeResult,
  ReservedKeysResult,
  TwoFactorCodeInput,
} from '@/api/types/auth/twoFactor'

/** The address and shared key with which an authenticator app is set up. */
export const getAuthenticatorUri = defineQuery<NoInput, AuthenticatorUriResult>({
  name: 'getAuthenticatorUri',
  path: 'g2sv.getAuthenticatorUri',
  select: 'authenticatorUri secret',
})

/** The QR code of an authenticator address. */
export const getAuthenticatorUriQRCode = defineQuery<QRCodeInput, QRCodeResult>({
  name: 'getAuthenticatorUriQRCode',
  path: 'g2sv.getQRCode',
  input: 'QRCodeRequest!',
  select: 'qrCode',
})

// A code may be good only once: a repeated mutation would be refused as a wrong code although the first had worked.

/** Switches two-factor authentication on and answers the backup keys. */
export const enableCustomerMode = defineMutation<EnableTwoFactorInput, ReservedKeysResult>({
  name: 'enableCustomerMode',
  path: 'g2sv.enableCustomerMode',
  input: 'G2SVEnableCustomerModeRequest!',
  select: 'disposableKeys',
  sendOnce: true,
})

/** Switches two-factor authentication off. */
export const disableCustomerMode = defineMutation<TwoFactorCodeInput, DisableTwoFactorResult>({
  name: 'disableCustomerMode',
  path: 'g2sv.disableCustomerMode',
  input: 'G2SVCodeRequest!',
  select: 'result',
  sendOnce: true,
})

/** Replaces the backup keys with a new set. */
export const resetDisposableKeys = defineMutation<TwoFactorCodeInput, ReservedKeysResult>({
  name: 'resetDisposableKeys',
  path: 'g2sv.resetDisposableKeys',
  input: 'G2SVCodeRequest!',
  select: 'disposableKeys',
  sendOnce: true,
})
