import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerHistoryFilterType, HistoryFilter } from '@/api/enums/history'
import { getCustomerHistoryList } from '@/api/operations/finance/history'
import type { RegisterShopOrderResult } from '@/api/types/bonuses/loyaltyPoints'
import { findBox } from '@/gamification/lootboxes/store/lootboxRequests'
import { readHistoryList } from '@/history/store/historyAnswers'

/**
 * The order that the server has taken although its answer was lost, by its row in the history. Without it nothing would
 * lead to a box that has been paid for. `since` is the server's time at the press.
 */
export async function findLostOrder(price: number, since: number): Promise<RegisterShopOrderResult | undefined> {
  const latest = { filter: HistoryFilter.ZERADURO, page: 0, rows: 1, splitEventName: true }
  // The phone may have slept before it heard that the answer was lost.
  const options = { ...latest, dateType: CustomerHistoryFilterType.DAY, dateRange: 1 }
  const answer = await getCustomerHistoryList(useGraphqlClient(), { options })
  const [row] = readHistoryList(answer).data
  const { objectId: orderId, credit, date } = row ?? {}
  if (!orderId || credit !== price || (date ?? 0) < since) return undefined
  const type = (await findBox(orderId))?.type
  return { orderId, order: { lootboxDetails: type ? { type } : null } }
}
