/*
 * Turns a registration form from the server into the validation schema and the UI schema that the
 * form engine takes. getFormSchema parses the first, lets one adapter gather changes to the fields
 * by id and by widget, and reads the UI schema from it at the end. The order matters, since what
 * the visitor has typed is applied last, over the defaults set before.
 */
import { CustomerFieldType } from '@/api/enums/auth'
import type { RegistrationForm } from '@/api/types/auth/registration'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import type { FormDataMap } from '@/forms/schema/formValues'
import { parseFormSchema } from '@/forms/schema/parseFormSchema'
import { getUiFieldRawOptions } from '@/forms/server/fieldOptions'
import { JsonSchemaAdapter } from '@/forms/server/JsonSchemaAdapter'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { isBoolean, isString } from '@/kernel/guards/guards'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { useCountryStore } from '@/stores/root/useCountryStore'
import { CoreRegistrationFormService } from './CoreRegistrationFormService'
import { getFilledPhoneValue } from './filledFields'
import { getFormSelectorCountryCode, stringToBoolean } from './registrationFields'

/**
 * What is known beyond the server's form. With everything left out, the country comes from the
 * visitor's IP address and the bonus field stays empty and editable.
 */
export interface FormSchemaOptions {
  /** Shown in the bonus field, where it cannot be changed. */
  bonusCode?: string | null
  /** What the visitor has already typed. */
  formFilledFields?: FormDataMap
  formsEmailHintsEnabled?: boolean
  /**
   * Read only when formsEmailHintsEnabled is set.
   */
  formsEmailHints?: readonly string[]
  focusPasswordField?: boolean
}

export class SimpleRegistrationFormService extends CoreRegistrationFormService {
  /** Throws when the form's validation schema is unreadable. */
  getFormSchema(
    form: RegistrationForm,
    options: FormSchemaOptions = {},
  ): { schema: FormSchema; uiSchema: FormUiSchema } {
    const { bonusCode, formFilledFields = {} } = options
    // The country is taken out here so that the loop at the end cannot put the raw code back over
    // the checked default, which may be '-'.
    const { [CustomerFieldType.COUNTRY_SELECT]: chosenCountry, ...filledFields } = formFilledFields
    const phone = getFilledPhoneValue(formFilledFields)
    // A chosen country wins over that of the phone, and the phone's over the one found by IP: with
    // BR chosen and a PT number, the result is BR.
    const countryCode = chosenCountry ?? (phone.countryCode || useCountryStore().geoIpCountryCode)
    const { parsePhoneNumberByUIField } = useFormDefaultPhoneValue()
    const schema = parseFormSchema(form.formValidationSchema ?? '')

    // Typed phone parts are spread after the parsed default, so a typed suffix replaces the
    // default one while an untyped prefix stays. The phone hint is emptied only when verification
    // is explicitly false, not when the flag is missing. A given bonus code turns its field into a
    // disabled text field.
    const adapter = new JsonSchemaAdapter(form.uiFormSchema ?? {}, schema)
      .addPropertiesById(CustomerFieldType.COUNTRY_SELECT, {
        default: getFormSelectorCountryCode(String(countryCode), form.uiFormSchema),
      })
      .addPropertiesById(CustomerFieldType.PHONE_INPUT, (field) => ({
        default: { ...parsePhoneNumberByUIField(field), ...phone },
        ...(form.isPhoneVerificationRequired === false && { hintMessage: '' }),
      }))
      .addOptionsByWidget(FormControlType.CurrencySelect, ({ id }) => ({ chosenCurrency: formFilledFields[id] }))
      .addPropertiesByWidget(FormControlType.BonusCode, {
        widget: bonusCode ? FormControlType.Text : FormControlType.BonusCode,
        disabled: Boolean(bonusCode),
        default: bonusCode ?? '',
      })
      .addPropertiesByWidget(FormControlType.TermsAcceptionCheckbox, ({ defaultValue }) => ({
        default: isString(defaultValue) && stringToBoolean(defaultValue),
      }))
    if (options.formsEmailHintsEnabled) {
      // The field's own options come last, so a suggestion set there wins over the hints given
      // here.
      adapter.addPropertiesByWidget(FormControlType.Email, (field) => ({
        widget: FormControlType.SuggestEmail,
        options: { suggestion: options.formsEmailHints, ...getUiFieldRawOptions(field.options) },
      }))
    }
    this.applyPasswordFocus(adapter, options.focusPasswordField)

    // Only texts and booleans are put back; false counts too, so a box that the visitor has
    // cleared stays cleared over a default of true.
    for (const { id } of form.uiFormSchema?.fields ?? []) {
      const value = filledFields[id]
      if (isString(value) || isBoolean(value)) adapter.addPropertiesById(id, { default: value })
    }
    return { schema, uiSchema: adapter.getFormUiSchema() }
  }
}

export const registrationFormServiceKey = defineScoped(
  'registration/form-service',
  () => new SimpleRegistrationFormService(),
)

export function useRegistrationFormService(): SimpleRegistrationFormService {
  return useScoped(registrationFormServiceKey)
}
