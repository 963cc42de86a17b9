/*
 * Reports the course of a registration to the data layer, the web counter and AppsFlyer. One
 * outcome often becomes several events, since a finished registration also signs the customer in
 * and a failed one also counts as a failed login. Small helpers build the parts that outcomes
 * share, so the success and the automatic login paths send the same shapes. Customer details are
 * read from the store at the moment of the call, so the store must be filled before a success is
 * reported.
 */
import { useAppsflyer } from '@/analytics/attribution/useAppsflyer'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CustomerRegistrationType } from '@/api/enums/auth'
import { useCaptcha } from '@/auth/captcha/useCaptcha'
import { useRegistrationIdleRedirectStore } from '@/auth/registration/useRegistrationIdleRedirectStore'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { getOAuthProviderLabel } from '@/stores/auth/oauthProviders'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { captchaChallengeWasShownKey } from '@/stores/storage/storageKeys'
import { LoginMethod } from '@/stores/user/loginRequest'
import { AuthEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import {
  getRegistrationMethod,
  getRegistrationTypeAppsFlyer,
  RegistrationLabel,
  registrationTypeFormat,
} from './registrationLabels'

/**
 * The caller gathers these values, while the duration and the customer's status and country are
 * looked up during the report.
 */
export interface RegistrationSuccessReport {
  userId: string
  firstTheme: string
  theme: string
  registrationType: CustomerRegistrationType
  bonusCode: string | null
  oAuthProvider: string | null
  countryCode: string
  regFormName: string
}

/** The submit that an error belongs to. */
export interface RegistrationAttempt {
  bonusCode: string | null
  firstTheme: string
  /** A phone check code was sent. */
  isPhoneCheck: boolean
  /**
   * Also serves as the key under which the web counter files the error.
   */
  method: string
  formName: string
}

/**
 * Common to both login events; each adds its own action and method.
 */
const TRUSTED_LOGIN = { is_trusted: true, login_type: LoginMethod.DEFAULT, status: 'Success' }

export function useRegistrationAnalytics() {
  const { push, pushDL, clickMap, yandexZInit } = useAnalyticsService()
  const customer = useCustomerDataStore()
  const { registrationCaptchaType } = useCaptcha()

  // Reaches the data layer only. The web counter gets its error from registrationFormError.
  function pushError(attempt: RegistrationAttempt, message: string, code: string) {
    pushDL(AuthEvent.CUSTOMER_REGISTRATION_ERROR, {
      status: 'Error',
      event_action: 'Registration error',
      method: attempt.method,
      first_theme: attempt.firstTheme,
      bonus_code: attempt.bonusCode,
      phone_check: attempt.isPhoneCheck,
      message,
      error_code: code,
      reg_form_name: attempt.formName,
    })
  }

  // The way of signing in becomes a key: "byPhone" gives login, ok, byPhone and then the details.
  // Whether a captcha challenge was shown is read from the session storage now.
  function pushLoggedIn(way: string) {
    const details = {
      captchaChallengeWasShown: useSessionStorageManager().getItem(captchaChallengeWasShownKey),
      captcha: registrationCaptchaType.value,
      loginType: LoginMethod.DEFAULT,
    }
    push(YandexEvent.Z_LOGGED_IN, { login: { ok: { [way]: details } } })
  }

  // Takes the id and the theme from the caller, but the status and the country from the customer
  // store.
  function introduceCustomer(userId: string, currentTheme: string) {
    yandexZInit({ userId, customerType: customer.vipStatus, country: customer.countryName, currentTheme })
  }

  // Sends the failure twice, once under the given registration key and once as a login error, so
  // that both counter reports see it.
  function registrationFormError(message: string, code: string, key: string) {
    push(YandexEvent.Z_QX_REGISTRATION_ERROR, { registration: { [key]: { error: { message, code } } } })
    push(YandexEvent.Z_LOGGED_IN, { login: { error: { message, code } } })
  }

  // The data layer gets the caller's code text, the web counter the error's own code.
  function registrationError(error: AbstractError, attempt: RegistrationAttempt, codeText: string) {
    pushError(attempt, error.message, codeText)
    registrationFormError(error.message, error.code.toString(), attempt.method)
  }

  function registrationMissingDetailsError(message: string, code: string) {
    pushDL(AuthEvent.REGISTRATION_MISSING_DETAILS_ERROR, {
      event_action: RegistrationLabel.REGISTRATION_MISSING_DETAILS_ERROR,
      error_code: code,
      message,
    })
  }

  // An empty bonus code is sent as null, so that no code has a single form in the reports.
  function setMetrikaBonusCode(entered: { registrationType: CustomerRegistrationType; bonusCode: string }) {
    const details = { bonusCodeDetails: { bonusCode: entered.bonusCode || null } }
    push(YandexEvent.Z_BONUS_CODE, { registration: { [registrationTypeFormat(entered.registrationType)]: details } })
  }

  function registrationSuccess(report: RegistrationSuccessReport) {
    const { userId, firstTheme, theme, registrationType, oAuthProvider } = report
    // Read once, so the data layer and the counter carry the same number.
    const duration = useRegistrationIdleRedirectStore().getDurationRegistrationInSeconds()
    const counterLabel = registrationTypeFormat(registrationType)

    // A provider, when given, names the method and rules out a phone check. Without one,
    // phone_check is true for every type except e-mail.
    pushDL(AuthEvent.CUSTOMER_REGISTERED, {
      event_action: 'Registration completion',
      method: oAuthProvider ? getOAuthProviderLabel(oAuthProvider) : getRegistrationMethod(registrationType),
      first_theme: firstTheme,
      bonus_code: report.bonusCode,
      status: 'Success',
      phone_check: !oAuthProvider && registrationType !== CustomerRegistrationType.SIMPLE_EMAIL,
      duration,
      reg_form_name: report.regFormName,
    })
    // Registration ends signed in, so a login event follows with the automatic method.
    pushDL(AuthEvent.LOGIN_EVENT, {
      ...TRUSTED_LOGIN,
      event_action: 'Login completion | Registration',
      method: RegistrationLabel.AUTO_LOGIN,
    })
    // Both themes are put in lower case. A first theme "Light" and a current theme "Dark" give {
    // light: { registration: 'dark' } }.
    push(YandexEvent.Z_AB_TEST_NEW_USERS, {
      ab_test_light_mode: { [firstTheme.toLowerCase()]: { registration: theme.toLowerCase() } },
    })
    push(YandexEvent.Z_QX_REGISTRATION_OK, { registration: { [counterLabel]: 'ok' } })
    // The duration is the key and the customer the value: 42 seconds for user "7" gives { 42: '7'
    // }.
    push(YandexEvent.Z_DURATION_REGISTRATION, { registration: { durationRegistration: { [duration]: userId } } })
    pushLoggedIn(counterLabel)
    introduceCustomer(userId, theme)
  }

  // For someone who turns out to have an account already. No registration event is sent, only the
  // login ones, and the id comes from the customer store because there is no report to take it
  // from.
  function registrationAutoLoginSuccess(theme: string) {
    introduceCustomer(customer.login, theme)
    pushDL(AuthEvent.LOGIN_EVENT, {
      ...TRUSTED_LOGIN,
      event_action: 'Login completion',
      method: RegistrationLabel.ALREADY_REGISTERED,
      captcha_type: registrationCaptchaType.value,
    })
    pushLoggedIn(RegistrationLabel.ALREADY_REGISTERED)
  }

  function setMetrikaRegistrationSuccess({ registrationType }: { registrationType: CustomerRegistrationType }) {
    const method = getRegistrationTypeAppsFlyer(registrationType)
    // Not awaited, so the caller does not wait for AppsFlyer.
    void useAppsflyer().trackRegistration({ login: customer.login, method, country: customer.country })
  }

  return {
    registrationError,
    // Goes to the data layer alone, with a fixed message and code, since no server error exists
    // here.
    registrationValidationError: (attempt: RegistrationAttempt) =>
      pushError(attempt, 'Required fields are not filled', 'FORM_VALIDATION_ERROR'),
    registrationMissingDetailsError,
    registrationFormError,
    registrationSubmit: () => clickMap({ registration: 'registrationPage' }),
    registrationSuccess,
    registrationAutoLoginSuccess,
    setMetrikaBonusCode,
    setMetrikaPhoneCheck: (label: string) =>
      push(YandexEvent.Z_PHONE_CHECK, { registration: { byPhone: { phoneCheck: { [label]: true } } } }),
    setMetrikaRegistrationSuccess,
  }
}
