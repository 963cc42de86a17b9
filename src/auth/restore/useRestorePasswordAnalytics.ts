/*
 * Turns what happens during a password restore into analytics events and hands them to `pushDL`.
 * `clickOf` fixes the event and yields one sender for main buttons and one for side actions, while
 * `wayOf` adds the label and method of the e-mail or phone way. The returned functions combine
 * these with their texts, so callers pass only what varies.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { LoginType } from '@/api/enums/auth'
import { CommonEvent, PassRecoveryEvent } from '@/vocabulary/analytics/dataLayerEvents'
import type { RestoreType } from './restoreFields'

const LOGIN_RESTORE_TABS_CLICKS = 'Login restore tabs clicks'
const LOGIN_RESTORE_VERIFICATION_CLICKS = 'Login restore verification clicks'
const LOGIN_RESTORE_VERIFICATION_ERROR = 'Login restore verification error'
const LOGIN_RESTORE_VERIFICATION_ERROR_CLICKS = 'Login restore verification error clicks'
const LOGIN_RESTORE_NEW_PASSWORD_SAVE_CLICKS = 'Login restore new password save clicks'
const LOGIN_RESTORE_NEW_PASSWORD_SET = 'Login restore new password set'
const EVENT_LABEL_TABS = 'Tabs'

const BY_PHONE = { event_label: 'Phone verification', method: 'Phone' }
const BY_EMAIL = { event_label: 'Email verification', method: 'Email' }

const wayOf = (type: RestoreType) => (type === LoginType.EMAIL ? BY_EMAIL : BY_PHONE)

export function useRestorePasswordAnalytics() {
  const { pushDL } = useAnalyticsService()

  // The action defaults to the verification clicks, so only clicks outside that step name their
  // own. `fields` is spread last and would win over the text or action if it carried the same key.
  const clickOf =
    (event: CommonEvent) =>
    (text: string, fields: object, action = LOGIN_RESTORE_VERIFICATION_CLICKS) =>
      pushDL(event, { click_text: text, event_action: action, ...fields })
  const mainClick = clickOf(CommonEvent.CTA_BUTTON)
  const sideClick = clickOf(CommonEvent.ACTION_BUTTON)

  function verificationError(way: object, code: string, message: string) {
    pushDL(PassRecoveryEvent.LOGIN_PASS_RECOVERY_VERIFICATION_ERROR, {
      event_action: LOGIN_RESTORE_VERIFICATION_ERROR,
      ...way,
      error_code: code,
      message,
    })
  }

  return {
    // The method doubles as the click text: the phone tab sends `Phone` with the label `Tabs`, and
    // no `method` field.
    tabClick: (tab: RestoreType) =>
      sideClick(wayOf(tab).method, { event_label: EVENT_LABEL_TABS }, LOGIN_RESTORE_TABS_CLICKS),
    // The label must follow the spread to replace the one of the way. For e-mail this gives the
    // label `Tabs` and the method `Email`.
    continueClick: (type: RestoreType) => mainClick('Continue', { ...wayOf(type), event_label: EVENT_LABEL_TABS }),
    phoneNextClick: () => mainClick('Next', BY_PHONE),
    phoneResendClick: (isCall: boolean) => sideClick(isCall ? 'Repeat call' : 'Resend', BY_PHONE),
    phoneViaSmsClick: () => sideClick('Via SMS', BY_PHONE),
    phoneViaEmailClick: () => sideClick('Via email', BY_PHONE),
    emailResendClick: () => sideClick('Resend email', BY_EMAIL),
    // `limit` matters only once it is reached: with 3 the message is `Wrong code entered 3 times`,
    // before that `Invalid code`.
    phoneVerificationError: (code: string, isLimitReached: boolean, limit: number) =>
      verificationError(BY_PHONE, code, isLimitReached ? `Wrong code entered ${limit} times` : 'Invalid code'),
    emailVerificationError: (code: string) => verificationError(BY_EMAIL, code, 'Link is invalid'),
    phonePasswordRecoveryClick: () => mainClick('Password recovery', BY_PHONE, LOGIN_RESTORE_VERIFICATION_ERROR_CLICKS),
    emailTryAgainClick: () => mainClick('Try again', BY_EMAIL, LOGIN_RESTORE_VERIFICATION_ERROR_CLICKS),
    saveClick: (type: RestoreType) => mainClick('Save', wayOf(type), LOGIN_RESTORE_NEW_PASSWORD_SAVE_CLICKS),
    recoverySuccess: (type: RestoreType) =>
      pushDL(PassRecoveryEvent.LOGIN_PASS_RECOVERY_SUCCESS, {
        event_action: LOGIN_RESTORE_NEW_PASSWORD_SET,
        ...wayOf(type),
      }),
  }
}
