/*
 * Reports what the customer does on the advent map to the analytics data layer.
 * useAdventMapAnalytics returns one push function per kind of click, and each builds its payload
 * at the moment of the call. Prize events share the reward fields made by getRewardData, so a
 * prize is described the same way whether it is collected, used or asked about.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { DateTime } from '@/kernel/time/DateTime'
import { useI18n } from '@/stores/i18n/useI18n'
import { AdventEvent, CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { EventActionGoogleAnalytics } from '@/vocabulary/analytics/EventActionGoogleAnalytics'
import type { AdventMapPrize } from './useAdventMapPrizes'

/**
 * The values themselves are sent as event_label, so rewording one changes what is reported.
 */
export enum AdventMapReceiveGiftSource {
  GIFT = 'Cell gift',
  ACTION_PANEL = 'Action panel gift',
}

/**
 * Sent as event_action for events that have no such name in the shared vocabulary; the strings are
 * part of the reported data.
 */
enum AdventMapAnalyticsAction {
  OBTAIN_REWARD = 'Advent calendar obtain reward',
  APPLIED_REWARD = 'Advent calendar applied reward',
  REWARD_INFO = 'Advent calendar info click',
  PROMO_DETAILS = 'Advent calendar promo details click',
  ANIMATION_CLICK = 'Advent calendar animation click',
}

/**
 * The title is the one shown on the card, and is an empty string for a reward without visual
 * details.
 */
function getRewardData({ rewardId, rewardType, title }: AdventMapPrize) {
  return { reward_id: rewardId, reward_type: rewardType, reward_description: title }
}

/**
 * Joins day, month and full year with slashes; the year is read in the device's own time zone.
 */
function formatAdventMapCellDate(date: Date): string {
  return `${DateTime.getPrettyDay(date)}/${DateTime.getPrettyMonth(date)}/${date.getFullYear()}`
}

export function useAdventMapAnalytics() {
  const analytics = useAnalyticsService()
  const { $t } = useI18n()

  return {
    // The gift on the map has a fixed click text, while the panel's button reports its translated
    // label. The date is that of the click by the device's clock.
    pushReceiveGift: (source: AdventMapReceiveGiftSource) =>
      analytics.pushDL(AdventEvent.ADVENT_RECEIVE_ACTION, {
        click_text: source === AdventMapReceiveGiftSource.GIFT ? 'Open gift' : $t('TOVU_LANDING_ADVENT_MAP_GET_GIFT'),
        event_action: AdventEvent.ADVENT_RECEIVE_LABEL,
        event_label: source,
        cell_date: formatAdventMapCellDate(new Date()),
      }),
    pushObtainReward: (prize: AdventMapPrize) =>
      analytics.pushDL(AdventEvent.ADVENT_OBTAIN_REWARD_ACTION, {
        click_text: $t('TOVU_LANDING_ADVENT_PRIZE_CARD_GET_BUTTON'),
        event_action: AdventMapAnalyticsAction.OBTAIN_REWARD,
        ...getRewardData(prize),
      }),
    pushAppliedReward: (prize: AdventMapPrize) =>
      analytics.pushDL(AdventEvent.ADVENT_APPLIED_REWARD_ACTION, {
        click_text: $t('TOVU_LANDING_ADVENT_PRIZE_CARD_BONUSES_BUTTON'),
        event_action: AdventMapAnalyticsAction.APPLIED_REWARD,
        ...getRewardData(prize),
      }),
    // The click text is fixed here, so it does not vary with the language as the translated labels
    // do.
    pushRewardInfoClick: (prize: AdventMapPrize) =>
      analytics.pushDL(CommonEvent.ACTION_BUTTON, {
        click_text: 'More info',
        event_action: AdventMapAnalyticsAction.REWARD_INFO,
        ...getRewardData(prize),
      }),
    pushPromoDetailsClick: () =>
      analytics.pushDL(CommonEvent.ACTION_BUTTON, {
        click_text: $t('TOVU_LANDING_ADVENT_MAP_PROMO_ABOUT'),
        event_action: AdventMapAnalyticsAction.PROMO_DETAILS,
      }),
    pushSupportClick: () =>
      analytics.pushDL(CommonEvent.SUPPORT_INTERACTION, {
        click_text: $t('TOVU_LANDING_ADVENT_CONTACT_SUPPORT'),
        event_action: EventActionGoogleAnalytics.SUPPORT_BUTTON_CLICK,
        event_label: 'Advent calendar click',
      }),
    pushLoginClick: () =>
      analytics.pushDL(CommonEvent.CTA_BUTTON, {
        click_text: $t('TOVU_LANDING_ADVENT_LOGIN'),
        event_action: EventActionGoogleAnalytics.LOGIN_START_CLICK,
        event_label: 'Advent calendar',
      }),
    // Turned into a string because the label of the other events is text too: a score of 0 is sent
    // as '0'.
    pushAnimationClick: (score: number) =>
      analytics.pushDL(CommonEvent.ACTION_BUTTON, {
        event_action: AdventMapAnalyticsAction.ANIMATION_CLICK,
        event_label: String(score),
      }),
  }
}
