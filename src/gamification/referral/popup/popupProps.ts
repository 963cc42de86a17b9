/*
 * Builds the props of the referral pop-up from a referral record. The body gets the split steps
 * and the rewards, the header gets the progress and, once no step is marked as unsatisfied, the
 * success message.
 */
import type { ReferralRecord } from '@/api/types/gamification/referral'
import { getPlayerReward, getRewardTitle } from '@/gamification/referral/rewards/rewardTexts'
import { splitRequirements } from '@/gamification/referral/steps/requirements'
import type { TranslationFunction } from '@/stores/i18n/translator'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'
import { isAllSatisfied } from './isOfferWorthShowing'

export interface PopupHeaderProps {
  isOpen: boolean
  /** Puts the header in its success form. */
  successMessage: string
  /**
   * Counts from 1, and is 0 when there are no steps.
   */
  activeStep: number
  stepCount: number
}

export function getBodyProps(
  { referralDetails, rewards }: ReferralRecord,
  translate: TranslationFunction,
  formatMoney: MoneyFormatter,
  locale: string,
) {
  // The reward in the details gives the label; as long as it is missing, the referralReward flag
  // is true.
  const granted = referralDetails?.referralReward
  return {
    ...splitRequirements(referralDetails?.requirements, translate, formatMoney),
    rewards: {
      referralReward: !granted,
      table: getPlayerReward(rewards, translate, formatMoney, locale),
      rewardLabel: getRewardTitle(translate, locale, granted),
      showTitle: true,
    },
  }
}

export function getHeaderProps(isOpen: boolean, referral: ReferralRecord, rewardLabel: string): PopupHeaderProps {
  const requirements = referral.referralDetails?.requirements ?? []
  const done = requirements.filter(({ satisfied }) => satisfied).length
  // With 1 of 3 steps done the active step is 2; with all 3 done the cap holds it at 3.
  return {
    isOpen,
    successMessage: isAllSatisfied(referral) ? rewardLabel : '',
    activeStep: Math.min(done + 1, requirements.length),
    stepCount: requirements.length,
  }
}
