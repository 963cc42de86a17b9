import { DateTime } from '@/kernel/time/DateTime'
import { TimeFormats } from '@/kernel/time/TimeFormats'
import type { RoleInfo } from '@/sportline/data/model/matchProgress'

type Text = string | null | undefined

/** The two sides of a score like "2:1". A side that is missing is empty. */
export function splitScoreValue(value: Text, fallback = ''): [host: string, guest: string] {
  const [host = '', guest = ''] = (value || fallback).split(':')
  return [host, guest]
}

/** Nothing unless the text has two sides. */
export function parseScoreSides(value: Text): RoleInfo<string> | null {
  if (!value?.includes(':')) return null
  const [host, guest] = splitScoreValue(value)
  return { host, guest }
}

export function formatMatchDate(matchDate: number | null | undefined, format = TimeFormats.dayMonthShortYear): string {
  return matchDate ? DateTime.formatTimeStamp(matchDate, format) : ''
}

export const toMinuteLabel = (minute: number | string) => `${minute}’`
