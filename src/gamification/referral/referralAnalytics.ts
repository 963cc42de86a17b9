/*
 * Sends the referral programme's analytics in two forms: goals as a nested object, and clicks as
 * an action with a label and optional fields. The service is fetched at each report and not when
 * the module loads.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

export enum ReferFriendShareLink {
  SHARE_BUTTON = 'shareButton',
  ADD_FRIEND = 'addFriend',
}

/** Where in the programme a click happened. */
export enum ReferralEventLabel {
  PROFILE = 'Referral program profile',
  DETAILS = 'Referral program details modal',
  FRIENDS = 'Referral program invited friends list',
  SHARING = 'Social sharing modal',
  INVITATION = 'Shared referral program',
}

export function reportReferralGoal(referFriendProgram: object): void {
  useAnalyticsService().push(YandexEvent.Z_REFER_FRIEND, { referFriendProgram })
}

/**
 * Takes the event first and returns the function that reports under it. The extra fields are
 * spread last, so one named event_action or event_label would replace the argument.
 */
const reportAs =
  (event: CommonEvent) =>
  (action: string, label: ReferralEventLabel, fields: object = {}) =>
    useAnalyticsService().pushDL(event, { event_action: action, event_label: label, ...fields })

export const reportReferralAction = reportAs(CommonEvent.ACTION_BUTTON)
export const reportReferralCta = reportAs(CommonEvent.CTA_BUTTON)

export function reportInfoClick(page: 'mainPage' | 'noAccessPage', info: string): void {
  reportReferralAction('Promo referral program info click', ReferralEventLabel.DETAILS)
  // The page becomes the key: 'mainPage' with 'banner' gives { mainPage: { info: 'banner' } }.
  reportReferralGoal({ [page]: { info } })
}
