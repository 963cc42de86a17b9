/*
 * Builds the schemas of the completion form from what the server has sent, adding defaults,
 * options and locks that depend on the customer's state. The result is a computed value over the
 * completion store, so a newly fetched form gives new schemas. The phone field joins two stores:
 * its default may be the number kept from an earlier save, and its lock depends on when the last
 * code was sent.
 */
import { computed } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import type { UiFormField } from '@/api/types/forms'
import { useOtpVerificationStore } from '@/auth/otp/useOtpVerificationStore'
import { getFormSelectorCountryCode } from '@/auth/registration/forms/registrationFields'
import { FormControlType } from '@/forms/schema/FormControlType'
import { parseFormSchema } from '@/forms/schema/parseFormSchema'
import { getUiFieldRawOptions, mapFieldRawOptions } from '@/forms/server/fieldOptions'
import { JsonSchemaAdapter } from '@/forms/server/JsonSchemaAdapter'
import { defaultMappingKeys } from '@/forms/server/uiSchemaField'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useI18n } from '@/stores/i18n/useI18n'
import { useCountry, useCountryStore } from '@/stores/root/useCountryStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useRegistrationCompletionStore } from './useRegistrationCompletionStore'

/** The server's form as the forms engine takes it. Apart from the store, so that the PIN screen loads without it. */
export function usePreparedFormSchemas() {
  const store = useRegistrationCompletionStore()
  const otp = useOtpVerificationStore()
  const siteConfig = useSiteConfigStore()
  const countries = useCountryStore()
  const { country } = useCountry()
  const { parsePhoneNumberByUIField } = useFormDefaultPhoneValue()
  const { $t } = useI18n()

  /** Milliseconds until another code may go to the phone; 0 or less when one may go now. */
  function getResendWait(): number {
    const wait = (siteConfig.smsResendCodeTimer ?? 0) * SECOND_MS
    // With a timer of 60 and a code sent 59 seconds ago, 60000 - 59000 leaves 1000 ms. If no code
    // was sent, the timestamp counts as 0 and the result is far below zero.
    const left = (otp.lastSmsSentTimestamp ?? 0) + wait - ServerDate.now()
    // More than a full wait means that the clock has been set back, and could lock the number for hours.
    return left > wait ? 0 : left
  }

  // A number kept from the last save goes before the server's, so the customer finds what they
  // typed. The lock needs both the server's flag and a running wait, and is judged when the
  // schemas are built.
  function getPhoneProperties(field: UiFormField) {
    return {
      default: store.lastEnteredPhone ?? parsePhoneNumberByUIField(field),
      hintMessage: field.hintMessage,
      // The number is locked only while its code is fresh.
      disabled: Boolean(field.disabled) && getResendWait() > 0,
    }
  }

  function getAddressProperties(field: UiFormField) {
    // The regexp is taken out here so that it does not reach the field's options with the rest.
    const { regexp: _, ...options } = mapFieldRawOptions(getUiFieldRawOptions(field.options))
    // Only a city search gets its own caption, used both as the title and as the placeholder of
    // the modal.
    const caption = options.isCityType ? $t('TOVU_AUTOCOMPLETE_ADDRESS_SEARCH_CITY') : undefined
    return {
      options: {
        ...options,
        disallowUserInput: null,
        modalCaption: caption,
        modalPlaceholder: caption,
        countryCode: country.value,
      },
    }
  }

  const preparedFormSchemas = computed(() => {
    const { uiSchema, formValidationSchema } = store
    // Both halves have to be there before a form can be built; until then the value is undefined,
    // which a user of it must expect.
    if (!uiSchema || !formValidationSchema) return undefined
    // One default serves the select widgets and the country field, which is also addressed by its
    // id below.
    const defaultCountry = { default: getFormSelectorCountryCode(countries.geoIpCountryCode, uiSchema) }
    const mappingKeys = { ...defaultMappingKeys, hidden: '', hintMessage: '' } as const

    // The calls add to what the server sent, widget by widget. Where a function is passed, it
    // works out the properties from the field at hand, as for the date, address and phone.
    const adapter = new JsonSchemaAdapter(uiSchema, parseFormSchema(formValidationSchema), mappingKeys)
      .addPropertiesByWidgetGroup([FormControlType.Select, FormControlType.SelectWithSearch], defaultCountry)
      .addPropertiesById(CustomerFieldType.COUNTRY_SELECT, defaultCountry)
      .addOptionsByWidget(FormControlType.SelectWithSearch, {
        isCountrySelector: true,
        modalViewHeader: $t('TOVU_REGISTRATION_COMPLETION_COUNTRY_TITLE'),
      })
      .addPropertiesByWidget(FormControlType.Date, (field) => ({ default: field.defaultValue || '' }))
      .addOptionsByWidget(FormControlType.Date, { isBirthday: true })
      .addPropertiesByWidget(FormControlType.AutocompleteAddress, getAddressProperties)
      .addPropertiesByWidget(FormControlType.Phone, getPhoneProperties)
    return { schema: adapter.getFormSchema(), uiSchema: adapter.getFormUiSchema() }
  })

  // The wait is handed out as a function because it shrinks with time: each call gives what is
  // left at that moment.
  return { preparedFormSchemas, getResendWait }
}
