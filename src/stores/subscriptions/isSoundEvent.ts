import type { SubscriptionMethod } from '@/api/types/subscriptions'
import { type Guard, isNullOrUndefined, isNumber, isRecord, isString, isTimestamp } from '@/kernel/guards/guards'
import { bindIsArrayOf } from '@/kernel/guards/listGuards'
import { type FieldGuard, isValidInterface } from '@/kernel/guards/recordGuards'

const optionalNumber: Guard<unknown>[] = [isNullOrUndefined, isNumber]

/** The fields that subscribers compute with. The other events only tell them to load something anew. */
const fieldGuards: Partial<Record<SubscriptionMethod, Record<string, FieldGuard<unknown>>>> = {
  onBalanceChange: { date: isTimestamp, walletTypeId: isString, availableBalance: isNumber },
  onExperimentStateChanged: { experiments: [isNullOrUndefined, bindIsArrayOf(isRecord)] },
  onSportBonusWagerUpdated: {
    currentWagerAmount: optionalNumber,
    currentWagerBetCount: optionalNumber,
    currentWagerDepositSum: optionalNumber,
  },
  onWagerUpdated: { currentWagerAmount: optionalNumber, resultWagerAfter: optionalNumber },
}

/** Whether a subscriber can take what a frame carries for `method`. A frame may carry no event at all. */
export function isSoundEvent(method: SubscriptionMethod, event: unknown): boolean {
  return isNullOrUndefined(event) || isValidInterface<Record<string, unknown>>(event, fieldGuards[method] ?? {})
}
