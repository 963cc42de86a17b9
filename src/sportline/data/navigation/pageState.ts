import { computed, type MaybeRefOrGetter, ref, shallowReactive, shallowRef, toValue } from 'vue'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'

// Pieces of a page's store. Each call makes state of its own, so a page that resets it on leaving cannot disturb the next.

export function useSportlinePageIdentifier() {
  const pageIdentifier = shallowRef<SportEventsPageIdentifier>({ sportFamily: '' })

  /** Without an identifier, the page has been left. */
  function setPageIdentifier(identifier?: SportEventsPageIdentifier | null): void {
    pageIdentifier.value = identifier ?? { sportFamily: '' }
  }

  return { pageIdentifier, setPageIdentifier }
}

/** Tells whether the load that ended last was for the record that the page is about now. */
export function useExpectedIdLoading<Id extends string | number>({
  expectedId,
}: {
  expectedId: MaybeRefOrGetter<Id | null | undefined>
}) {
  const isLoading = ref(false)
  const lastLoadedId = shallowRef<Id | null>(null)

  return {
    isLoading,
    lastLoadedId,
    isExpectedIdLoaded: computed(() => lastLoadedId.value === (toValue(expectedId) ?? null)),
    setIsLoading: (value: boolean) => void (isLoading.value = value),
    setLastLoadedId: (id?: Id | null) => void (lastLoadedId.value = id ?? null),
  }
}

/** Which region blocks the customer has opened. They start closed. */
export function useSaveOpenRegionStateStoreComposable() {
  const openIds = shallowReactive(new Set<string>())
  return {
    isRegionOpen: (regionId: string) => openIds.has(regionId),
    setOpenRegionState: (regionId: string, isOpen: boolean) =>
      void (isOpen ? openIds.add(regionId) : openIds.delete(regionId)),
  }
}
