/*
 * Lets a customer correct the phone number during registration by sending the whole main form
 * again. The main form's schema is reused with an emptied number, and its country field follows
 * the phone country chosen here. A submit without errors is reported and then handed to the
 * caller's changePhone, while the pending state and the server's errors come back through the
 * store.
 */
import { computed, onBeforeUnmount, ref } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import { PHONE_METHOD, RegistrationLabel } from '@/auth/registration/analytics/registrationLabels'
import { reportRegistrationEvent } from '@/auth/registration/analytics/reportRegistrationEvent'
import { getChosenPhoneCountry } from '@/auth/registration/forms/filledFields'
import { getDefaultCountryCode } from '@/auth/registration/forms/registrationFields'
import { useMainUiSchema } from '@/auth/registration/main/useMainUiSchema'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { hasAnyFormErrors } from '@/forms/server/customErrors'
import { isFormUiSchemaFieldCommon } from '@/forms/server/isFormUiSchemaFieldCommon'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

const { COUNTRY_SELECT, PHONE_INPUT } = CustomerFieldType

export function useChangePhoneNumberStage(changePhone: (output: FormOutput) => void) {
  const store = useSimplifiedRegistrationStore()
  const submitButtonLabel = useI18n().$translate('TOVU_REGISTRATION_CHANGE_PHONE_SUBMIT')

  const mainUiSchema = useMainUiSchema()
  /** Chosen for the new number. The account's country follows it, as on the main form. */
  const phoneCountry = ref<string>()

  /** The whole form goes out again; the phone keeps its dialling code and loses its number. */
  const additionalSchemaProperties = computed(() => {
    const uiSchema = mainUiSchema.value
    // A phone field that is missing or of another kind becomes an empty object, and a default that
    // is no phone value adds nothing. A default with suffix "7001234" keeps its other parts and
    // gets suffix "".
    const { [PHONE_INPUT]: given, [COUNTRY_SELECT]: country } = uiSchema?.fields ?? {}
    const field = isFormUiSchemaFieldCommon(given) ? given : {}
    const phone = { ...field, default: { ...(isPartialFormPhoneValue(field.default) && field.default), suffix: '' } }
    // A fresh object, so the country can be replaced below without touching the main form's
    // schema.
    const fields: FormUiSchema['fields'] = { ...uiSchema?.fields, [PHONE_INPUT]: phone }
    // The country changes only if the form has the field, it is not disabled and a phone country
    // has been chosen. If no code is found for that choice, the default becomes empty.
    if (country && !country.disabled && phoneCountry.value) {
      const code = getDefaultCountryCode(phoneCountry.value, fields) ?? ''
      fields[COUNTRY_SELECT] = { ...country, default: code }
    }
    return { schema: store.currentFormProperties?.schema, uiSchema: { ...uiSchema, fields } }
  })

  function onChange(output: FormOutput) {
    // Output that names no phone country keeps the last choice.
    phoneCountry.value = getChosenPhoneCountry(output) ?? phoneCountry.value
  }

  function onChangePhoneSubmit(output: FormOutput) {
    // Stops before the report, so a click on an invalid form is not counted.
    if (hasAnyFormErrors(output)) return
    reportRegistrationEvent(CommonEvent.CTA_BUTTON, {
      event_action: RegistrationLabel.REGISTRATION_PHONE_CHANGE_BUTTON_CLICK,
      click_text: submitButtonLabel.value,
      method: PHONE_METHOD,
    })
    changePhone(output)
  }

  // The flag lives in the store and outlasts this screen, so it is cleared here; otherwise the
  // next stage could open as pending.
  onBeforeUnmount(() => store.setFormPendingStatus(false))

  return {
    isFormPending: computed(() => store.isFormPending),
    customErrors: computed(() => store.regFormCustomErrors),
    submittedPhoneStarred: computed(() => store.submittedPhoneStarred),
    additionalSchemaProperties,
    submitButtonLabel,
    onChange,
    onChangePhoneSubmit,
  }
}
