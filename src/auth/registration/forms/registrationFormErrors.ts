import { ApiErrorCode } from '@/api/errors/apiErrorCodes'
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
