/*
 * Turns the server's stream rows into access entries and answers two separate questions about an
 * event: whether it bears a stream mark and whether it can be watched.
 */
import type { CustomerStream } from '@/api/types/bet-line/matchStream'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'

/** An event that the customer can watch. */
export interface MatchStreamAccess {
  eventId: string
  sportlineTypes: readonly SportlineType[]
  isPreview: boolean
  /** The stream is announced before the event has started. */
  isUpcoming: boolean
}

export function toMatchStreamAccess({ eventId, isPreview, isAvailableForPrematch }: CustomerStream): MatchStreamAccess {
  return {
    eventId: String(eventId),
    sportlineTypes: [SportlineType.Live],
    isPreview: isPreview ?? false,
    isUpcoming: isAvailableForPrematch ?? false,
  }
}

/**
 * For a live event a matching id is enough, while any other type also needs the stream to be
 * announced.
 */
export function checkMatchStreamIndicator(
  access: readonly MatchStreamAccess[],
  { id, type }: { id: string; type: SportlineType },
): boolean {
  return access.some(({ eventId, isUpcoming }) => eventId === id && (type === SportlineType.Live || isUpcoming))
}

/**
 * Announcement plays no part here. Entries made by toMatchStreamAccess list Live alone, so a
 * prematch event can bear a mark and still give no access.
 */
export function checkMatchStreamAccess(
  access: readonly MatchStreamAccess[],
  { id, type }: { id: string; type: SportlineType },
): boolean {
  return access.some(({ eventId, sportlineTypes }) => eventId === id && sportlineTypes.includes(type))
}
