/*
 * Prepares a registration form on its way in and its data on the way out. normalizeFormData fits
 * the default values to the widgets, and prepareRegistrationInput joins the entered data with the
 * ids of the app into one request input. The class has no fields, so nothing carries over from one
 * form to the next.
 */
import { getAppsFlyerUID } from '@/analytics/attribution/appsflyer'
import { CustomerFieldType, type CustomerRegistrationType } from '@/api/enums/auth'
import type { FormParam, UiFormField } from '@/api/types/forms'
import type { RegistrationForm, SimpleRegistrationInput } from '@/api/types/auth/registration'
import type { FormDataObject } from '@/forms/schema/formValues'
import { isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { mapRegistrationFormData } from '@/forms/server/formParams'
import type { JsonSchemaAdapter } from '@/forms/server/JsonSchemaAdapter'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { getAppGUID, getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import { getFirebaseInstallationID } from '@/native/identity/getFirebaseInstallationID'

export interface RegistrationInputOptions {
  registrationType: CustomerRegistrationType
  schemaId: string
  formName?: string
  /** Adds the ids of the device and of the installation. */
  addFingerprint?: boolean
  /** Sent after the form data. */
  extraFormParams?: readonly FormParam[]
}

function normalizeDefaultValue({ id, type, defaultValue }: UiFormField): UiFormField['defaultValue'] {
  if (id === CustomerFieldType.PHONE_INPUT && isPartialFormPhoneValue(defaultValue)) {
    const { prefix, suffix } = defaultValue
    // An empty prefix means that the suffix may hold the whole number, so it is parsed into its
    // parts. If the parse gives nothing, the default stays as it came.
    return (prefix === '' && suffix && useFormDefaultPhoneValue().parsePhone(suffix)) || defaultValue
  }
  // Both 'true' and true become true, and 'false' becomes false, which as a text would count as
  // true. An empty or missing default passes through unchanged.
  return type === 'BOOLEAN' && defaultValue ? String(defaultValue) === 'true' : defaultValue
}

export class CoreRegistrationFormService {
  applyPasswordFocus(adapter: JsonSchemaAdapter, focus?: boolean): void {
    if (focus) adapter.addOptionsById(CustomerFieldType.PASSWORD, { autofocus: true })
  }

  /** A copy whose defaults have the types that the widgets take; null for a form without fields. */
  normalizeFormData(form: RegistrationForm): RegistrationForm | null {
    // Each field is copied, so the given form keeps its own defaults. An empty list of fields
    // still gives a form; only a missing list gives null.
    const fields = form.uiFormSchema?.fields?.map((field) => ({ ...field, defaultValue: normalizeDefaultValue(field) }))
    return fields ? { ...form, uiFormSchema: { ...form.uiFormSchema, fields } } : null
  }

  async prepareRegistrationInput(
    formData: FormDataObject,
    { registrationType, schemaId, formName, addFingerprint, extraFormParams = [] }: RegistrationInputOptions,
  ): Promise<SimpleRegistrationInput> {
    // The ids are awaited one after another, and a rejection of any of them rejects the whole
    // call, so no input comes out.
    const appsflyerId = await getAppsFlyerUID()
    const firebaseInstallationId = await getFirebaseInstallationID()
    // Optional parts are spread in, so without a form name the key is absent rather than
    // undefined.
    return {
      ...(addFingerprint && { cordovaDeviceUUID: await getUniqueDeviceID(), appGUID: await getAppGUID() }),
      appsflyerId,
      firebaseInstallationId,
      registrationType,
      schemaId,
      formParams: [...mapRegistrationFormData(formData), ...extraFormParams],
      ...(formName && { formName }),
    }
  }
}
