import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import type { BonusGameCalculation, BonusGameRoundState } from '@/api/types/gamification/fortuneWheels'

/** The current round of a first-generation fortune wheel. */
export const getRounds = defineQuery<{ campaignId: number }, BonusGameRoundState>({
  name: 'getRounds',
  path: 'bonusGame.getRounds',
  input: 'RoundsRequest!',
  select: `
    key
    round {
      roundId campaignStartDate campaignEndDate actualRoundStartDate actualRoundNumber roundsCount deposit
      canPurchaseAdditionalRound dayNumber active
      rewards { rewardId order type imageData { src } }
      calculatedResult {
        details { bonusAmount bonusPointMultiplier customerCurrency freespinCount rewardType game { name id } }
      }
    }
  `,
})

/** Plays the round and answers its reward. */
export const doCalculateRound = defineMutation<{ campaignId: number; key: string }, BonusGameCalculation>({
  name: 'doCalculateRound',
  path: 'bonusGame.calculateRound',
  input: 'CalculateRoundRequest!',
  select: `
    roundId calculatedAt rewardId
    details { rewardType freespinCount bonusAmount customerCurrency bonusPointMultiplier game { id name } }
  `,
  sendOnce: true,
})
