import type { SharedSlipEntry, SlipEntry } from '@/api/types/bets/slip'
import { isNumber, isNumberFinite } from '@/kernel/guards/guards'
import { optional, readList } from '@/kernel/guards/readAnswer'
import { getSlipEntryFromSharedSlipEntry } from '@/slip/core/entries/entryConversions'
import { getOnlyAvailableSlipEntries } from '@/slip/core/entries/entryLists'
import { getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import { type BetsInfo, getBetsInfoFromSharedSlipEntry } from '@/slip/core/slip-info/betsInfo'

/** What a slip is set up from when it comes from the server: by a booking code, or as the customer's saved one. */
export interface SharedSlipData {
  betsInfo: BetsInfo
  selectedEntriesIds: readonly string[]
  slipEntries: readonly SlipEntry[]
  slipType: string | null
  comboDaySettingId?: number | null
}

/** Keeps only the entries that can still be bet on, unless told otherwise. Throws when none can be read. */
export function convertSharedSlip(
  slip: { slipEntries: readonly SharedSlipEntry[]; slipType: string },
  selectEntries = getOnlyAvailableSlipEntries,
): SharedSlipData {
  const readable = readList(slip.slipEntries, {
    event: isNumber,
    market: isNumber,
    runner: isNumber,
    odds: optional(isNumberFinite),
  })
  const slipEntries = selectEntries(readable.map(getSlipEntryFromSharedSlipEntry))
  const betsInfo = Object.fromEntries(
    readable.map((entry) => [getSlipEntryId(entry), getBetsInfoFromSharedSlipEntry(entry)]),
  )
  return { betsInfo, slipEntries, selectedEntriesIds: slipEntries.map(getSlipEntryId), slipType: slip.slipType }
}
