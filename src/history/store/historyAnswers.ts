/*
 * Checks the server's history answers before they are used, and renames the list's fields for the
 * cache. Lists and single items share one shape, so a row and its details obey the same rules.
 */
import type { HistoryItem, HistoryItemResult, HistoryListResult } from '@/api/types/finance/history'
import { isNumber, isString, isTimestamp } from '@/kernel/guards/guards'
import { listOf, optional, readNullableList, readRecord, type Shape } from '@/kernel/guards/readAnswer'

const amount = optional(isNumber)
const time = optional(isTimestamp)
const text = optional(isString)
const texts = optional(listOf(isString))

/**
 * `rootTxId` alone is required, because the cache lists its entries by that id. An empty object is
 * therefore refused as an item.
 */
const ITEM_SHAPE: Shape<HistoryItem> = {
  rootTxId: isString,
  date: time,
  kickoff: time,
  credit: amount,
  debit: amount,
  txTypeName: text,
  txTypeKind: text,
  statusName: text,
  campaignTerms: text,
  bonusPromoActionUrl: text,
  bonusPromoActionCategoryId: text,
  betLeague: text,
  betMarket: text,
  betOutcome: text,
  betEventParts: texts,
  betItems: optional(listOf({ eventParts: texts, league: text, kickoff: time })),
  competitorsWithLogo: optional(listOf()),
  placeholders: optional(listOf()),
  tickets: optional(listOf()),
}

export function readHistoryList(answer: HistoryListResult | null) {
  const { items, count } = readRecord(answer, { count: amount })
  return { data: readNullableList(items, ITEM_SHAPE), entriesCount: count ?? 0 }
}

/** Nothing when the server knows no such item. */
export function readHistoryItem(answer: HistoryItemResult | null): HistoryItem | undefined {
  const { item } = readRecord(answer)
  // Tests for null alone: a missing item is undefined and goes on to the shape check.
  return item === null ? undefined : readRecord(item, ITEM_SHAPE)
}
