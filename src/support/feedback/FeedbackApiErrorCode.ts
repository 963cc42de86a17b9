/**
 * The error code that marks a feedback email address as already taken.
 */
export enum FeedbackApiErrorCode {
  EMAIL_ALREADY_EXISTS = 'EMAIL_ALREADY_EXISTS',
}
