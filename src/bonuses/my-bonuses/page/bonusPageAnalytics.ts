import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CustomerBonusState } from '@/api/enums/bonuses'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { describeReward } from '@/bonuses/my-bonuses/describeReward'
import { useProfileBonusesStore } from '@/bonuses/my-bonuses/useProfileBonusesStore'
import type { AbstractError } from '@/kernel/errors/AbstractError'
import { DAY_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { CommonEvent, MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

const describeBonus = (bonus: CustomerBonus) => describeReward(bonus, useProfileBonusesStore().activeTab)

function describeTimeLeft({ availableBefore }: CustomerBonus) {
  if (!availableBefore) return { status: 'Expired', time_to_start: '' }
  const days = Math.max(0, Math.floor((availableBefore - ServerDate.now()) / DAY_MS))
  return { status: 'In progress', time_to_start: '', time_to_end: `${days} days` }
}

export function reportRefusalView(bonus: CustomerBonus, message: string): void {
  useAnalyticsService().pushDL(CommonEvent.SYSTEM_POPUP, {
    event_action: 'Promo alert popup view',
    message,
    ...describeBonus(bonus),
    ...describeTimeLeft(bonus),
  })
}

export function reportRefusalClick(event: CommonEvent, bonus: CustomerBonus, clickText: string): void {
  useAnalyticsService().pushDL(event, {
    event_action: 'Promo alert popup modal click',
    click_text: clickText,
    ...describeBonus(bonus),
    ...describeTimeLeft(bonus),
    reward_type: bonus.availableBonusType,
  })
}

/** The reports count a collection among the declines too. */
export function reportDecline(bonus: CustomerBonus, error?: AbstractError): void {
  useAnalyticsService().pushDL(MarketingEvent.PROMO_BONUS_DECLINE, {
    event_action: 'Promo bonus decline completed',
    event_label: error ? 'Error' : 'Success',
    status: error || bonus.bonusState === CustomerBonusState.ACTIVE ? 'In progress' : 'Not started',
    ...describeBonus(bonus),
    ...(error && { error_code: error.code.toString(), message: error.message }),
  })
}

export function reportRejection({ campaignName, stepNumber, stepCount }: CustomerBonus): void {
  const bonusRejection = { [campaignName ?? '']: `${stepNumber ?? 0}/${stepCount ?? 0}` }
  useAnalyticsService().push(YandexEvent.Z_BONUS_REJECTION, { bonuses: { bonusRejection } })
}
