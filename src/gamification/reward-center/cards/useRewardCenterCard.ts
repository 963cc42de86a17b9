/*
 * Turns a reward card into what its tile needs: a translated title, one label, and whether it is
 * locked or can be tapped. The card comes through a getter that each computed calls for itself, so
 * the results follow a card that is replaced.
 */
import { computed } from 'vue'
import { RewardCenterId } from '@/api/enums/loyalty'
import { CashbackStatusType } from '@/bonuses/cashback/CashbackStatusType'
import type { RewardCard } from '@/gamification/reward-center/useRewardCenterStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { getRewardLook } from './rewardLooks'

/**
 * The cashback source gives a status in place of a `value`, and this record turns it into a key.
 */
const CASHBACK_LABELS: Record<CashbackStatusType, string> = {
  [CashbackStatusType.NOT_ACTIVE]: 'RC_CASHBACK_STATUS_NO_ACTIVE',
  [CashbackStatusType.COLLECT]: 'RC_CASHBACK_STATUS_COLLECT',
  [CashbackStatusType.CONFIRMED]: 'RC_CASHBACK_STATUS_CONFIRMED',
  [CashbackStatusType.WAGERING]: 'RC_CASHBACK_STATUS_WAGERING',
}

export function useRewardCenterCard(getCard: () => RewardCard) {
  const { $t } = useI18n()
  const translate = (key?: string) => (key ? $t(key) : '')

  // The first match wins: still to come, then the figure, then the cashback status, then the
  // look's own label.
  function getLabel({ type, value, isComingSoon, cashbackStatus }: RewardCard): string | number {
    if (isComingSoon) return $t('RC_DEFAULT_STATUS_SOON')
    // `??` lets a figure of 0 through, so a customer with no bonuses reads 0 and not the fallback.
    return value ?? translate(cashbackStatus ? CASHBACK_LABELS[cashbackStatus] : getRewardLook(type)?.label)
  }

  return {
    title: computed(() => translate(getRewardLook(getCard().type)?.title)),
    label: computed(() => getLabel(getCard())),
    isLocked: computed(() => getCard().isComingSoon && !getCard().isPending),
    /** The calendar has a page of its own about what is to come. */
    isTappable: computed(() => {
      // Locked and tappable are not opposites: a calendar that is coming soon and not pending is
      // both.
      const { type, isComingSoon, isPending } = getCard()
      return !isComingSoon || !!isPending || type === RewardCenterId.ADVENT_CALENDAR
    }),
  }
}
