/*
 * Builds the data-layer pushes of the loyalty programme on one `send`, which adds the level name
 * and the action to the fields of the event. The level comes through a getter that is called at
 * each push, so these functions can be created before a status has loaded and still report the
 * current level.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'

/** The programme's data-layer events. Each names the customer's level. */
export function useLoyaltyAnalytics(getLevelName: () => string | null | undefined) {
  // `fields` is spread last and therefore wins over the common values. `sendLevelUpdate` relies on
  // this to replace `kLProgram`.
  const send = (event: string, action: EventActionGoogleAnalytics, fields: object) =>
    useAnalyticsService().pushDL(event, { kLProgram: getLevelName(), event_action: action, ...fields })
  const sendModalClick = (event: string, fields: object) =>
    send(event, EventActionGoogleAnalytics.EGS_LOYALTY_PROGRAM_MODAL_CLICK, fields)
  const sendButton = (clickText: string) =>
    sendModalClick(CommonEvent.ACTION_BUTTON, { event: CommonEvent.ACTION_BUTTON, click_text: clickText })

  return {
    // A customer without a level name is reported as "Unranked" here, while the other events pass
    // the missing name on as it is. `step` is the position among the levels, such as "3/5".
    sendLevelUpdate: (step: string) =>
      send(
        MarketingEvent.EGS_LOYALTY_PROGRAM_LEVEL_UPDATE,
        EventActionGoogleAnalytics.EGS_LOYALTY_PROGRAM_LEVEL_UPDATED,
        {
          kLProgram: getLevelName() || 'Unranked',
          step,
        },
      ),
    sendAnalyticsLoyaltyProgramOpenModal: (label: string) =>
      sendModalClick(MarketingEvent.EGS_LOYALTY_PROGRAM_MODAL, { event_label: label }),
    sendAnalyticsLoyaltyProgramLevelCard: (label: string, clickText?: string) =>
      send(
        MarketingEvent.EGS_LOYALTY_PROGRAM_LEVEL_CARD,
        EventActionGoogleAnalytics.EGS_LOYALTY_PROGRAM_LEVEL_CARD_CLICK,
        {
          event_label: label,
          click_text: clickText,
        },
      ),
    sendAnalyticsLoyaltyProgramActionButton: sendButton,
    sendAnalyticsLoyaltyProgramSwiperButton: sendButton,
    sendAnalyticsLoyaltyShopBonusesClick: () =>
      sendModalClick(CommonEvent.CTA_BUTTON, { event_label: 'Loyalty level update modal', click_text: 'My bonuses' }),
  }
}
