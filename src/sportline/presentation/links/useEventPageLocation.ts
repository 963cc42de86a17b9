import { computed, toValue } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEventNavigationParameters } from '@/sportline/data/model/navigationParameters'
import { resolveSportEventsDetailsPageLink } from './pageLinks'

/** The page of an event. It has no location when its url names are incomplete, or the site has no event page. */
export function useEventPageLocation(parameters: OptionalSource<SportEventNavigationParameters>) {
  const router = useAppRouter()

  const location = computed(() => {
    const known = toValue(parameters)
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
