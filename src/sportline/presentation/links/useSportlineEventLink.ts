/*
 * Joins the location of an event's page with a click handler, for a component that draws an event
 * as a link. One event source feeds both the location and the comparison with the open event, and
 * a match there takes the href away.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { routerLinkClickGuard } from '@/ui-kit/links/routerLinkClickGuard'
import { useEventPageLocation } from './useEventPageLocation'

interface EventLinkSources {
  sportEvent: OptionalSource<Pick<SportEvent, 'id' | 'navigationParameters'>>
  /** The event whose page is open. */
  activeEventId?: OptionalSource<string>
}

export function useSportlineEventLink(
  { sportEvent, activeEventId }: EventLinkSources,
  { onClick }: { onClick?: () => void } = {},
) {
  const { location, openPage } = useEventPageLocation(() => toValue(sportEvent)?.navigationParameters)

  const isActive = computed(() => {
    const id = toValue(activeEventId)
    // Without the check for an id, two missing ids would count as a match.
    return !!id && id === toValue(sportEvent)?.id
  })
  const href = computed(() => (isActive.value ? undefined : location.value?.href))

  /** True when it navigated. Guarded, it leaves a click that asks for another tab to the browser. */
  function onLinkClick(event: MouseEvent, isGuarded = true): boolean {
    // The guard comes before openPage, so a refused click does not navigate. onClick runs only
    // after a navigation was started.
    if ((isGuarded && !routerLinkClickGuard(event)) || !openPage()) return false
    onClick?.()
    return true
  }

  return { href, isActive, onLinkClick }
}
