import { computed, onBeforeUnmount } from 'vue'
import { CustomerFieldType } from '@/api/enums/auth'
import { PHONE_METHOD, RegistrationLabel } from '@/auth/registration/analytics/registrationLabels'
import { reportRegistrationEvent } from '@/auth/registration/analytics/reportRegistrationEvent'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { isPartialFormPhoneValue } from '@/forms/schema/phoneValue'
import { hasAnyFormErrors } from '@/forms/server/customErrors'
import { isFormUiSchemaFieldCommon } from '@/forms/server/isFormUiSchemaFieldCommon'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

const { PHONE_INPUT } = CustomerFieldType

export function useChangePhoneNumberStage(changePhone: (output: FormOutput) => void) {
  const store = useSimplifiedRegistrationStore()
  const submitButtonLabel = useI18n().$translate('TOVU_REGISTRATION_CHANGE_PHONE_SUBMIT')

  /** The whole form goes out again; the phone keeps its country and loses its number. */
  const additionalSchemaProperties = computed(() => {
    const { schema, uiSchema } = store.currentFormProperties ?? {}
    const given = uiSchema?.fields?.[PHONE_INPUT]
    const field = isFormUiSchemaFieldCommon(given) ? given : {}
    const phone = { ...field, default: { ...(isPartialFormPhoneValue(field.default) && field.default), suffix: '' } }
    return { schema, uiSchema: { ...uiSchema, fields: { ...uiSchema?.fields, [PHONE_INPUT]: phone } } }
  })

  function onChangePhoneSubmit(output: FormOutput) {
    if (hasAnyFormErrors(output)) return
    reportRegistrationEvent(CommonEvent.CTA_BUTTON, {
      event_action: RegistrationLabel.REGISTRATION_PHONE_CHANGE_BUTTON_CLICK,
      click_text: submitButtonLabel.value,
      method: PHONE_METHOD,
    })
    changePhone(output)
  }

  onBeforeUnmount(() => store.setFormPendingStatus(false))

  return {
    isFormPending: computed(() => store.isFormPending),
    customErrors: computed(() => store.regFormCustomErrors),
    submittedPhoneStarred: computed(() => store.submittedPhoneStarred),
    additionalSchemaProperties,
    submitButtonLabel,
    onChangePhoneSubmit,
  }
}
