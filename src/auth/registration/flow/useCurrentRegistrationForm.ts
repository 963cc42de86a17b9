import { computed, ref, shallowRef, watch } from 'vue'
import { CustomerFieldType, type CustomerRegistrationType, RegistrationFormStep } from '@/api/enums/auth'
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'
import type { RegistrationForm } from '@/api/types/auth/registration'
import { useRecaptchaV3 } from '@/auth/captcha/recaptcha/useRecaptchaV3'
import { useCaptcha } from '@/auth/captcha/useCaptcha'
import { phoneInputInFormFilledFields } from '@/auth/registration/forms/filledFields'
import {
  CustomCustomerFieldType,
  PHONE_FIELDS,
  RegistrationFieldName,
} from '@/auth/registration/forms/registrationFieldNames'
import { useRegistrationFormService } from '@/auth/registration/forms/SimpleRegistrationFormService'
import { useAvailableRegistrationForms } from '@/auth/registration/forms/useAvailableRegistrationForms'
import { PLACEHOLDER_FORM_NAME, useCurrentFormName } from '@/auth/registration/useCurrentFormName'
import type { FormDataMap, FormDataObject } from '@/forms/schema/formValues'
import { mapFormData } from '@/forms/server/formParams'
import { isString } from '@/kernel/guards/guards'
import { filterRecord, omitKeys } from '@/kernel/values/reshapeRecord'
import { useRouterStore } from '@/routing/useRouterStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { SECRET_FIELDS } from './persistedFormState'

export type CurrentRegistrationForm = ReturnType<typeof useCurrentRegistrationForm>

/** What the visitor enters anew when the main form comes back filled. */
const NOT_REFILLED = [...SECRET_FIELDS, RegistrationFieldName.STEP]

/** The form on the screen: one of those on offer, or the step that the server has answered with. */
export function useCurrentRegistrationForm() {
  const service = useRegistrationFormService()
  const siteConfig = useSiteConfigStore()
  const routerStore = useRouterStore()
  const loader = useAvailableRegistrationForms()
  const { registrationCaptchaType } = useCaptcha()
  const { isRegistrationCaptchaV3Enabled } = useRecaptchaV3()

  const registrationForm = shallowRef<RegistrationForm | null>(null)
  const currentFormName = useCurrentFormName()
  const formFilledFields = shallowRef<FormDataMap>({})
  /** The code that the visitor has submitted. */
  const bonusCode = ref<string | null>(null)
  /** Codes that the server has turned down do not lock the field, or they could never be corrected. */
  const refusedBonusCodes = shallowRef<readonly (string | null)[]>([])
  const isPasswordFocused = ref(false)

  const urlBonusCode = computed(() => {
    const code = routerStore.currentRoute?.query[QueryParameterName.BONUS_CODE]
    return isString(code) && code ? code : null
  })

  const currentFormProperties = computed(() => {
    const form = registrationForm.value
    if (!form?.formName) return undefined
    const schemas = service.getFormSchema(form, {
      bonusCode: [bonusCode.value, urlBonusCode.value].find((code) => code && !refusedBonusCodes.value.includes(code)),
      formFilledFields: formFilledFields.value,
      formsEmailHintsEnabled: siteConfig.formsEmailHintsEnabled,
      formsEmailHints: siteConfig.formsEmailHints,
      focusPasswordField: isPasswordFocused.value,
    })
    return { priority: form.priority, formName: form.formName, schemaId: form.schemaId, ...schemas }
  })

  /** The values that the server put into the form, which it wants back with the next step. */
  const lastRegFormParams = computed(() => {
    const fields = registrationForm.value?.uiFormSchema?.fields
    if (!fields?.length) return []
    const accepted = fields.filter(({ id, error }) => id !== RegistrationFieldName.SMS_CODE && !error)
    return [
      ...mapFormData(Object.fromEntries(accepted.map(({ id, defaultValue }) => [id, defaultValue ?? null]))),
      { key: CustomCustomerFieldType.CAPTCHA_TYPE, value: registrationCaptchaType.value },
    ]
  })

  function isFieldKept(id: string): boolean {
    if (id === CustomCustomerFieldType.CAPTCHA_TOKEN_V3) return isRegistrationCaptchaV3Enabled.value
    return id !== RegistrationFieldName.STEP_MODIFIER
  }

  function setCurrentForm(form: RegistrationForm | null) {
    if (!form) {
      registrationForm.value = null
      return
    }
    const normalized = service.normalizeFormData(form)
    if (!normalized) return
    const { order, fields } = normalized.uiFormSchema ?? {}
    const uiFormSchema = { order: order?.filter(isFieldKept), fields: fields?.filter(({ id }) => isFieldKept(id)) }
    registrationForm.value = { ...normalized, uiFormSchema }
    currentFormName.value = normalized.formName || PLACEHOLDER_FORM_NAME
  }

  // The field of a link's code is locked, so a code that was typed before must not stand in it.
  watch(urlBonusCode, (code) => {
    if (code) formFilledFields.value = omitKeys(formFilledFields.value, [CustomerFieldType.BONUS_CODE])
  })

  function setInitialAvailableForm() {
    // A kind that is no longer on offer would leave the page without a form, and loading for ever.
    if (!loader.selectedForm.value && loader.availableForms.value.length > 0) loader.setSelectedRegistrationType(null)
    setCurrentForm(loader.selectedForm.value)
  }

  /** With `preservePhoneCheck`, a visitor who is past the main form stays where they are. */
  async function fetchForms(onRefetch?: () => void, { preservePhoneCheck = false } = {}) {
    const isCheckKept = () =>
      preservePhoneCheck && !!registrationForm.value && registrationForm.value.formStep !== RegistrationFormStep.Initial
    let firstForm: RegistrationForm | null = null

    await loader.fetchForms(() => {
      if (!isCheckKept() && registrationForm.value?.formName === firstForm?.formName) setInitialAvailableForm()
      onRefetch?.()
    })
    firstForm = loader.selectedForm.value
    if (!isCheckKept()) setInitialAvailableForm()
  }

  function setSelectedRegistrationType(type: CustomerRegistrationType | null) {
    isPasswordFocused.value = false
    loader.setSelectedRegistrationType(type)
  }

  function saveFormFilledFields(values: Partial<FormDataMap>) {
    const { [CustomCustomerFieldType.PHONE_INPUT_COUNTRY]: country } = values
    // A number that was typed on the login page comes without the account's country, which then follows it.
    const isAbroad = country && country !== formFilledFields.value[CustomCustomerFieldType.PHONE_INPUT_COUNTRY]
    const filled = omitKeys(formFilledFields.value, isAbroad ? PHONE_FIELDS : [])
    for (const [key, value] of Object.entries(values)) if (value != null) filled[key] = value
    formFilledFields.value = filled
  }

  /** The next form goes on from the number that the code went to. */
  function saveSubmittedPhone(formData: FormDataObject) {
    saveFormFilledFields(phoneInputInFormFilledFields(filterRecord(formData, (_, key) => PHONE_FIELDS.includes(key))))
  }

  const refillForm = (formData: FormDataObject) =>
    saveFormFilledFields(omitKeys(phoneInputInFormFilledFields(formData), NOT_REFILLED))

  /** A new code is asked for with the whole form, and a reload has lost the password. True when it must be typed. */
  function askForMissingPassword(formData: FormDataObject): boolean {
    const fields = loader.selectedForm.value?.uiFormSchema?.fields
    if (formData[CustomerFieldType.PASSWORD] || !fields?.some(({ id }) => id === CustomerFieldType.PASSWORD))
      return false
    refillForm(formData)
    isPasswordFocused.value = true
    setInitialAvailableForm()
    return true
  }

  function refuseBonusCode() {
    refusedBonusCodes.value = [...refusedBonusCodes.value, bonusCode.value]
    bonusCode.value = null
  }

  function forgetEntries() {
    formFilledFields.value = {}
    bonusCode.value = null
    refusedBonusCodes.value = []
    setSelectedRegistrationType(null)
  }

  return {
    ...loader,
    registrationForm,
    currentFormName,
    formFilledFields,
    bonusCode,
    urlBonusCode,
    isPasswordFocused,
    currentFormProperties,
    lastRegFormParams,
    registrationStep: computed(() => registrationForm.value?.formStep ?? ''),
    registrationProgress: computed(() => registrationForm.value?.formProgress ?? 0),
    backSchemaId: computed(() => registrationForm.value?.goBack?.schemaId ?? ''),
    backFormParams: computed(() => registrationForm.value?.goBack?.formParams ?? []),
    fetchForms,
    setCurrentForm,
    setInitialAvailableForm,
    setSelectedRegistrationType,
    saveFormFilledFields,
    saveSubmittedPhone,
    refillForm,
    askForMissingPassword,
    refuseBonusCode,
    forgetEntries,
  }
}
