/*
 * Gives components single fields and actions of the sports tree store, so that they need not hold
 * the store itself. Fields come as read-only refs that follow the store, and actions come with
 * their arguments already adapted to the reader.
 */
import { type MaybeRefOrGetter, type Ref, toRef, toValue } from 'vue'
import { useSportsTreeStore } from './useSportsTreeStore'

type SportsTree = ReturnType<typeof useSportsTreeStore>

/**
 * The getter reads the store at each access. Returning store[name] itself would hand over the
 * value of that moment and lose its reactivity.
 */
export function useTreeField<Name extends keyof SportsTree>(name: Name): Readonly<Ref<SportsTree[Name]>> {
  const store = useSportsTreeStore()
  return toRef(() => store[name])
}

export const useFullSportsListRef = () => useTreeField('fullSportsList')
export const useFullSportsListIsLoadedRef = () => useTreeField('isLoaded')
export const useFullSportsListIsLoadingErrorOccurredRef = () => useTreeField('isLoadingErrorOccurred')
export const useHasZeroMarginRef = () => useTreeField('hasZeroMargin')

export const useIsCountersLoadedRef = () => useTreeField('isCountersLoaded')

/** Gives the reload of a reader for which the tree is fresh enough during `interval` milliseconds. */
export function useReloadFullSportsList(interval: MaybeRefOrGetter<number>) {
  const store = useSportsTreeStore()
  return (silent?: boolean) => store.reloadFullSportsList({ silent, invalidateAfterInterval: toValue(interval) })
}

/**
 * A missing family is passed on as an empty string, and the load is still attempted.
 */
export function useLoadMissingSport() {
  const store = useSportsTreeStore()
  return (family?: string | null) => store.loadSportBySportFamily(family ?? '')
}

/**
 * Takes no interval, because the store applies its own to the counters.
 */
export function useReloadZeroMarginCounters() {
  return useSportsTreeStore().reloadZeroMarginCounters
}
