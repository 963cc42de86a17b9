/*
 * Maps a failed identification step to the event that reports it.
 */
import { identificationErrorMetricEvent } from '@/vocabulary/analytics/dataLayerEvents'

const ESIA_LOGIN_ERROR = 'ESIA_LOGIN_ERROR'

/**
 * From step name to the `error_code` that is sent. A step missing here is not reported as a
 * failure, unless its preset marks it as one.
 */
const ERROR_CODES = new Map([
  ['locked-by-tsupis-step', 'LOCKED_BY_TSUPIS'],
  ['removed-from-tsupis-step', 'REMOVED_FROM_TSUPIS'],
  ['wrong-number-step', 'WRONG_NUMBER'],
  ['bind-user-phone-step-error', 'BIND_USER_PHONE_ERROR'],
  ['status-rejected-by-tsupis-step', 'STATUS_REJECTED_BY_TSUPIS'],
  ['status-rejected-by-support-step', 'STATUS_REJECTED_BY_SUPPORT'],
  ['manual-with-verification-failure-step', 'MANUAL_WITH_VERIFICATION_FAILURE'],
  ['tinkoff-access-denied-step', 'TINKOFF_ACCESS_DENIED'],
  ['tinkoff-unknown-phone-number-error-step', 'TINKOFF_UNKNOWN_PHONE_NUMBER'],
  ['sber-id-unknown-phone-number-error-step', 'SBER_ID_UNKNOWN_PHONE_NUMBER'],
  ['sber-id-not-bank-client-error-step', 'SBER_ID_NOT_BANK_CLIENT'],
])

export interface IdentificationStep {
  stepName?: string
  errorPreset?: string
}

/** The data-layer event of an identification step that is a failure; null for any other. */
export function getGTMAnalyticsErrorEventForStep(step?: IdentificationStep | null) {
  // The preset is looked at first and wins over the step name. A missing step or name is looked up
  // as an empty string, which has no entry, so the result is null.
  const code = step?.errorPreset === ESIA_LOGIN_ERROR ? ESIA_LOGIN_ERROR : ERROR_CODES.get(step?.stepName ?? '')
  if (!code) return null
  return {
    event: identificationErrorMetricEvent,
    event_action: 'Identification completion',
    status: 'Error',
    error_code: code,
  }
}
