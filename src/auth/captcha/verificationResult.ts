import { isString } from '@/kernel/guards/guards'

export enum VerificationResultStatus {
  SUCCESS = 'success',
  ERROR = 'error',
  CANCELED = 'canceled',
}

/** How a captcha ended. The token is the answer for the server; the error's message is fit to show. */
export type VerificationResult =
  | { status: VerificationResultStatus.SUCCESS; token: string; error?: undefined }
  | { status: VerificationResultStatus.ERROR; error: Error; token?: undefined }
  | { status: VerificationResultStatus.CANCELED; token?: undefined; error?: undefined }

export function isVerificationStatusPositive(
  status: VerificationResultStatus,
): status is VerificationResultStatus.SUCCESS {
  return status === VerificationResultStatus.SUCCESS
}

export function isCaptchaToken(value: unknown): value is string {
  return isString(value) && value.length > 0
}

/** For the log, which gets only the length of a token. */
export function describeVerificationResult({ status, token, error }: VerificationResult): string {
  const details = isVerificationStatusPositive(status)
    ? `token length=${token?.length ?? 0}`
    : `error=${error?.message || 'none'}`
  return `finished, status=${status}, ${details}`
}
