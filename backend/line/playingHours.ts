import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { toSlot } from './line'
import type { LineEvent } from './lineEvent'

const KICKOFF_SLOT_MS = 15 * MINUTE_MS

/** Spreads what would begin at night over the hours of the following day, on the clock of this machine. */
export function toPlayingHours(kickoff: number, [first, last]: readonly [number, number]): number {
  const hour = (kickoff - new Date(kickoff).setHours(0, 0, 0, 0)) / HOUR_MS
  if (hour >= first && hour <= last) return toSlot(kickoff, KICKOFF_SLOT_MS)
  const hoursOfNight = (hour - last + 24) % 24
  const share = hoursOfNight / (24 - last + first)
  const nextStart = new Date(kickoff).setHours(hour < first ? first : first + 24, 0, 0, 0)
  return toSlot(nextStart + share * (last - first) * HOUR_MS, KICKOFF_SLOT_MS)
}

export function moveToPlayingHours(event: LineEvent): void {
  const { kickoffHours } = event.league.region.sport
  if (kickoffHours && !event.isOutright) event.kickoff = toPlayingHours(event.kickoff, kickoffHours)
}
