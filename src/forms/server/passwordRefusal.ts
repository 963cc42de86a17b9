import { ApiError } from '@/api/errors/ApiError'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'

const PASSWORD_RULE_CODES = [
  RegistrationApiErrorCode.COMMON_PASSWORD,
  RegistrationApiErrorCode.PASSWORD_VALIDATION_FAILED,
  RegistrationApiErrorCode.PASSWORD_TOO_LONG,
  RegistrationApiErrorCode.PREVIOUS_PASSWORD_USED,
]

/** The server has refused a new password for breaking one of its rules. */
export function isPasswordRuleBroken(error: unknown): error is ApiError {
  return error instanceof ApiError && PASSWORD_RULE_CODES.some((code) => error.code.equals(code))
}
