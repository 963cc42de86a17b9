export enum AccessDeniedRemoteApiExceptionCode {
  ACCESS_DENIED = 'ACCESS_DENIED',
}

export enum InvalidCodeExceptionCode {
  INVALID_CODE = 'INVALID_CODE',
}

export enum PreviousRequestHasNotExpiredExceptionCode {
  PREVIOUS_REQUEST_HAS_NOT_EXPIRED = 'PREVIOUS_REQUEST_HAS_NOT_EXPIRED',
}

export enum RateLimiterExceptionCode {
  RATE_LIMITER = 'RATE_LIMITER',
}

export enum RequestHashingExceptionCode {
  REQUEST_HASHING_IS_DISABLED = 'REQUEST_HASHING_IS_DISABLED',
}

export enum SchemaValidationExceptionCode {
  SCHEMA_VALIDATION_ERROR = 'SCHEMA_VALIDATION_ERROR',
}

export enum SessionExceptionCode {
  SESSION = 'SESSION',
}

export enum UnknownRequestHashExceptionCode {
  UNKNOWN_REQUEST_HASH = 'UNKNOWN_REQUEST_HASH',
}

/** The customer's accounts: betting, casino, main. The server may know more values. */
export enum AccountType {
  BETTING = 'BETTING',
  CASINO = 'CASINO',
  MAIN = 'MAIN',
}

/** Method of the domain-telemetry report. The server may know more values. */
export enum HttpMethod {
  POST = 'POST',
}

/** Type of a field of the customer's profile forms. */
export enum FormType {
  BOOLEAN = 'BOOLEAN',
  OBJECT = 'OBJECT',
  STRING = 'STRING',
}
