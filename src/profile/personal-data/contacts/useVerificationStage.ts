import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ContactChangeStatus, ProfileVerificationStrategy } from '@/api/enums/verification'
import { sendPhoneConfirmationCode, verifyEmail } from '@/api/operations/customer/contacts'
import type { PhoneNumberInput, VerifyPhoneCodeResult } from '@/api/types/phoneCodes'
import { verifyCustomerPhoneCode } from '@/auth/contacts/phoneCodes'
import { hasAnyFormErrors } from '@/auth/forms/customErrors'
import { getPhoneString } from '@/auth/forms/useFormDefaultPhoneValue'
import { getPhoneCodeSchema } from '@/auth/sms/phoneCodeForm'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { DecodeSymbol, DecodeValue } from '@/kernel/text/masking'
import { type Contact, Stage, usePersonalDataStageStore } from '@/profile/personal-data/usePersonalDataStageStore'
import { showFailure } from '@/profile/showFailure'
import { DocumentReason } from '@/profile/verification/documents/documentReasons'
import { useContactChangeVerificationStore } from '@/profile/verification/useContactChangeVerificationStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { showFailedStateDialog, showLinkedContactDialog } from './contactDialogs'
import { sendCodeToCurrentEmail, sendCodeToNewEmail } from './emailCodes'
import { useFieldRequest } from './useFieldRequest'
import { sendCodeToNewPhone } from './usePhoneChangeStage'

const CODE_FIELD_NAME = 'verificationCode'
const CODE_LENGTH = 6

const CONTACT_CHANGE_REASON = { phone: DocumentReason.PROFILE_PHONE_CHANGE, email: DocumentReason.PROFILE_EMAIL_CHANGE }
const DUPLICATE_CODES = {
  phone: RegistrationApiErrorCode.DUPLICATE_PHONE_NUMBER,
  email: RegistrationApiErrorCode.DUPLICATE_EMAIL,
}

export interface VerificationStageProps {
  /** Which of the two the code went to. */
  verificationType: Contact
  /** The number that the code went to. */
  phone?: PhoneNumberInput
  /** The address that the code went to. */
  email?: string
  /** The step stands on a sheet. */
  isInModal?: boolean
}

export function useVerificationStage(props: VerificationStageProps, onSuccess: () => void) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const client = useGraphqlClient()
  const user = useUserStore()
  const stage = usePersonalDataStageStore()
  const { isFormPending, customErrors, showError, send } = useFieldRequest(CODE_FIELD_NAME)

  const getPhone = () => (props.verificationType === 'phone' ? props.phone : undefined)

  // Without an `order`, a code from a text message is not filled in by itself.
  const uiSchema = computed((): FormUiSchema => ({
    fields: {
      [CODE_FIELD_NAME]: {
        title: $t('TOVU_SMS_CODE_FIELD_TITLE'),
        widget: FormControlType.SmsCode,
        options: { size: CODE_LENGTH, autofocus: true },
      },
    },
    submitButton: { label: $t('JS_CONFIRM_BTN_TEXT') },
  }))

  const displayValue = computed(() => {
    const phone = getPhone()
    if (!phone) return props.email ?? ''
    return new DecodeValue(getPhoneString(phone), { symbol: DecodeSymbol.BULL }).toDecodedString()
  })

  async function check(code: string): Promise<VerifyPhoneCodeResult> {
    const phone = getPhone()
    const request = phone
      ? verifyCustomerPhoneCode(client, phone, code)
      : verifyEmail(client, { options: { token: code } })
    return readRecord(await request)
  }

  /** Takes the answer to heart also when the step has been left. Answers whether documents must follow. */
  async function verify(code: string): Promise<boolean> {
    const reasonId = CONTACT_CHANGE_REASON[props.verificationType]
    const answer = await stage.unlessLoggedOut(check(code))
    if (!answer) return false
    if (answer.status !== ContactChangeStatus.NEEDS_VERIFICATION) {
      await user.loadCustomerData(true).catch(reportQuietly)
      return false
    }
    useContactChangeVerificationStore().setPendingVerification({
      strategy: answer.strategy ?? ProfileVerificationStrategy.MANUAL,
      sumsubToken: answer.sumsubToken ?? null,
      reasonId,
    })
    return true
  }

  function onRefused({ code, message }: AbstractError): boolean {
    const contact = props.verificationType
    if (code.equals(DUPLICATE_CODES[contact])) {
      showLinkedContactDialog(contact, contact === 'phone' ? stage.startPhoneChange : stage.startEmailChange)
    } else if (code.equals(RegistrationApiErrorCode.PROFILE_VERIFICATION_IN_FAILED_STATE)) {
      showFailedStateDialog(message)
    } else {
      return false
    }
    return true
  }

  async function onSubmit(output: FormOutput) {
    if (hasAnyFormErrors(output)) return
    const code = output.formData[CODE_FIELD_NAME]
    if (!isString(code) || !code) return showError($t('TOVU_FIELD_REQUIRED'))
    let needsDocuments = false
    await send(code, async () => (needsDocuments = await verify(code)), {
      onDone: () => (needsDocuments ? router.push({ name: RouteName.CUSTOMER_VERIFICATION }) : onSuccess()),
      onRefused,
    })
  }

  async function resendCode() {
    const { email } = props
    const phone = getPhone()
    const isNew = stage.previousStage === (phone ? Stage.PHONE_CHANGE : Stage.EMAIL_CHANGE)
    if (phone) await (isNew ? sendCodeToNewPhone(phone) : sendPhoneConfirmationCode(client, { options: {} }))
    else if (email) await (isNew ? sendCodeToNewEmail(email) : sendCodeToCurrentEmail())
  }

  return {
    schema: getPhoneCodeSchema(CODE_FIELD_NAME, CODE_LENGTH),
    uiSchema,
    isFormPending,
    customErrors,
    displayValue,
    onSubmit,
    // In a dialog: the field has just been emptied, and an empty field shows no error of the server's.
    onResendCode: () => resendCode().catch(showFailure),
    goBack: () => stage.goToPreviousStage(),
  }
}
