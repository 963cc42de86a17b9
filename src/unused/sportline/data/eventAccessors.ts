/*
 * Computed readers for an event's kick-off and for the kind of sportline.
 */
import { computed, toValue } from 'vue'
import type { EventSource } from '@/sportline/data/model/accessors/eventAccessors'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'

export function useSportlineEventKickoff(event: EventSource) {
  return computed(() => toValue(event)?.kickoff ?? null)
}

/**
 * The two flags are not opposites: a missing type makes both false, so !isLive does not mean
 * prematch.
 */
export function useIsSportlineType(type: OptionalSource<SportlineType>) {
  return {
    isLive: computed(() => toValue(type) === SportlineType.Live),
    isPrematch: computed(() => toValue(type) === SportlineType.Prematch),
  }
}
