/*
 * Turns each moment of unlinking an account into one pushDL call. Every returned function ends in
 * track, which adds the provider's label to the payload; trackStep and trackUnlinkModalActionClick
 * only fill in parts of that payload beforehand.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { getOAuthProviderLabel } from '@/stores/auth/oauthProviders'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export function useLinkedAccountsAnalytics() {
  const { pushDL } = useAnalyticsService()

  // The label is written after the spread, so a payload with a method of its own would be
  // overruled.
  const track = (event: CommonEvent, provider: string, payload: Record<string, string>) =>
    pushDL(event, { ...payload, method: getOAuthProviderLabel(provider) })
  // Takes its arguments in two rounds: the step is fixed while the returned object is built, the
  // provider comes with each later call.
  const trackStep = (step: string) => (provider: string) =>
    track(CommonEvent.LINKED_ACCOUNT, provider, { event_action: 'Unlink account', step })
  const trackUnlinkModalActionClick = (provider: string, text: string, action: string) =>
    track(CommonEvent.ACTION_BUTTON, provider, {
      click_text: text,
      event_action: action,
      event_label: 'Account unlinking confirmation popup',
    })

  return {
    trackUnlinkAccountStart: trackStep('Start'),
    trackUnlinkAccountConfirm: trackStep('Confirm'),
    trackUnlinkAccountSuccess: trackStep('Success'),
    trackInfoClick: (provider: string) => track(CommonEvent.LINKED_ACCOUNT, provider, { event_action: 'Info click' }),
    trackUnlinkConfirmPopupView: (provider: string) =>
      track(CommonEvent.SYSTEM_POPUP, provider, { event_action: 'Account unlinking confirmation popup view' }),
    trackUnlinkModalActionClick,
    trackUnlinkModalClose: (provider: string, text: string) =>
      trackUnlinkModalActionClick(provider, text, 'Close click'),
  }
}
