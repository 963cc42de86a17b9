import type { SlipEntry } from '@/api/types/bets/slip'
import { isString } from '@/kernel/guards/guards'

export type CompetitorsTuple = readonly [string, string]

export function isCompetitorsTuple(value: unknown): value is CompetitorsTuple {
  return Array.isArray(value) && value.length === 2 && value.every(isString)
}

export function getSafeCompetitorsValue(value: unknown): CompetitorsTuple | undefined {
  return isCompetitorsTuple(value) ? value : undefined
}

type EventNames = Pick<SlipEntry, 'competitors' | 'eventName'>

const getEventText = ({ competitors, eventName }: EventNames) =>
  getSafeCompetitorsValue(competitors)?.join(' – ') ?? eventName

/** The match that is there more than once, which seldom makes one bet. */
export function getRepeatedMatch(entries: readonly SlipEntry[]): string | null | undefined {
  const repeated = entries.filter(({ event }, index) => entries.findIndex((entry) => entry.event === event) < index)
  return repeated.map(getEventText).at(-1)
}

/** What stands with the name of a selection: "Match result · Lions – Tigers". */
export function getSelectionDetails(entry: EventNames & Pick<SlipEntry, 'marketName'>): string {
  return [entry.marketName, getEventText(entry)].filter(Boolean).join(' · ')
}

/** The selection by itself, for a slip can hold the draws of several matches: "Draw · Lions – Tigers". */
export function getSelectionTitle(entry: EventNames & Pick<SlipEntry, 'runnerName'>): string {
  return [entry.runnerName, getEventText(entry)].filter(Boolean).join(' · ')
}
