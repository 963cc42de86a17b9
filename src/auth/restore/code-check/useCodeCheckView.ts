/*
 * Prepares what the code check displays and keeps three flags of its own: whether an error is
 * shown, whether the code was refused and whether the hint was asked for. The form's events and
 * the caller's showRefusal change the first two, and the computed form schema turns them into an
 * error text and a disabled button. Number, code length and permission for the hint come from the
 * stores.
 */
import { computed, ref } from 'vue'
import { RestorePasswordFieldName as Field } from '@/auth/restore/restoreFields'
import { useRestorePasswordStore } from '@/auth/restore/useRestorePasswordStore'
import { getPhoneCodeLength, getPhoneCodeSchema } from '@/auth/sms/phoneCodeForm'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { FormOutput } from '@/forms/schema/FormOutput'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { phoneNumberStarModifier } from '@/kernel/text/masking'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

const HINT_KEYS = {
  pin: {
    call: 'TOVU_RESTORE_PIN_PHONE_CHECK_BY_CALL_HINT_BLOCK_AFTER_TIMEOUT_V2',
    sms: 'TOVU_RESTORE_PIN_PHONE_CHECK_HINT_BLOCK_TIMEOUT_V2',
  },
  password: {
    call: 'TOVU_RESTORE_PASSWORD_PHONE_CHECK_BY_CALL_HINT_BLOCK_AFTER_TIMEOUT_V2',
    sms: 'TOVU_RESTORE_PASSWORD_PHONE_CHECK_HINT_BLOCK_TIMEOUT_V2',
  },
}

/** What the code check shows: the number, the form with its error, and the hint at other ways. */
export function useCodeCheckView(props: { isPin?: boolean }) {
  const store = useRestorePasswordStore()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const { $t, $translate } = useI18n()
  const invalidCodeText = $translate('TOVU_INVALID_CODE')

  const isErrorShown = ref(false)
  /** The server has refused the code that stands in the field. */
  const isRefused = ref(false)
  const isHintAsked = ref(false)

  // The number being restored comes first, masked. If its prefix or suffix is empty, the
  // customer's own phone string is used instead.
  const phone = computed(() => {
    const { currentPhone } = store
    return currentPhone?.prefix && currentPhone.suffix
      ? phoneNumberStarModifier(currentPhone)
      : customer.phoneDecodedString
  })

  const size = computed(() => getPhoneCodeLength(store.phoneCheckType))
  const schema = computed(() => getPhoneCodeSchema(Field.CODE, size.value))

  // After a refusal the button stays disabled until the field changes, so the same wrong code
  // can't be sent twice in a row.
  const uiSchema = computed((): FormUiSchema => ({
    submitButton: { label: $t('TOVU_NEXT'), disabled: isRefused.value },
    fields: {
      [Field.CODE]: {
        widget: FormControlType.SmsCode,
        autofocus: true,
        options: { size: size.value, error: isErrorShown.value ? invalidCodeText.value : '' },
      },
    },
  }))

  /** Nothing while no hint is to be shown. */
  const hintKey = computed(() => {
    // For a PIN the site setting is skipped, but either way the email tab must be enabled, because
    // the hint offers the email as a way out.
    const isOffered = (props.isPin || siteConfig.isSuggestedEmailRegistrationEnabled) && store.isEmailTabEnabled
    if (!isOffered || !isHintAsked.value) return undefined
    // For example, isPin with isNewTel true picks the pin text for a call; a password with
    // isNewTel false picks the password text for an SMS.
    return HINT_KEYS[props.isPin ? 'pin' : 'password'][store.isNewTel ? 'call' : 'sms']
  })

  function showRefusal(isShown: boolean) {
    isRefused.value = isErrorShown.value = isShown
  }

  // Any input lifts the refusal, since the field no longer holds the refused code.
  function onInput({ errors }: FormOutput) {
    isErrorShown.value = Boolean(errors)
    isRefused.value = false
  }

  // Leaving the field can only add an error. Clearing it here would hide a refusal that still
  // holds.
  function onBlur({ errors }: FormOutput) {
    if (errors) isErrorShown.value = true
  }

  return {
    phone,
    schema,
    uiSchema,
    hintKey,
    hintTimeout: computed(() => siteConfig.suggestedEmailRegistrationTimeout),
    showHint: () => void (isHintAsked.value = true),
    showRefusal,
    onInput,
    onBlur,
  }
}
