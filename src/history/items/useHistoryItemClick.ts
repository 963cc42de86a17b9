/*
 * Opens the details of a clicked history item and reports the click.
 */
import type { HistoryFields } from '@/api/types/finance/history'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { reportItemClick } from './historyAnalytics'
import { getDetailsLocation, getItemRequest } from './itemRequests'

export function useHistoryItemClick() {
  const router = useAppRouter()
  const { $t } = useI18n()

  function handleHistoryItemClick(item: HistoryFields) {
    const request = getItemRequest(item)
    // Such items do not react to a click at all: they are neither opened nor reported.
    if (!request || item.cardOrder) return
    // Navigation is not awaited, so the report does not depend on how it ends.
    void router.push(getDetailsLocation(request))
    reportItemClick(item, $t)
  }

  return { handleHistoryItemClick }
}
