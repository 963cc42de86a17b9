/*
 * Names the ways in which a registration form can fail its callers. The two error classes share
 * the general unexpected-error code and differ in the message prefix, while the predicate picks
 * out one server code.
 */
import { RegistrationStateExceptionCode } from '@/api/enums/errorCodes'
import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
import { isAbstractError } from '@/kernel/errors/AbstractError'
import { AppError } from '@/kernel/errors/app/AppError'

export class EmptyRegistrationTypeError extends AppError {
  constructor(message = 'currentRegistrationType is null') {
    super({ message: `Unexpected Registration Type: ${message}`, code: ApiErrorCode.API_UNEXPECTED_ERROR })
  }
}

export class RegistrationFormCorruptedError extends AppError {
  constructor(message = 'Form config is empty') {
    super({ message: `Registration form corrupted: ${message}`, code: ApiErrorCode.API_UNEXPECTED_ERROR })
  }
}

/** The server no longer knows the registration that was under way. */
export function isRegistrationStateError(error: unknown): boolean {
  // The guard runs first, because an arbitrary thrown value need not have a code to compare.
  return isAbstractError(error) && error.code.equals(RegistrationStateExceptionCode.REGISTRATION_STATE_ERROR)
}
