import { useGraphqlClient } from '@/api/connection/apiClients'
import { TransactionGroup } from '@/api/enums/history'
import type { UiAccountType } from '@/api/enums/payments'
import { getMinimalCustomerHistoryItemForLog } from '@/api/operations/finance/history'
import type { MinimalBetHistoryItem } from '@/api/types/finance/historyLog'
import { logger } from '@/kernel/logging/logger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

type SelectedItemGetter = () => MinimalBetHistoryItem | null | undefined

const selectedItemKey = defineScoped('slip/selected-history-item', (): { get?: SelectedItemGetter } => ({}))

/** For the history, which tells the slip this way whose details are open. */
export function provideSelectedHistoryItem(get: SelectedItemGetter): void {
  useScoped(selectedItemKey).get = get
}

export function getSelectedHistoryItem(): MinimalBetHistoryItem | undefined {
  return useScoped(selectedItemKey).get?.() ?? undefined
}

/** What every report about a placed bet says of it. */
export function describePlacedBet(betId: number, details: MinimalBetHistoryItem) {
  return {
    bet_id: String(betId),
    bet_type: details.betType?.toLowerCase() ?? '',
    bet_total_odd: details.betClientPriceStr ?? '',
    bet_count: details.countItems ?? 1,
    bb_bet: details.betItems?.some(({ betBuilder }) => betBuilder) ?? false,
  }
}

/** Never fails: a report that cannot be made is not the customer's concern. */
export async function fetchBetDetailsForLog(
  betId: number,
  accountType?: UiAccountType | null,
): Promise<MinimalBetHistoryItem | undefined> {
  const options = { id: String(betId), accountType, group: TransactionGroup.BET, splitEventName: true }
  try {
    const answer = await getMinimalCustomerHistoryItemForLog(useGraphqlClient(), { options }, { silent: true })
    return answer?.item ?? undefined
  } catch (error) {
    logger.warn('Unable to fetch the bet details for a report', error)
    return undefined
  }
}
