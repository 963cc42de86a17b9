/*
 * Walks through the pages of the server's notifications and gathers the usable ones into a single
 * list, in the order in which they arrive.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getNotifications } from '@/api/operations/notifications/frontNotifications'
import type { ListedNotification, NotificationsPage } from '@/api/types/notifications/frontNotifications'
import { isArray } from '@/kernel/guards/guards'
import { readRecord } from '@/kernel/guards/readAnswer'
import { isUsableNotification } from './heldNotification'

const PAGE_SIZE = 50
/** Ends the walk for a server that always names another page. */
const MOST_PAGES = 20

export async function fetchAllNotifications(silent?: boolean): Promise<ListedNotification[]> {
  const notifications: ListedNotification[] = []
  let page: NotificationsPage = { limit: PAGE_SIZE, offset: 0 }
  for (let count = 0; count < MOST_PAGES; count += 1) {
    const answer = await getNotifications(useGraphqlClient(), { options: page }, { silent })
    const { items, next } = readRecord(answer, { items: isArray })
    notifications.push(...items.filter(isUsableNotification))
    // The unfiltered items are counted, so a page with nothing usable does not end the walk. An
    // offset that fails to grow does: at 50, a next page at 50 would bring the same items again.
    if (!next || items.length === 0 || !(next.offset > page.offset)) break
    page = { limit: next.limit, offset: next.offset }
  }
  return notifications
}
