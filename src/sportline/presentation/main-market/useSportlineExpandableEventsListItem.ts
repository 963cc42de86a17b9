/*
 * Decides what a row without a main market offers and where a click on it leads. The expand button
 * and the lock exclude each other, and neither appears once the event is open in place or has a
 * main market. Clicks end in one of the two handlers that the caller passes in.
 */
import { toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'

type Flag = OptionalSource<boolean>

/** What a row shows in place of a main market that it lacks: a link to the other markets, or a lock. */
export function useSportlineExpandableEventsListItem(
  item: {
    eventId: OptionalSource<string>
    isExtended: Flag
    hasPrimaryMarket: Flag
    isMoreRunnersExist: Flag
    isExtendedSportEventAllowed: Flag
  },
  handlers: { onLinkClick: (event: MouseEvent, isGuarded: boolean) => unknown; extendElementOpen: () => void },
) {
  const settings = useSportlineSettingsStore()
  // An event without an id counts as having nothing more, so its row gets the lock.
  const isMoreRunnersAllowed = toRef(
    () => !toValue(item.hasPrimaryMarket) && !!toValue(item.eventId) && !!toValue(item.isMoreRunnersExist),
  )

  function onMoreRunnersClick(event: MouseEvent) {
    // Keeps the browser from following a link by itself and the click from bubbling to the
    // elements around it, as a handler below takes over.
    event.preventDefault()
    event.stopPropagation()
    if (toValue(item.isExtendedSportEventAllowed) && settings.isListMarketsDropDownEnabled) handlers.extendElementOpen()
    else handlers.onLinkClick(event, false)
  }

  return {
    isMoreRunnersAllowed,
    isExpandButtonAvailable: toRef(() => isMoreRunnersAllowed.value && !toValue(item.isExtended)),
    isLockedMoreAvailable: toRef(
      () => !isMoreRunnersAllowed.value && !toValue(item.isExtended) && !toValue(item.hasPrimaryMarket),
    ),
    onMoreRunnersClick,
  }
}
