/*
 * Packs the three numbers that identify a selection into one string and unpacks them again. Both
 * directions share the separator, so a change to it affects every id already held elsewhere.
 */
import type { SlipEntryKey } from '@/sportline/data/broadcast/runnerChanges'

const SEPARATOR = '**'

/** The key of a selection in every map of the slip, such as "1**2**3". */
export function getSlipEntryId({ event, market, runner }: SlipEntryKey): string {
  return `${event}${SEPARATOR}${market}${SEPARATOR}${runner}`
}

export function convertSlipEntryIdToObject(id: string): SlipEntryKey {
  // Expects an id made by getSlipEntryId; with a part missing, as in '1**2', the runner becomes
  // NaN.
  const [event, market, runner] = id.split(SEPARATOR)
  return { event: Number(event), market: Number(market), runner: Number(runner) }
}

export function getEventFromSlipEntryId(id: string): number {
  return convertSlipEntryIdToObject(id).event
}

export function findSlipEntryById<Entry extends SlipEntryKey>(id: string, entries: readonly Entry[]): Entry | null {
  return entries.find((entry) => getSlipEntryId(entry) === id) ?? null
}
