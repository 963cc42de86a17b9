/*
 * Builds the analytics payloads for entries that leave the slip, either some of them or all at
 * once. Each exported payload builder picks the combo ids and the label, then passes them to one
 * shared function, so both events carry the same fields.
 */
import type { SlipEntry } from '@/api/types/bets/slip'
import { isBetBuilderEntry } from '@/slip/core/entries/entryRules'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { slipListItemToLogItem } from './logItems'
import { joinForLog } from './logTexts'
import { BetDeleteLabel } from './slipEventEnums'

/** From the id of a daily combo in the slip to the ids of its entries. */
export type SelectedComboDays = Readonly<Record<string, readonly string[]>>

interface Deletion {
  allSelectedComboDays: SelectedComboDays
  stakeValue: string
  /** The entries that go. */
  entries: readonly SlipEntry[]
}

export function getBetDeleteLabel(removedIds: readonly string[], entries: readonly SlipEntry[]): BetDeleteLabel {
  // Only the cross of a bet builder removes several entries at once.
  if (removedIds.length > 1) return BetDeleteLabel.BB_GROUP
  // With a single id the label depends on the entry behind it; an id that matches no entry gives
  // STANDARD.
  const removed = entries.find((entry) => getSlipEntryId(entry) === removedIds[0])
  return removed && isBetBuilderEntry(removed) ? BetDeleteLabel.BB_RUNNER : BetDeleteLabel.STANDARD
}

function describeDeletion({ stakeValue, entries }: Deletion, comboIds: readonly string[], label: BetDeleteLabel) {
  // Combo ids arrive as object keys, which are strings, and sorting those as text would put 10
  // before 9; as numbers they give '9 | 10'. Without combos the joined text is empty and the field
  // becomes undefined.
  return {
    value: stakeValue,
    comboDaySettingId: joinForLog(comboIds.map(Number).sort((a, b) => a - b)) || undefined,
    bb_bet: entries.some(isBetBuilderEntry),
    items: entries.map((entry) => ({ ...slipListItemToLogItem(entry), error_code: entry.marketStatus ?? undefined })),
    bet_count: entries.length,
    event_label: label,
  }
}

export function getLogBetDeletePayload(deletion: Deletion & { removedIds: readonly string[] }) {
  const { removedIds, allSelectedComboDays, entries } = deletion
  // One removed entry is enough to touch a combo.
  const touchedComboIds = Object.entries(allSelectedComboDays)
    .filter(([, entryIds]) => entryIds.some((id) => removedIds.includes(id)))
    .map(([comboId]) => comboId)
  return describeDeletion(deletion, touchedComboIds, getBetDeleteLabel(removedIds, entries))
}

export function getLogBetDeleteAllPayload(deletion: Deletion) {
  return describeDeletion(deletion, Object.keys(deletion.allSelectedComboDays), BetDeleteLabel.DELETE_ALL)
}
