import { isString } from '@/kernel/guards/guards'

export type CompetitorsTuple = readonly [string, string]

export function isCompetitorsTuple(value: unknown): value is CompetitorsTuple {
  return Array.isArray(value) && value.length === 2 && value.every(isString)
}

export function getSafeCompetitorsValue(value: unknown): CompetitorsTuple | undefined {
  return isCompetitorsTuple(value) ? value : undefined
}
