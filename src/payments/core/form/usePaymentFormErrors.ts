/*
 * Brings together the two kinds of errors that a payment form shows. One is the texts for rules
 * that the validator finds broken, looked up by pattern or by widget. The other is errors that
 * come ready for a field, from a refused payment or from the check of the card's expiration date.
 */
import { computed, type Ref } from 'vue'
import { FormControlType } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormCustomErrors } from '@/forms/schema/formErrors'
import type { FormErrorPatterns } from '@/forms/schema/FormUiSchema'
import { useFormPhoneErrorPatterns } from '@/forms/validation/errorPatterns'
import { useCardExpirationError } from '@/payments/core/cards/cardChecks'
import { PaymentsCardField } from '@/payments/core/paymentsEnums'
import { usePaymentError } from '@/payments/core/submit/usePaymentError'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { BANK_ACCOUNT_PATTERN, NAME_PATTERN } from './paymentSchemas'

/** The patterns of the server's forms that have a text of their own. */
const PATTERN_TEXTS = [
  [NAME_PATTERN, 'TOVU_PAYINPLAY_PATTERN_ERROR'],
  [BANK_ACCOUNT_PATTERN, 'TOVU_PAYMIFINITYBANKACCOUNT_PATTERN_ERROR'],
  ["^[a-zA-Z-'& ]+$", 'TOVU_PAYINPLAY_PATTERN_ERROR'],
  ['^[0-9]{12}$', 'TOVU_PAYMENTS_DOCUMENT_NUMBER_PATTERN_ERROR'],
  ['^\\d+$', 'TOVU_PAYMENTS_ACCOUNT_PATTERN_ERROR'],
  ['^[a-zA-Z]{4}\\d{7}$', 'TOVU_PAYMENTS_CODE_PATTERN_ERROR'],
] as const

export function usePaymentFormErrors(cardExpirationDate: Readonly<Ref<string>>) {
  const { $t } = useI18n()
  const { isExpirationValidationDisabled } = usePaymentsConfig()
  const { phoneErrorPatterns } = useFormPhoneErrorPatterns()
  const { customErrors: refusedFields, handlePaymentError } = usePaymentError()
  const { cardExpirationErrors } = useCardExpirationError(PaymentsCardField.CARD_EXPIRATION, cardExpirationDate)

  // The texts are found by the exact pattern, so the first two keys must be the same constants
  // that `parsePaymentSchema` writes into the schema. If only one side changed, their texts would
  // no longer be found.
  const validatorErrorPatterns = computed<FormErrorPatterns>(() => ({
    byPattern: {
      [FormControlType.Text]: Object.fromEntries(PATTERN_TEXTS.map(([pattern, key]) => [pattern, $t(key)])),
    },
    byWidget: {
      ...phoneErrorPatterns.value,
      [FormControlType.FlexepinTermsCheckbox]: { [FormErrorKeyword.Required]: $t('TOVU_AGREE_FLEXEPIN_TERMS_ERROR') },
    },
  }))

  // Expiration errors are spread last, so they win over a refusal of the same field. With the
  // validation disabled, `false` is spread, which adds nothing.
  const customErrors = computed<FormCustomErrors>(() => ({
    ...refusedFields.value,
    ...(!isExpirationValidationDisabled.value && cardExpirationErrors.value),
  }))

  return {
    validatorErrorPatterns,
    customErrors,
    handlePaymentError,
    // Drops the refusals only; the expiration error is derived from the date and goes when that
    // changes.
    clearCustomErrors: () => void (refusedFields.value = undefined),
  }
}
