import { defineMutation } from '@/api/documents/defineOperation'
import { defineMiddlewareHook } from '@/api/documents/useOperationMiddleware'
import type {
  LoginFingerprintInput,
  LoginG2svInput,
  LoginInput,
  LoginPinCodeInput,
  LoginPinCodeResult,
  LoginResult,
  LoginSsoInput,
} from '@/api/types/auth/login'

/** Logs in with a user name and a password. */
export const doLogin = defineMutation<LoginInput, LoginResult>({
  name: 'doLogin',
  path: 'auth.login',
  input: 'LoginInput!',
  argument: 'loginInput',
  isForSession: true,
  select: 'phoneIdentificationRequired showFortuneWheelWindow',
  sendOnce: false,
})

/** Logs in through single sign-on. */
export const doLoginCas = defineMutation<LoginSsoInput, LoginResult>({
  name: 'doLoginCas',
  path: 'auth.loginSso',
  input: 'LoginSsoInput!',
  argument: 'loginInput',
  isForSession: true,
  select: 'phoneIdentificationRequired showFortuneWheelWindow',
  sendOnce: false,
})

/** Logs in after a biometric check. */
export const doLoginFingerprint = defineMutation<LoginFingerprintInput, LoginResult>({
  name: 'doLoginFingerprint',
  path: 'auth.loginFingerprint',
  input: 'LoginFingerprintInput!',
  argument: 'loginInput',
  isForSession: true,
  select: 'phoneIdentificationRequired showFortuneWheelWindow',
  sendOnce: false,
})

/** Logs in with a second-factor code. */
export const doLoginG2sv = defineMutation<LoginG2svInput, LoginResult>({
  name: 'doLoginG2sv',
  path: 'auth.loginG2sv',
  input: 'LoginG2SVInput!',
  argument: 'loginInput',
  sendOnce: true,
  isForSession: true,
  select: 'phoneIdentificationRequired showFortuneWheelWindow',
})

/** Logs in with the PIN code. */
export const doLoginPinCode = defineMutation<LoginPinCodeInput, LoginPinCodeResult>({
  name: 'doLoginPinCode',
  path: 'auth.loginPinCode',
  input: 'LoginPinCodeInput!',
  argument: 'loginInput',
  sendOnce: true,
  isForSession: true,
  select: 'customerData { customerLogin }',
})

/** Lets a feature rewrite the input of `doLogin` just before it is queued. */
export const useDoLogin = defineMiddlewareHook(doLogin)

/** Lets a feature rewrite the input of `doLoginCas` just before it is queued. */
export const useDoLoginCas = defineMiddlewareHook(doLoginCas)

/** Lets a feature rewrite the input of `doLoginFingerprint` just before it is queued. */
export const useDoLoginFingerprint = defineMiddlewareHook(doLoginFingerprint)

/** Lets a feature rewrite the input of `doLoginG2sv` just before it is queued. */
export const useDoLoginG2sv = defineMiddlewareHook(doLoginG2sv)

/** Lets a feature rewrite the input of `doLoginPinCode` just before it is queued. */
export const useDoLoginPinCode = defineMiddlewareHook(doLoginPinCode)
