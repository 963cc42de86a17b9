/** What a verification e-mail carries. The server may know more values. */
export enum VerificationObjectType {
  CODE = 'CODE',
}

/** The profile change that is being verified. The server may know more values. */
export enum ProfileVerificationPlace {
  PROFILE_EMAIL_CHANGE = 'PROFILE_EMAIL_CHANGE',
  PROFILE_PHONE_CHANGE = 'PROFILE_PHONE_CHANGE',
}

/** How the profile is verified. The server may know more values. */
export enum ProfileVerificationStrategy {
  MANUAL = 'MANUAL',
  SUMSUB = 'SUMSUB',
}

/** State of a change of e-mail or phone. The server may know more values. */
export enum ContactChangeStatus {
  NEEDS_VERIFICATION = 'NEEDS_VERIFICATION',
}

/** State of the customer's identity verification. */
export enum CustomerVerificationStatus {
  FAILED = 'FAILED',
  IN_PROCESS = 'IN_PROCESS',
  NONE = 'NONE',
  RETRY = 'RETRY',
  STARTED = 'STARTED',
  SUCCESS = 'SUCCESS',
}

/** Who verifies the customer: an outside verification service, the operator, a video call. */
export enum CustomerVerificationType {
  CUSTOMER_VERIFICATION_SERVICE = 'CUSTOMER_VERIFICATION_SERVICE',
  INTERNAL = 'INTERNAL',
  VIDEO_VERIFICATION_SERVICE = 'VIDEO_VERIFICATION_SERVICE',
}

/** State of a video-call verification. */
export enum VideoVerificationStatus {
  ACCEPT_IGNORE = 'ACCEPT_IGNORE',
  ACCEPT_REFUSAL = 'ACCEPT_REFUSAL',
  IGNORED = 'IGNORED',
  INVITED = 'INVITED',
  MISSED = 'MISSED',
  NONE = 'NONE',
  NOT_PASSED = 'NOT_PASSED',
  NO_ANSWER = 'NO_ANSWER',
  ON_REVIEW = 'ON_REVIEW',
  PASSED = 'PASSED',
  PENDING = 'PENDING',
  REFUSED = 'REFUSED',
  SCHEDULED = 'SCHEDULED',
  UNKNOWN = 'UNKNOWN',
}
