import { computed, toValue } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEventNavigationParameters } from '@/sportline/data/model/navigationParameters'
import { resolveSportEventsDetailsPageLink } from './pageLinks'

/** The page of an event. It has no location when its url names are incomplete, or the site has no event page. */
export function useEventPageLocation(parameters: OptionalSource<SportEventNavigationParameters>) {
  const router = useAppRouter()
  // A running clock makes a new event with every poll; its address stays the same.
  const names = computedByContent(() => toValue(parameters))

  const location = computed(() => {
    const known = names.value
    if (!known) return undefined
    try {
      return router.resolve(resolveSportEventsDetailsPageLink(known))
    } catch {
      // The event is still drawn, only not as a link.
      return undefined
    }
  })

  /** Tells whether there was a page to go to. */
  function openPage(): boolean {
    if (location.value) void router.push(location.value)
    return !!location.value
  }

  return { location, openPage }
}
