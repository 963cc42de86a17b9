import isEqual from 'lodash-es/isEqual'
import { shallowReactive } from 'vue'
import type { HistoryItem } from '@/api/types/finance/history'
import { replaceMoneyPlaceholders } from '@/kernel/text/placeholders'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

/** Every item loaded so far, held once for all lists and the details. */
export function useHeldItems() {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const items = shallowReactive(new Map<string, HistoryItem>())

  /** The server leaves the amounts in a shop order's name for the client to write. */
  function withWrittenName(item: HistoryItem): HistoryItem {
    const { txTypeName: text, placeholders } = item
    if (!text || !placeholders?.length) return item
    const countLabel = $t('TOVU_BONUSES_FREESPIN_COUNT')
    return { ...item, txTypeName: replaceMoneyPlaceholders({ text, placeholders, formatMoney, countLabel }) }
  }

  /**
   * Fields that the answer did not select keep their values; a null overwrites, or a sold bet would keep its offer.
   * An item that has not changed keeps its identity, so its row is not drawn again.
   */
  function merge(item: HistoryItem) {
    const held = items.get(item.rootTxId)
    const merged = { ...held, ...withWrittenName(item) }
    if (!isEqual(held, merged)) items.set(item.rootTxId, merged)
  }

  return { items, merge }
}

export type HeldItems = ReturnType<typeof useHeldItems>
