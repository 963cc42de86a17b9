/*
 * Supplies the step in which a guest enters the code sent to their phone or given by a call. The
 * type of check in the store sets the length of the code, and with it the validation, the input
 * and the hint. From here the guest can ask for another code, change the number or start again by
 * another method, and each of these ways out moves the store to a different stage. Resending is
 * the delicate path, because the countdown, the stored form data and the server's state have to
 * agree.
 */
import { computed, ref } from 'vue'
import { CustomerRegistrationType, PhoneCodeMethod, RegistrationFormStep } from '@/api/enums/auth'
import { PHONE_METHOD, RegistrationLabel } from '@/auth/registration/analytics/registrationLabels'
import { reportRegistrationEvent } from '@/auth/registration/analytics/reportRegistrationEvent'
import { CustomCustomerFieldType, RegistrationFieldName } from '@/auth/registration/forms/registrationFieldNames'
import { isRegistrationStateError } from '@/auth/registration/forms/registrationFormErrors'
import { RegistrationStage } from '@/auth/registration/RegistrationStage'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { getPhoneCodeLength, getPhoneCodeSchema } from '@/auth/sms/phoneCodeForm'
import type { SmsNumberCheckProps } from '@/auth/sms/smsNumberCheckProps'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

const { SMS_CODE, STEP } = RegistrationFieldName

/**
 * Accepted by the validation but given no entry in the UI schema, so the captcha values can travel
 * with the code without being drawn as fields.
 */
const CAPTCHA_PROPERTIES: FormSchema['properties'] = {
  [CustomCustomerFieldType.CAPTCHA_TOKEN]: { type: 'string' },
  [CustomCustomerFieldType.CAPTCHA_TYPE]: { type: 'string' },
}

function reportClick(text: string) {
  reportRegistrationEvent(CommonEvent.ACTION_BUTTON, {
    event_action: RegistrationLabel.REGISTRATION_PHONE_CHECK_BUTTON_CLICK,
    click_text: text,
    method: PHONE_METHOD,
  })
}

export function usePhoneCheckStage() {
  const store = useSimplifiedRegistrationStore()
  const siteConfig = useSiteConfigStore()
  const { $t } = useI18n()
  const isHintDue = ref(false)

  const isPhoneCheckByCall = computed(() => store.phoneCheckType === PhoneCodeMethod.CALL_PASSWORD_CODE)
  const codeLength = computed(() => getPhoneCodeLength(store.phoneCheckType))
  // The schema and the input size below share one computed length, so they cannot disagree when
  // the type of check changes.
  const schema = computed(() => getPhoneCodeSchema(SMS_CODE, codeLength.value, CAPTCHA_PROPERTIES))
  const uiSchema = computed((): FormUiSchema => ({
    fields: {
      [SMS_CODE]: {
        title: $t('TOVU_SMS_CODE_FIELD_TITLE'),
        widget: FormControlType.SmsCode,
        options: { size: codeLength.value, autofocus: true },
      },
    },
    submitButton: { label: $t('TOVU_REGISTRATION_PHONE_CHECK_NEXT') },
  }))

  const checkProps = computed((): SmsNumberCheckProps => ({
    schema: schema.value,
    uiSchema: uiSchema.value,
    phone: store.submittedPhoneStarred,
    isPending: store.isFormPending,
    customErrors: store.regFormCustomErrors,
    timeLeft: store.resendSmsTimeOut,
    showButtonTime: siteConfig.smsResendCodeTimer,
    hintTimeout: siteConfig.suggestedEmailRegistrationTimeout,
    codeDeliveryMethod: store.codeDeliveryMethod,
    isNewTel: isPhoneCheckByCall.value,
  }))

  function goToChangePhone() {
    reportClick($t('TOVU_REGISTRATION_PHONE_CHANGE'))
    store.goToStage({ stage: RegistrationStage.ChangePhone })
  }

  function startAgainBy(type: CustomerRegistrationType) {
    // The type is set first, so that the main step opens with the right form.
    store.setCurrentRegistrationType(type)
    store.goToStage({ stage: RegistrationStage.Main })
  }

  function onCmsContentAction(action: string) {
    // The action names come from the content and have to match it to the letter. An unknown one is
    // ignored.
    if (action === 'registration-phone-check-go-to-phone-check-by-sms') {
      startAgainBy(CustomerRegistrationType.SIMPLE_PHONE)
    } else if (action === 'registration-phone-check-go-to-email-registration') {
      reportClick('Register via e-mail')
      startAgainBy(CustomerRegistrationType.SIMPLE_EMAIL)
    }
  }

  /** A failure is passed on to be shown: the countdown alone would say that a code is on its way. */
  async function resendPhoneCodeByType() {
    // The order matters: the second call prepares the re-entry of the password, so it must not run
    // while the countdown is still going. If a password is needed, the guest returns to the main
    // step and no code is requested.
    if (!store.hasTimerRemaining() && store.prepareResendPasswordReentryIfNeeded()) {
      return store.goToStage({ stage: RegistrationStage.Main })
    }
    // If the countdown was not restarted, the call ends here without a report, a request or an
    // error.
    if (!store.isTimerRestarted()) return
    reportClick($t('TOVU_RESEND_CODE'))

    // The overrides follow the spread so that they win over the stored values: the old code is
    // blanked and the step set back to the initial one, which makes this a request for a new code
    // and not a check of the last.
    const formData = { ...store.prevFormData, [SMS_CODE]: '', [STEP]: RegistrationFormStep.Initial }
    const options = { registrationType: store.registrationType, schemaId: store.currentFormProperties?.schemaId ?? '' }
    try {
      await store.onResendSmsCode(
        { formData, errors: null, customErrors: null, field: '' },
        options,
        store.phoneCheckType,
      )
    } catch (error) {
      // With the state gone on the server, another attempt from this step could not succeed, so
      // the registration starts over. The error is still thrown on afterwards, as the caller has
      // to show it.
      if (isRegistrationStateError(error)) await store.startOver()
      throw error
    }
  }

  return {
    checkProps,
    hintKey: computed(() =>
      isPhoneCheckByCall.value
        ? 'TOVU_PHONE_CHECK_BY_CALL_HINT_BLOCK_AFTER_TIMEOUT_V2'
        : 'TOVU_PHONE_CHECK_HINT_BLOCK_AFTER_TIMEOUT_V2',
    ),
    isShowHintBlockVisible: computed(() => siteConfig.isSuggestedEmailRegistrationEnabled && isHintDue.value),
    // The view decides when the hint is due, but that alone does not show it: the site setting
    // must allow it as well.
    changeShowHintBlock: (isDue: boolean) => void (isHintDue.value = isDue),
    goToChangePhone,
    resendPhoneCodeByType,
    onCmsContentAction,
  }
}
