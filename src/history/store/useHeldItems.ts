import isEqual from 'lodash-es/isEqual'
import { shallowReactive } from 'vue'
import type { HistoryItem } from '@/api/types/history'

/** Every item loaded so far, held once for all lists and the details. */
export function useHeldItems() {
  const items = shallowReactive(new Map<string, HistoryItem>())

  /**
   * Fields that the answer did not select keep their values; a null overwrites, or a sold bet would keep its offer.
   * An item that has not changed keeps its identity, so its row is not drawn again.
   */
  function merge(item: HistoryItem) {
    const held = items.get(item.rootTxId)
    const merged = { ...held, ...item }
    if (!isEqual(held, merged)) items.set(item.rootTxId, merged)
  }

  return { items, merge }
}

export type HeldItems = ReturnType<typeof useHeldItems>
