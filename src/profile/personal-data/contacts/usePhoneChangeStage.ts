/*
 * Takes a new phone number, has a code sent to it and moves on to the verification step.
 * `useFieldRequest` runs the request and shows most refusals under the field; a number that
 * belongs to another account gets a dialog instead. `sendCodeToNewPhone` is exported so that the
 * verification step can send the code again in the same way.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerFieldType } from '@/api/enums/auth'
import type { PhoneNumberInput } from '@/api/types/customer/phoneCodes'
import { sendCustomerPhoneVerificationCode } from '@/auth/contacts/phoneCodes'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { isFormPhoneValue } from '@/forms/schema/phoneValue'
import { formPhoneValueToApiPhoneInput } from '@/forms/server/formParams'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'
import { readEditToken } from '@/profile/personal-data/editToken'
import { usePersonalDataStageStore } from '@/profile/personal-data/usePersonalDataStageStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { showLinkedContactDialog } from './contactDialogs'
import { useFieldRequest } from './useFieldRequest'

export const sendCodeToNewPhone = (phone: PhoneNumberInput) =>
  sendCustomerPhoneVerificationCode(useGraphqlClient(), phone, { profileSessionToken: readEditToken() })

export function usePhoneChangeStage() {
  const { $t } = useI18n()
  const stage = usePersonalDataStageStore()
  const { isFormPending, customErrors, clearErrors, showError, isSendable, send } = useFieldRequest(
    CustomerFieldType.PHONE_INPUT,
  )

  async function onSubmit(output: FormOutput) {
    if (!isSendable(output)) return
    const value = output.formData[CustomerFieldType.PHONE_INPUT]
    // A value with a country part but no `suffix` is stopped here without a request. The value
    // goes along with the message, as the one it is about.
    if (!isFormPhoneValue(value) || !value.suffix) return showError($t('TOVU_PHONE_INTERNATIONAL_FORMAT'), value)
    // The form's value and the API's differ in shape: the error is tied to the first, while the
    // request and the next step use the second.
    const phone = formPhoneValueToApiPhoneInput(value)
    await send(value, () => sendCodeToNewPhone(phone), {
      onDone: () => stage.startPhoneVerification(phone),
      onRefused({ code }) {
        const isLinked = code.equals(RegistrationApiErrorCode.DUPLICATE_PHONE_NUMBER)
        if (isLinked) showLinkedContactDialog('phone')
        // `true` says that the dialog has shown the failure. Any other code gives `false`, and its
        // message appears under the field.
        return isLinked
      },
    })
  }

  return { isFormPending, customErrors, onSubmit, onInput: clearErrors }
}
