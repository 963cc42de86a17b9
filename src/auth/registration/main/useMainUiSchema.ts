/*
 * Turns the current form's UI schema into the one that the main step draws, adding defaults, a
 * translated submit button and error patterns. It is recomputed when the store or the settings
 * change, whereas the default email is fixed at the call.
 */
import { computed } from 'vue'
import { usePhoneValidatorPatterns } from '@/auth/contacts/usePhoneValidatorPatterns'
import { formatRegistrationFormFields, getDefaultCountryCode } from '@/auth/registration/forms/registrationFields'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useCpfFormErrorPatterns } from '@/forms/validation/errorPatterns'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCountryStore } from '@/stores/root/useCountryStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export function useMainUiSchema(defaultEmail?: string) {
  const store = useSimplifiedRegistrationStore()
  const siteConfig = useSiteConfigStore()
  const country = useCountryStore()
  const { $t } = useI18n()
  const phonePatterns = usePhoneValidatorPatterns()
  const { cpfErrorPatterns } = useCpfFormErrorPatterns()

  return computed((): FormUiSchema | undefined => {
    const uiSchema = store.currentFormProperties?.uiSchema
    // No form has been selected or loaded yet, so there is nothing to draw.
    if (!uiSchema) return undefined
    const { isRegistrationDisabled } = siteConfig
    // The original schema is spread first, so that the keys below win. The widget patterns are
    // merged by hand, because a plain byWidget would replace those for the phone; on a shared
    // widget the CPF patterns take precedence.
    return {
      ...uiSchema,
      fields: formatRegistrationFormFields({
        fields: uiSchema.fields,
        defaultCountryCode: getDefaultCountryCode(country.geoIpCountryCode, uiSchema.fields),
        defaultEmail,
        isRegistrationDisabled,
        useShortCurrencyLabel: siteConfig.isRegistrationFormCompactEnabled,
      }),
      submitButton: {
        label: $t('TOVU_REGISTRATION_SUBMIT'),
        disabled: isRegistrationDisabled || store.isCpfCheckBlocked,
      },
      validatorErrorPatterns: {
        ...phonePatterns.value,
        byWidget: { ...phonePatterns.value.byWidget, ...cpfErrorPatterns.value },
      },
    }
  })
}
