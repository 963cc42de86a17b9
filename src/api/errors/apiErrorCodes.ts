/*
 * Defines the error codes that the API errors carry, as objects in three levels: general API
 * codes, codes for a whole batch and codes for one sub-request. Other modules compare them through
 * `equals`, which they call with another code or with a plain string. The enum of engine
 * classifications supplies the strings for the sub-request constants, so it has to stand above the
 * class whose static fields read it while the module loads.
 */
import { AbstractErrorCode } from '@/kernel/errors/AbstractErrorCode'

export class ApiErrorCode extends AbstractErrorCode {
  static readonly API_UNEXPECTED_ERROR = new ApiErrorCode('UNEXPECTED_ERROR')
  static readonly API_TECHNICAL_ERROR = new ApiErrorCode('TECHNICAL_ERROR')
  /**
   * A separate string from TECHNICAL_ERROR; `isAnswerLost` has to list both to treat either as
   * inconclusive.
   */
  static readonly API_TECH = new ApiErrorCode('TECH')
  static readonly API_SERVICE_UNAVAILABLE_ERROR_503 = new ApiErrorCode('SERVICE_UNAVAILABLE_ERROR_503')
  static readonly API_CONNECTION_ERROR = new ApiErrorCode('CONNECTION_ERROR')
  static readonly API_REQUEST_ABORTED_ERROR = new ApiErrorCode('REQUEST_ABORTED')
  static readonly API_IP_BLOCKED_ERROR = new ApiErrorCode('IP_BLOCKED')
  static readonly API_UNKNOWN_HASH = new ApiErrorCode('UNKNOWN_REQUEST_HASH')
  static readonly API_REQUEST_HASHING_IS_DISABLED = new ApiErrorCode('REQUEST_HASHING_IS_DISABLED')
  /**
   * The value differs from the name: an expired session is recognised by 'ACCESS_DENIED'.
   */
  static readonly API_SESSION_EXPIRED = new ApiErrorCode('ACCESS_DENIED')
  static readonly API_PREVIOUS_REQUEST_HAS_NOT_EXPIRED = new ApiErrorCode('PREVIOUS_REQUEST_HAS_NOT_EXPIRED')
  static readonly API_PREVIOUS_PASSWORD_USED = new ApiErrorCode('PREVIOUS_PASSWORD_USED')
  static readonly API_REGISTRATION_DISABLED = new ApiErrorCode('REGISTRATION_DISABLED')
  static readonly API_RESPONSE_SYNTAX_ERROR = new ApiErrorCode('RESPONSE_SYNTAX_ERROR')
}

/** A code that the server gave for a whole batch. */
export class GqlApiErrorCode extends ApiErrorCode {}

/** How the server's GraphQL engine sorts its own failures, in an error's `extensions.classification`. */
export enum GqlErrorClassification {
  INVALID_SYNTAX = 'InvalidSyntax',
  VALIDATION_ERROR = 'ValidationError',
  DATA_FETCHING_EXCEPTION = 'DataFetchingException',
  OPERATION_NOT_SUPPORTED = 'OperationNotSupported',
  EXECUTION_ABORTED = 'ExecutionAborted',
  NULL_VALUE_IN_NON_NULLABLE_FIELD = 'NullValueInNonNullableField',
}

/** A code that the server gave for one sub-request. */
export class GqlApiResponseErrorCode extends GqlApiErrorCode {
  /**
   * In a static initializer `this` is the class itself, so these constants are
   * `GqlApiResponseErrorCode` instances, while the inherited API_ constants stay plain
   * `ApiErrorCode` instances.
   */
  static readonly GQL_API_SERVICE_INVALID_SYNTAX = new this(GqlErrorClassification.INVALID_SYNTAX)
  static readonly GQL_API_SERVICE_VALIDATION_ERROR = new this(GqlErrorClassification.VALIDATION_ERROR)
  static readonly GQL_API_SERVICE_DATA_FETCHING_EXCEPTION = new this(GqlErrorClassification.DATA_FETCHING_EXCEPTION)
  static readonly GQL_API_SERVICE_OPERATION_NOT_SUPPORTED = new this(GqlErrorClassification.OPERATION_NOT_SUPPORTED)
  static readonly GQL_API_SERVICE_EXECUTION_ABORTED = new this(GqlErrorClassification.EXECUTION_ABORTED)
  static readonly GQL_API_SERVICE_NULL_VALUE_IN_NON_NULLABLE_FIELD = new this(
    GqlErrorClassification.NULL_VALUE_IN_NON_NULLABLE_FIELD,
  )
}
