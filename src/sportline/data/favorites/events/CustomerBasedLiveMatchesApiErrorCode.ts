import { ApiErrorCode } from '@/api/errors/apiErrorCodes'

export class CustomerBasedLiveMatchesApiErrorCode extends ApiErrorCode {
  /** The customer's list of favourite events is full. */
  static readonly LIMIT_EXCEEDED = new CustomerBasedLiveMatchesApiErrorCode('LIMIT_EXCEEDED')
}
