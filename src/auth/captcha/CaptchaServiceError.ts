/*
 * Gives captcha failures one error type, and supplies the translated message that a caller passes
 * in itself, since the constructor sets none.
 */
import type { AbstractErrorOptions } from '@/kernel/errors/AbstractError'
import { AppError } from '@/kernel/errors/app/AppError'
import { AppErrorCode } from '@/kernel/errors/app/AppErrorCode'
import { useI18n } from '@/stores/i18n/useI18n'

export class CaptchaServiceError extends AppError {
  constructor(options: Omit<AbstractErrorOptions, 'code' | 'silent'> = {}) {
    // The spread comes first, so the fixed `code` and `silent` win over any that a wider object
    // brings along.
    super({ ...options, code: AppErrorCode.APP_UNEXPECTED_ERROR, silent: false })
  }
}

/** What the customer reads in place of a provider's own words. */
export function getCaptchaErrorMessage(): string {
  return useI18n().$t('TOVU_CAPTCHA_SERVICE_ERROR')
}
