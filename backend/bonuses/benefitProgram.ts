/*
 * Answers the benefit programme's requests with a fixed ladder of levels and one stored fact per
 * customer: whether participation was confirmed. Confirming sets that flag, and the next level
 * request reads it.
 */
import type {
  BenefitCustomerLevelResult,
  BenefitLevel,
  CollectRewardResult,
  ConfirmParticipationResult,
} from '@/api/types/gamification/benefitProgram'
import { defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { OperationError } from '@backend/core/OperationError'

/**
 * The index drives all the figures: turnover grows fivefold per level (1000, 5000, 25000) and
 * cashback is 1, 2 and 3 percent. levelId counts from 1 but order from 0.
 */
const LEVELS: BenefitLevel[] = ['Dusk', 'Moonlight', 'Midnight'].map((levelName, index) => ({
  levelId: index + 1,
  order: index,
  expectedTurnover: 1000 * 5 ** index,
  cashbackPercent: index + 1,
  viewSettings: { levelName },
  rewards: [],
}))

const useMembership = defineCustomerState(() => ({ confirmed: false }))

/** Every member stays on the first level. The site configuration leaves the programme off. */
export const benefitProgram = defineSubject({
  name: 'benefitProgram',

  operations: {
    getBenefitCustomerLevel(_: unknown, call): BenefitCustomerLevelResult {
      const { confirmed } = useMembership(requireCustomer(call))
      // Before confirmation there is no current level, and the first one is announced as next.
      const position = confirmed ? { currentLevelId: 1, nextLevelId: 2, currentCashbackPercent: 1 } : { nextLevelId: 1 }
      return { programEnabled: true, confirmed, levelSettings: LEVELS, ...position }
    },

    doConfirmParticipation(_: unknown, call): ConfirmParticipationResult {
      useMembership(requireCustomer(call)).confirmed = true
      return { confirmed: true }
    },

    doCollectReward(_: unknown, call): CollectRewardResult {
      requireCustomer(call)
      // The levels carry empty reward lists, so there is nothing that could be collected.
      throw new OperationError('REWARD_NOT_FOUND', 'There is no such reward.')
    },
  },
})
