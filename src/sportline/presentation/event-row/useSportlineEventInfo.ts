/*
 * Gives an event's id and the names of its first two competitors, following the source as it
 * changes; a missing event leaves the id undefined, and a missing competitor gives an empty name.
 */
import { toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEvent } from '@/sportline/data/model/sportEvent'

export function useSportlineEventInfo({ sportlineEvent }: { sportlineEvent: OptionalSource<SportEvent> }) {
  return {
    sportlineEventId: toRef(() => toValue(sportlineEvent)?.id),
    hostName: toRef(() => toValue(sportlineEvent)?.competitors[0]?.name ?? ''),
    guestName: toRef(() => toValue(sportlineEvent)?.competitors[1]?.name ?? ''),
  }
}
