/*
 * Derives from the customer's stream access whether an event's stream may be requested and whether
 * it is open as a preview only. Both answers are computed, so they follow changes of the access
 * list and of the event.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { checkMatchStreamAccess } from '@/sportline/data/streams/matchStreamAccess'
import { useMatchStreamAccess } from '@/sportline/data/streams/useMatchStreamAccess'

export interface StreamEventSources {
  sportlineEventId: OptionalSource<string>
  /** Live when it is left out. */
  sportlineType?: OptionalSource<SportlineType>
}

/**
 * Looks for an entry of this event that is marked as a preview. The event's type plays no part
 * here, unlike in the check below.
 */
export function createIsPreviewOnlyRef(sportlineEventId: OptionalSource<string>) {
  const access = useMatchStreamAccess()
  return computed(() => {
    const id = toValue(sportlineEventId)
    return access.value.some(({ eventId, isPreview }) => isPreview && eventId === id)
  })
}

/** Whether the stream's address may be asked for. An announced stream has its mark long before that. */
export function useStreamUrlAvailable({ sportlineEventId, sportlineType }: StreamEventSources) {
  const access = useMatchStreamAccess()
  const isStreamAvailable = computed(() => {
    const id = toValue(sportlineEventId)
    // Without an id there is no access.
    return !!id && checkMatchStreamAccess(access.value, { id, type: toValue(sportlineType) ?? SportlineType.Live })
  })
  return { isStreamAvailable, isPreviewOnly: createIsPreviewOnlyRef(sportlineEventId) }
}
