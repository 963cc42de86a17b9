/*
 * Checks the code sent to a phone or an email and acts on the answer: the contact is accepted,
 * documents are asked for, or the refusal is shown. `onSubmit` runs `verify` through
 * `useFieldRequest`, and `verify` brings the stores up to date itself, so that this happens even
 * if the step has been left; `onDone` then merely navigates. The stage store's `isContactNew`
 * separates changing a contact from confirming the current one, and decides about the login, the
 * stored login and how a code is sent again.
 */
import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ContactChangeStatus, ProfileVerificationStrategy } from '@/api/enums/verification'
import { verifyEmail } from '@/api/operations/customer/customerData'
import type { PhoneNumberInput, VerifyPhoneCodeResult } from '@/api/types/customer/phoneCodes'
import { sendCodeToCurrentPhone, verifyCustomerPhoneCode } from '@/auth/contacts/phoneCodes'
import { changeLogin } from '@/auth/login/loginDoubts'
import { getPhoneCodeSchema } from '@/auth/sms/phoneCodeForm'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { getPhoneString } from '@/forms/server/useFormDefaultPhoneValue'
import { RegistrationApiErrorCode } from '@/kernel/enums/RegistrationApiErrorCode'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { DecodeSymbol, DecodeValue } from '@/kernel/text/masking'
import { readEditToken } from '@/profile/personal-data/editToken'
import { type Contact, usePersonalDataStageStore } from '@/profile/personal-data/usePersonalDataStageStore'
import { useSimpleRegistrantProfileStore } from '@/profile/personal-data/useSimpleRegistrantProfileStore'
import { showFailure } from '@/profile/showFailure'
import { DocumentReason } from '@/profile/verification/documents/documentReasons'
import { useContactChangeVerificationStore } from '@/profile/verification/useContactChangeVerificationStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { usePress } from '@/stores/press/usePress'
import { updateAuthLogin } from '@/stores/storage/authData'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { showFailedStateDialog, showLinkedContactDialog } from './contactDialogs'
import { sendCodeToCurrentEmail, sendCodeToNewEmail } from './emailCodes'
import { useFieldRequest } from './useFieldRequest'
import { sendCodeToNewPhone } from './usePhoneChangeStage'

const CODE_FIELD_NAME = 'verificationCode'
/**
 * Feeds both the schema and the widget's `size`, so the field cannot accept another length than it
 * draws.
 */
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
  const customer = useCustomerDataStore()
  const user = useUserStore()
  const stage = usePersonalDataStageStore()
  const profile = useSimpleRegistrantProfileStore()
  const { isFormPending, customErrors, clearErrors, showError, isSendable, send } = useFieldRequest(CODE_FIELD_NAME)

  // A phone passed along with an email verification is ignored. The functions below take a missing
  // phone to mean the email branch.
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
    // The phone goes through `DecodeValue`, whereas an email address is shown as it is.
    return new DecodeValue(getPhoneString(phone), { symbol: DecodeSymbol.BULL }).toDecodedString()
  })

  async function isEmailConfirmed(): Promise<boolean> {
    await user.loadCustomerData(true)
    // Both conditions are needed: a confirmed flag alone could belong to the old address while the
    // change to the new one has not gone through.
    return customer.isEmailConfirmed && customer.email === props.email
  }

  async function check(code: string): Promise<VerifyPhoneCodeResult> {
    const phone = getPhone()
    const sendEmailCode = async () => readRecord(await verifyEmail(client, { options: { token: code } }))
    // An email check in doubt can be settled by reloading the customer; the phone check is sent
    // without such a second look.
    const answer = phone
      ? await verifyCustomerPhoneCode(client, phone, code)
      : await sendAndCheck(sendEmailCode, isEmailConfirmed, { checksRefusals: true })
    // An empty answer becomes `{}`, which is truthy. In `verify` a missing answer therefore means
    // a logout, and `{}`, having no status, counts as accepted.
    return answer ?? {}
  }

  /** Takes the answer to heart also when the step has been left. Gives nothing after a logout. */
  async function verify(code: string): Promise<'accepted' | 'documents' | undefined> {
    const reasonId = CONTACT_CHANGE_REASON[props.verificationType]
    const send = () => check(code)
    // Read before the request, because the stage may have moved on by the time the answer comes.
    const { isContactNew } = stage
    // A new contact may also change the customer's login, so its request runs inside
    // `changeLogin`. Confirming the current contact leaves the login alone.
    const answer = await stage.unlessLoggedOut(isContactNew ? changeLogin('contact', send) : send())
    if (!answer) return undefined
    if (answer.status !== ContactChangeStatus.NEEDS_VERIFICATION) {
      const phone = getPhone()
      if (isContactNew) await updateAuthLogin(phone ? getPhoneString(phone) : (props.email ?? ''))
      // The contact is already accepted, so a failed reload is just reported and does not turn the
      // result into an error.
      await user.loadCustomerData(true).catch(reportQuietly)
      return 'accepted'
    }
    // Stored before "documents" is returned, so the verification route finds its data when
    // `onDone` opens it. Without a strategy in the answer, the manual one applies.
    useContactChangeVerificationStore().setPendingVerification({
      strategy: answer.strategy ?? ProfileVerificationStrategy.MANUAL,
      sumsubToken: answer.sumsubToken ?? null,
      reasonId,
    })
    return 'documents'
  }

  function onRefused({ code, message }: AbstractError): boolean {
    const contact = props.verificationType
    if (code.equals(DUPLICATE_CODES[contact])) {
      // The second button of the dialog leads back to the step where another phone or email can be
      // entered.
      showLinkedContactDialog(contact, contact === 'phone' ? stage.startPhoneChange : stage.startEmailChange)
    } else if (code.equals(RegistrationApiErrorCode.PROFILE_VERIFICATION_IN_FAILED_STATE)) {
      showFailedStateDialog(message)
    } else {
      // Leaves the refusal to `useFieldRequest`, which puts its message under the code field.
      return false
    }
    return true
  }

  async function onSubmit(output: FormOutput) {
    if (!isSendable(output)) return
    const code = output.formData[CODE_FIELD_NAME]
    if (!isString(code) || !code) return showError($t('TOVU_FIELD_REQUIRED'))
    // `send` hands no result to its callbacks, so the verdict is kept here for `onDone`.
    let verdict: Awaited<ReturnType<typeof verify>>
    await send(code, async () => (verdict = await verify(code)), {
      onDone() {
        // The order matters: "documents" is truthy too and would otherwise count as a success.
        if (verdict === 'documents') void router.push({ name: RouteName.CUSTOMER_VERIFICATION })
        else if (verdict) onSuccess()
      },
      onDoneLate() {
        // The form that the customer went back to still holds the old contact.
        if (profile.isFormLoaded) profile.getProfileFields(readEditToken()).catch(reportQuietly)
      },
      onRefused,
    })
  }

  async function resendCode() {
    const { email } = props
    const phone = getPhone()
    // The code goes out the way it first did: to a new contact with the edit token, to the current
    // one through its own request. With neither phone nor email nothing is sent.
    if (phone) await (stage.isContactNew ? sendCodeToNewPhone(phone) : sendCodeToCurrentPhone(client))
    else if (email) await (stage.isContactNew ? sendCodeToNewEmail(email) : sendCodeToCurrentEmail())
  }

  // In a dialog: the field has just been emptied, and an empty field shows no error of the server's.
  const showResendFailure = (error: Error) => void showFailure(error)
  // A refusal and an unknown outcome are shown alike, since the customer can press again in both
  // cases.
  const { press: onResendCode } = usePress(resendCode, { onRefused: showResendFailure, onUnknown: showResendFailure })

  return {
    schema: getPhoneCodeSchema(CODE_FIELD_NAME, CODE_LENGTH),
    uiSchema,
    isFormPending,
    customErrors,
    displayValue,
    onSubmit,
    onInput: clearErrors,
    // Wrapped so that an event from the button is not passed on as an argument.
    onResendCode: () => onResendCode(),
    goBack: () => stage.goToPreviousStage(),
  }
}
