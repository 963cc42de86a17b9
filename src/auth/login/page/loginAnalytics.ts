/*
 * Reports what visitors do on the login page. Each function fetches the analytics service when
 * called, sends its data layer event and returns nothing; no state is kept between calls. A failed
 * login also goes to Yandex, and a click on registration may also go to the click map.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { LoginInput } from '@/api/types/auth/login'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import type { LoginMethod } from '@/stores/user/loginRequest'
import { AuthEvent, CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

export function reportLoginPageShown(transferredFields?: boolean): void {
  useAnalyticsService().pushDL(AuthEvent.LOGIN_START, {
    event_action: 'Login start',
    transferred_fields: transferredFields,
  })
}

/**
 * Takes just the login type and the captcha type from the input, so its username and password stay
 * out of the events.
 */
export function reportLoginError(error: AbstractError, login: LoginInput, loginMethod: LoginMethod): void {
  const analytics = useAnalyticsService()
  const { message } = error
  const code = error.code.toString()
  analytics.push(YandexEvent.Z_LOGGED_IN, { login: { error: { message, code } } })
  // method is the kind of login typed, such as EMAIL, while login_type is the way of logging in.
  // Without a captcha the type is sent as null and not left out.
  analytics.pushDL(AuthEvent.LOGIN_ERROR, {
    event_action: 'Login error',
    status: 'Error',
    method: login.loginType,
    login_type: loginMethod,
    captcha_type: login.captchaType ?? null,
    error_code: code,
    message,
  })
}

export function reportRegistrationClick(click: { text: string; formName: string; routeName?: string }): void {
  const analytics = useAnalyticsService()
  analytics.pushDL(CommonEvent.CTA_BUTTON, {
    click_text: click.text,
    event_action: EventActionGoogleAnalytics.REGISTRATION_START_CLICK,
    event_label: 'Login modal',
    reg_form_name: click.formName,
  })
  // The click map is keyed by route, so a click without a route name is left out of it.
  if (click.routeName) analytics.clickMap({ registration: { pageLoginRegistration: click.routeName } })
}

export function reportForgottenPasswordClick(): void {
  useAnalyticsService().pushDL(CommonEvent.SYSTEM_EVENT, {
    event_action: 'Login forgotten password click',
    click_text: 'Forgot your password?',
  })
}
