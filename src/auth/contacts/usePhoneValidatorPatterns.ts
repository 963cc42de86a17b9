import { computed } from 'vue'
import { FormControlType } from '@/forms/schema/FormControlType'
import { useFormPhoneErrorPatterns } from '@/forms/validation/errorPatterns'
import { useI18n } from '@/stores/i18n/useI18n'

/** As it stands in the server's schemas. */
const NATIONAL_NUMBER_PATTERN = '^[1-9][0-9]{4,14}$'

/** The error texts of a form in which a new phone number is given. */
export function usePhoneValidatorPatterns() {
  const { $t } = useI18n()
  const { phoneErrorPatterns } = useFormPhoneErrorPatterns()

  return computed(() => ({
    byWidget: phoneErrorPatterns.value,
    byPattern: { [FormControlType.Phone]: { [NATIONAL_NUMBER_PATTERN]: $t('TOVU_PHONE_INTERNATIONAL_FORMAT') } },
  }))
}
