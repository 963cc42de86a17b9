/*
 * Builds the wheel's analytics events from the store's current round and campaign and pushes them
 * to the data layer. Shared builders supply the label, the rest status, the spin count and the
 * remaining time, so a change to one of them reaches each event that uses it. The store is read at
 * the moment of the call, so an event must be reported before a reload or a logout replaces the
 * round it is about.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import {
  fortuneWheelAvailability,
  useFortuneWheelV2Store,
} from '@/gamification/games/wheels/v2/store/useFortuneWheelV2Store'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'

/** The events of the wheel's page, its top bar and its prize. */
export function useWheelAnalytics() {
  const store = useFortuneWheelV2Store()
  const { pushDL } = useAnalyticsService()

  const getLabel = () => `Fortune wheel modal | ${store.campaignId}`
  // Without a round, step is 0 and time_to_end is the text 'undefined'.
  const describeRound = (isResting: boolean) => ({
    event_label: getLabel(),
    status: isResting ? 'Recharging' : 'Active',
    step: store.round?.spinCount ?? 0,
    time_to_end: store.timeToEnd(store.round?.spinDeadline),
  })
  // String() turns a missing reward into the text 'undefined', while reward_type is then left
  // undefined.
  const describeWin = (isResting: boolean, description: string) => ({
    ...describeRound(isResting),
    reward_id: String(store.roundWinDetails?.rewardId),
    reward_type: store.roundWinDetails?.type,
    reward_description: description,
  })
  // Takes the fixed parts first and returns a function that waits only for the rest state; the
  // round is not read until that function runs.
  const click = (event: CommonEvent, action: string, clickText: string) => (isResting: boolean) =>
    pushDL(event, {
      event_action: action,
      click_text: clickText,
      ...describeRound(isResting),
      time_to_start: store.timeToEnd(store.round?.nextRoundStartAt),
    })

  return {
    reportSpinClick: click(CommonEvent.CTA_BUTTON, 'Promo fortune wheel spin click', 'Spin the Wheel'),
    reportRulesClick: click(CommonEvent.ACTION_BUTTON, 'Promo fortune wheel program rules click', 'Details'),
    reportCloseClick: click(CommonEvent.ACTION_BUTTON, 'Promo fortune wheel close click', 'Close'),
    reportAvailable: () =>
      pushDL(CommonEvent.SYSTEM_EVENT, {
        event_action: fortuneWheelAvailability,
        event_label: getLabel(),
        status: 'Available',
      }),
    reportWinView: (isResting: boolean, description: string) =>
      pushDL(MarketingEvent.PROMO_FORTUNE_WHEEL_WIN, {
        event_action: 'Promo fortune wheel win popup view',
        message: 'popup title',
        ...describeWin(isResting, description),
      }),
    reportWinClick: (event: CommonEvent, clickText: string, isResting: boolean, description: string) =>
      pushDL(event, {
        event_action: 'Promo fortune wheel win popup click',
        click_text: clickText,
        ...describeWin(isResting, description),
      }),
  }
}
