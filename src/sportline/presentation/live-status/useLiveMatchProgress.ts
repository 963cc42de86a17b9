/*
 * Narrows an event to what a live display needs: whether it is live and, only then, its match
 * progress. The progress of an event in the set of old events is marked as held, and this follows
 * the set as it changes.
 */
import { computed, toValue } from 'vue'
import { useOldEvents } from '@/sportline/data/freshness/lineFreshness'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { MatchProgress } from '@/sportline/data/model/matchProgress'
import { isLiveSportlineEvent, type SportEvent } from '@/sportline/data/model/sportEvent'

export function useLiveMatchProgress({
  sportEvent,
}: {
  sportEvent: OptionalSource<Pick<SportEvent, 'id' | 'type' | 'matchProgress'>>
}) {
  const oldEvents = useOldEvents()
  const isLive = computed(() => isLiveSportlineEvent(toValue(sportEvent)))

  const matchProgress = computed((): MatchProgress | undefined => {
    const event = toValue(sportEvent)
    if (!isLive.value || !event?.matchProgress) return undefined
    // The mark goes on a copy, so the event object itself stays unchanged.
    return oldEvents.value.has(event.id) ? { ...event.matchProgress, isClockHeld: true } : event.matchProgress
  })

  return { isLive, matchProgress }
}
