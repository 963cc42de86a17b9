import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type { FortuneWheelRoundState } from '@/api/types/gamification/fortuneWheels'

/** The current round of the fortune wheel, with its rewards. */
export const getRound = defineQuery<NoInput, FortuneWheelRoundState>({
  name: 'getRound',
  path: 'fortuneWheel.round',
  select: `
    available
    round {
      campaignId terms spinCount spinDeadline nextRoundStartAt
      rewards {
        rewardId text type
        details { bonusFormula bonusAmountPercent maxBonusAmount bonusAmount freespinCount currency }
      }
    }
  `,
})

/** Spins the wheel and answers the reward's id. */
export const doSpin = defineMutation<{ campaignId: number }, { reward: { rewardId: number } }>({
  name: 'doSpin',
  path: 'fortuneWheel.spin',
  input: 'SpinFortuneWheelRequest!',
  select: 'reward { rewardId }',
  sendOnce: true,
})
