/*
 * Builds the login form's UI schema as one computed value. The caller's refs, the site
 * configuration, the translations and the captcha type go in; widgets, defaults, hidden fields and
 * error texts come out. The active tab decides which login field stands beside the password, and
 * nothing here writes back to the state.
 */
import { computed, type Ref } from 'vue'
import { LoginType } from '@/api/enums/auth'
import { useCaptcha } from '@/auth/captcha/useCaptcha'
import { TextInputTypes } from '@/forms/inputs/core/inputTypes'
import { FormControlType } from '@/forms/schema/FormControlType'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormUiSchema, FormUiSchemaField } from '@/forms/schema/FormUiSchema'
import type { FormPhoneValue } from '@/forms/schema/phoneValue'
import { useFormDefaultPhoneValue } from '@/forms/server/useFormDefaultPhoneValue'
import { useFormPhoneErrorPatterns } from '@/forms/validation/errorPatterns'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { LOGIN_LABEL_KEYS, LoginFieldName, type LoginValues } from './loginFields'

/**
 * Refs rather than plain values, because the schema follows them: a value read once at the call
 * would freeze the defaults and the tab.
 */
interface LoginFormState {
  loginType: Ref<LoginType>
  phoneNumber: Ref<Partial<FormPhoneValue> | null>
  defaultFieldLogin: Ref<LoginValues>
  password: Ref<string>
  isPasswordConcealed: Readonly<Ref<boolean>>
}

/**
 * Spread first in each field's options, so that a field's own entries win over these.
 */
const INPUT_OPTIONS = { autofocus: false, autocomplete: 'off' }

export function useLoginUiSchema(state: LoginFormState) {
  const siteConfig = useSiteConfigStore()
  const { $t, $translate } = useI18n()
  const { getDefaultPhoneValueForForm } = useFormDefaultPhoneValue()
  const { phoneErrorPatterns } = useFormPhoneErrorPatterns()
  const { loginCaptchaType } = useCaptcha()
  const accountPatternError = $translate('TOVU_LOGIN_FORM_ERROR_PATTERN_ACCOUNT_NUMBER')

  // The cases cover each login type and there is no default, so under strict checks a new type
  // fails to compile here until it gets a field.
  function getLoginField(type: LoginType): FormUiSchemaField {
    const title = $t(LOGIN_LABEL_KEYS[type])
    switch (type) {
      // The phone's default comes from phoneNumber, not from defaultFieldLogin as on the other
      // tabs. A null number is passed on as an empty object.
      case LoginType.PHONE:
        return {
          widget: FormControlType.Phone,
          title,
          default: getDefaultPhoneValueForForm(state.phoneNumber.value ?? {}),
          options: {
            ...INPUT_OPTIONS,
            label: $t('TOVU_PHONE_NUMBER'),
            placeholder: $t('TOVU_PHONE_INPUT_PLACEHOLDER'),
          },
        }
      case LoginType.EMAIL:
        return {
          widget: FormControlType.SuggestEmail,
          title,
          default: state.defaultFieldLogin.value[type],
          options: {
            ...INPUT_OPTIONS,
            placeholder: $t('TOVU_EMAIL_INPUT_PLACEHOLDER'),
            suggestion: siteConfig.formsEmailHints,
          },
        }
      // A telephone input suits a login of digits only, and it still takes text, so a leading zero
      // is kept.
      case LoginType.ACCOUNT:
        return {
          widget: FormControlType.Text,
          title,
          default: state.defaultFieldLogin.value[type],
          options: { ...INPUT_OPTIONS, type: TextInputTypes.TEL, placeholder: title },
        }
    }
  }

  // Among these fields only the account number uses the Text widget, so its pattern message can be
  // set by widget: "12a4" fails the digits-only pattern and gets that text, while an email error
  // does not.
  return computed((): FormUiSchema => ({
    fields: {
      [LoginFieldName.LOGIN]: getLoginField(state.loginType.value),
      [LoginFieldName.PASSWORD]: {
        widget: FormControlType.Password,
        title: $t('JSPNAV_USTAT_PWD'),
        default: state.password.value,
        options: {
          ...INPUT_OPTIONS,
          placeholder: $t('TOVU_PASSWORD_INPUT_PLACEHOLDER'),
          hideValidation: true,
          hideVisibilityToggle: state.isPasswordConcealed.value,
        },
      },
      [LoginFieldName.CHECKBOX]: {
        widget: FormControlType.Checkbox,
        title: $t('JSP_LOGIN_SAVE_PASSWORD'),
        hidden: !siteConfig.isCasAuthEnabled,
        default: true,
        options: { id: 'cas-save-password-checkbox' },
      },
      [LoginFieldName.FINGERPRINT]: { hidden: true },
      [LoginFieldName.CAPTCHA_TYPE]: { hidden: true, default: loginCaptchaType.value },
    },
    validatorErrorPatterns: {
      byWidget: {
        ...phoneErrorPatterns.value,
        [FormControlType.Text]: { [FormErrorKeyword.Pattern]: accountPatternError.value },
      },
    },
  }))
}
