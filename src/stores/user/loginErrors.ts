import { ApiError } from '@/api/errors/ApiError'
import { isAnswerLost } from '@/api/errors/isAnswerLost'
import { ApiRequestAbortedError } from '@/api/errors/transportErrors'
import { LoginType } from '@/api/enums/auth'
import { G2SVRequiredExceptionCode, PinCodeRequiredExceptionCode } from '@/api/enums/errorCodes'
import { isAbstractError } from '@/kernel/errors/AbstractError'

export enum LoginApiErrorCode {
  LOGIN_BY_EMAIL_FAILED = 'LOGIN_BY_EMAIL_FAILED',
  LOGIN_BY_ACCOUNT_FAILED = 'LOGIN_BY_ACCOUNT_FAILED',
  LOGIN_BY_PHONE_FAILED = 'LOGIN_BY_PHONE_FAILED',
  FAILURE_INVALID_TOKEN = 'FAILURE_INVALID_TOKEN',
  FAILURE_TOKEN_AUTH_DISABLED = 'FAILURE_TOKEN_AUTH_DISABLED',
}

function hasCode(...codes: string[]) {
  return (error: unknown) => isAbstractError(error) && codes.some((code) => error.code.equals(code))
}

const WRONG_LOGIN_CODES: Record<LoginType, LoginApiErrorCode> = {
  [LoginType.EMAIL]: LoginApiErrorCode.LOGIN_BY_EMAIL_FAILED,
  [LoginType.ACCOUNT]: LoginApiErrorCode.LOGIN_BY_ACCOUNT_FAILED,
  [LoginType.PHONE]: LoginApiErrorCode.LOGIN_BY_PHONE_FAILED,
}

export const isWrongLogin = hasCode(...Object.values(WRONG_LOGIN_CODES))
export const isTicketRefused = hasCode(
  LoginApiErrorCode.FAILURE_INVALID_TOKEN,
  LoginApiErrorCode.FAILURE_TOKEN_AUTH_DISABLED,
)
export const isBiometricDataRefused = hasCode('INVALID_LOGIN_DATA')
export const isPinNeeded = hasCode(PinCodeRequiredExceptionCode.PIN_CODE_VERIFICATION_NEEDED)
export const isTwoFactorNeeded = hasCode(G2SVRequiredExceptionCode.G2SV_REQUIRED)

/** Nothing speaks against the password: the answer was lost, or the login passed and only the load after it failed. */
export function isPasswordUnjudged(error: unknown): boolean {
  return isAnswerLost(error) || (error instanceof ApiError && error.isMutation === false)
}

/** Somebody has logged in or out meanwhile. The login has given way, and there is nothing to tell. */
export function isCalledOff(error: unknown): boolean {
  return error instanceof ApiRequestAbortedError && error.silent
}

/** The password was right, and a further code completes the login. */
export function isFurtherCodeNeeded(error: unknown): boolean {
  return isPinNeeded(error) || isTwoFactorNeeded(error)
}
