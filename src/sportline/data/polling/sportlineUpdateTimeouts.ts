/*
 * Supplies the update period of a line poll by its timer name, together with the hooks for several
 * lists. A named lookup is always given the general period as its fallback.
 */
import { computed } from 'vue'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { useModuleTimeout } from '@/stores/sync/useModuleTimeout'
import { UpdateSportlineTimeoutName as Name } from './UpdateSportlineTimeoutName'

/** The line's general period, in milliseconds. */
export function useDefaultSportlineUpdateTimeout() {
  const settings = useSportlineSettingsStore()
  // Computed, so a poll follows the store when the interval changes after set-up.
  return computed(() => settings.sportLineUpdateInterval)
}

/** The period that the site configuration sets for the timer, else the line's general one. */
export function useSportlineUpdateTimeout({ name }: { name: Name }) {
  // With a general period of 15,000 and 5000 set for one name, that name gets 5000 and the others
  // stay at 15,000.
  return useModuleTimeout(name, useDefaultSportlineUpdateTimeout())
}

export const useCountSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.Count })
export const useTopSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.Top })
export const useStreamEventsIdsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.StreamEventsIds })
export const useFavoriteLeaguesSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.FavoriteLeagues })
export const useFavoriteEventsSportlineUpdateTimeout = () => useSportlineUpdateTimeout({ name: Name.FavoriteEvents })
