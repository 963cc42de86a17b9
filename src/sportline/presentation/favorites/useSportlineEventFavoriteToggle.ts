/*
 * Joins an event's favorite state to the star button's behaviour. A tap goes through
 * useVFavoriteToggle to emitChangeFavoriteState, and the beforeToggle hook passes the coming state
 * to the analytics handler injected from the page.
 */
import { toValue } from 'vue'
import { useFavoriteSportEventData } from '@/sportline/data/favorites/favoriteItems'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportlineType } from '@/sportline/data/model/sportlineEnums'
import { useInjectToggleFavoriteEventAnalytics } from '@/sportline/presentation/analytics/listHooks'
import { useVFavoriteToggle } from '@/ui-kit/favorites/useVFavoriteToggle'

export interface EventFavoriteToggleProps {
  /** The event to star. */
  sportlineEventId: string
  sportlineEventName: string
  /** A prematch event has a star only where the site allows it. */
  sportlineEventType: SportlineType
}

export function useSportlineEventFavoriteToggle(event: {
  sportlineEventId: OptionalSource<string>
  sportlineEventType: OptionalSource<SportlineType>
}) {
  const report = useInjectToggleFavoriteEventAnalytics()
  const { isFavorite, canFavorite, emitChangeFavoriteState } = useFavoriteSportEventData(event, {
    // The event id is read at the time of the toggle, so a reused row reports the event it shows
    // then.
    beforeToggle: (willBeFavorite) =>
      report({ sportlineEvent: toValue(event.sportlineEventId), isFavorite: willBeFavorite }),
  })

  // The promise is dropped with void, so the button does not wait for the change to finish.
  return { isFavorite, canFavorite, ...useVFavoriteToggle(() => void emitChangeFavoriteState()) }
}
