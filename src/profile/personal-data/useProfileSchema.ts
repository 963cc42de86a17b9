/*
 * Turns the form description from the server into the data schema and the UI schema that the page
 * renders, or null while either half is missing. An adapter built from both halves is given extra
 * properties for address and phone fields, then yields the two schemas. The result is computed, so
 * a replaced form gives a new pair.
 */
import { computed, type Ref } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import type { UiFormField } from '@/api/types/forms'
import type { ProfileForm } from '@/api/types/customer/profile'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { parseFormSchema } from '@/forms/schema/parseFormSchema'
import { getUiFieldRawOptions } from '@/forms/server/fieldOptions'
import { JsonSchemaAdapter } from '@/forms/server/JsonSchemaAdapter'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { useFormPhoneErrorPatterns } from '@/forms/validation/errorPatterns'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'

export interface ProfileSchema {
  schema: FormSchema
  uiSchema: FormUiSchema
}

/** The server's form as the forms engine takes it. */
export function useProfileSchema(form: Readonly<Ref<ProfileForm | null>>) {
  const { $t } = useI18n()
  const customer = useCustomerDataStore()
  const { parsePhoneNumberByUIField } = useFormDefaultPhoneValue()
  const { phoneErrorPatterns } = useFormPhoneErrorPatterns()

  // A missing default becomes empty text here; String alone would show the word "undefined" or
  // "null". The country comes after the raw options, so it wins over one the server sent.
  const getAddressProperties = ({ defaultValue, options }: UiFormField) => ({
    default: String(defaultValue ?? ''),
    options: { ...getUiFieldRawOptions(options), countryCode: customer.country },
  })

  function getPhoneProperties(field: UiFormField) {
    // Parsed once, so the default and the placeholder option come from the same phone value.
    const phone = parsePhoneNumberByUIField(field)
    return { default: phone, options: { ...getUiFieldRawOptions(field.options), disablePlaceholder: phone.suffix } }
  }

  return computed((): ProfileSchema | null => {
    // The empty object lets a form that has not arrived take the same null path as one lacking a
    // schema.
    const { uiFormSchema, formValidationSchema } = form.value ?? {}
    if (!uiFormSchema || !formValidationSchema) return null
    // Addresses are matched by their widget, the phone by its field id. Both additions come before
    // the schemas are read from the adapter.
    const adapter = new JsonSchemaAdapter(uiFormSchema, parseFormSchema(formValidationSchema))
      .addPropertiesByWidget(FormControlType.AutocompleteAddress, getAddressProperties)
      .addPropertiesById(CustomerFieldType.PHONE_INPUT, getPhoneProperties)
    return {
      schema: adapter.getFormSchema(),
      uiSchema: {
        ...adapter.getFormUiSchema(),
        validatorErrorPatterns: { byWidget: phoneErrorPatterns.value },
        submitButton: { label: $t('JSPACC_SETT_SAVE') },
      },
    }
  })
}
