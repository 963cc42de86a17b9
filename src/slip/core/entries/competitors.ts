import type { SlipEntry } from '@/api/types/bets/slip'
import { isString } from '@/kernel/guards/guards'

export type CompetitorsTuple = readonly [string, string]

export function isCompetitorsTuple(value: unknown): value is CompetitorsTuple {
  return Array.isArray(value) && value.length === 2 && value.every(isString)
}

export function getSafeCompetitorsValue(value: unknown): CompetitorsTuple | undefined {
  return isCompetitorsTuple(value) ? value : undefined
}

/** What stands with the name of a selection: "Match result · Lions – Tigers". */
export function getSelectionDetails(entry: Pick<SlipEntry, 'marketName' | 'competitors' | 'eventName'>): string {
  const event = getSafeCompetitorsValue(entry.competitors)?.join(' – ') ?? entry.eventName
  return [entry.marketName, event].filter(Boolean).join(' · ')
}
