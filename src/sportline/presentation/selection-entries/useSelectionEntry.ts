/*
 * Links a selection row to its event page and tells the row what to show. The location is derived
 * from the entry through a getter, so it follows a change of the entry, and the row's link and
 * click handler both build on it.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { useEventPageLocation } from '@/sportline/presentation/links/useEventPageLocation'
import type { SelectionEntryData } from './selectionEntryData'

interface EntrySource {
  entry: MaybeRefOrGetter<SelectionEntryData>
}

export function useDetailsPageLocation({ entry }: EntrySource) {
  const { location, openPage } = useEventPageLocation(() => {
    const { event, urlName, regionUrlName, leagueUrlName, family } = toValue(entry)
    return { id: String(event), urlName, regionUrlName, leagueUrlName, sportFamily: family.toLowerCase() }
  })
  return {
    detailsPageLocation: location,
    detailsPageHref: computed(() => location.value?.href),
    openDetailsPage: openPage,
  }
}

export function useSelectionEntry({ entry }: EntrySource, emit: (event: 'link-click') => void) {
  const { detailsPageHref, openDetailsPage } = useDetailsPageLocation({ entry })

  return {
    kickoff: computed(() => toValue(entry).kickoff),
    /** The rows of a single-event combo are no links: its header is. */
    href: computed(() => (toValue(entry).isSingleEvent ? undefined : detailsPageHref.value)),
    hasLogos: computed(() => {
      // One logo without a source hides them all. The length is tested too, because every() is
      // true for an empty list.
      const logos = toValue(entry).teamLogos
      return !!logos?.length && logos.every(({ logoSource }) => logoSource)
    }),
    onClick() {
      // A row of a single-event combo stops at the first test and opens nothing. For the others,
      // link-click is emitted only if openDetailsPage returns a truthy value.
      if (!toValue(entry).isSingleEvent && openDetailsPage()) emit('link-click')
    },
  }
}
