/*
 * Works a progress event into a bonus without changing the bonus it was given. Each wager
 * requirement picks the event's figure that suits its type and is copied with its new value and
 * percent, and the first percent found becomes the progress of the whole bonus.
 */
import { RequirementType } from '@/api/enums/bonuses'
import type { CustomerBonusRequirement } from '@/api/types/bonuses/bonuses'
import type { CustomerSportBonus } from '@/api/types/promotions/promotions'

export type WagerProgressData = Record<'currentWagerAmount' | 'currentWagerBetCount' | 'currentWagerDepositSum', number>

function getCurrentValue(type: RequirementType, data: WagerProgressData): number {
  if (type === RequirementType.BET_AMOUNT) return data.currentWagerAmount
  if (type === RequirementType.BET_COUNT) return data.currentWagerBetCount
  if (type === RequirementType.DEPOSIT) return data.currentWagerDepositSum
  // For other types the first figure that is not zero counts, in the order amount, bet count,
  // deposit sum.
  return data.currentWagerAmount || data.currentWagerBetCount || data.currentWagerDepositSum
}

/** Only a requirement that the event moves, and that has a goal, gives a percent. */
function advance(requirement: CustomerBonusRequirement, data: WagerProgressData) {
  const current = getCurrentValue(requirement.type, data)
  const required = Number(requirement.requiredValue)
  // Written as a negation so that NaN is turned away along with zero and negative numbers; the
  // requirement then stays as it was.
  if (!(current > 0)) return { requirement }
  if (!(required > 0)) return { requirement: { ...requirement, currentValue: String(current) } }
  // 30 of 80 is 37.5 and rounds to 38. 120 of 80 is capped at 100, and the current value below is
  // capped at 80 with it.
  const percent = Math.min(100, Math.round((current / required) * 100))
  const currentValue = String(Math.min(current, required))
  return { requirement: { ...requirement, currentValue, progressBarValue: percent }, percent }
}

export function withWagerProgress(bonus: CustomerSportBonus, data: WagerProgressData): CustomerSportBonus {
  const steps = (bonus.wager?.requirements ?? []).map((requirement) => advance(requirement, data))
  // Compared with undefined because 0 is a real percent: 1 of 1000 rounds to 0 and still replaces
  // the old progress. Without any percent the bonus keeps the progress it had.
  const percent = steps.find((step) => step.percent !== undefined)?.percent
  return {
    ...bonus,
    wagerProgress: percent ?? bonus.wagerProgress,
    wagerProgressPercent: percent ?? bonus.wagerProgressPercent,
    wager: { ...bonus.wager, requirements: steps.map(({ requirement }) => requirement) },
  }
}
