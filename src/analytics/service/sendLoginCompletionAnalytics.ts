/*
 * Reports a completed login to the web counter and to the data layer. The customer may be null,
 * which gives an empty `userId`. The fields of the request are picked one by one, so the rest of
 * the payload, such as the password, stays out of both reports.
 */
import type { CustomerData } from '@/api/types/customer/customerData'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { captchaChallengeWasShownKey } from '@/stores/storage/storageKeys'
import type { LoginRequest } from '@/stores/user/loginRequest'
import { AuthEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { pushDL } from './dataLayer'
import { push, yandexZInit } from './goals'

/** Synchronous on purpose: the user store removes the captcha mark right after it. */
export function sendLoginCompletionAnalytics({ loginMethod, payload }: LoginRequest, customer: CustomerData | null) {
  const method = payload.loginType ?? 'default'
  const userId = customer?.customerLogin ?? ''

  yandexZInit({
    userId,
    customerType: customer?.vipStatus,
    country: customer?.countryName,
    currentTheme: useAnalyticsCommonDataStore().theme,
  })
  pushDL(AuthEvent.LOGIN_EVENT, {
    login_type: loginMethod,
    captcha_type: payload.captchaType,
    method,
    event_action: 'Login completion',
    is_trusted: true,
    status: 'Success',
    userId,
  })
  const captchaChallengeWasShown = useSessionStorageManager().getItem(captchaChallengeWasShownKey)
  // The login method is itself a key of the goal: without a `loginType` the details are found
  // under `login.ok.default`. The captcha mark is passed on just as session storage holds it.
  push(YandexEvent.Z_LOGGED_IN, {
    login: { ok: { [method]: { captchaChallengeWasShown, captcha: payload.captchaType, loginType: loginMethod } } },
  })
}
