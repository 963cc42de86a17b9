import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Sport } from '@/sportline/data/model/catalog'
import type { SportElement } from '@/sportline/data/model/elements'

export interface FavoriteSportTab {
  key: string
  title: string
  sport: Sport
}

/** One tab for each sport family among the favourites, named after the first sport of that family. */
export function useFavoriteSportFilterTabs({
  favoriteEventsList,
}: {
  favoriteEventsList: OptionalSource<readonly SportElement[]>
}) {
  const favoriteTabs = computed(() => {
    const tabs = new Map<string, FavoriteSportTab>()
    for (const { key, sport } of toValue(favoriteEventsList) ?? []) {
      const { family } = sport.representation
      if (!tabs.has(family)) tabs.set(family, { key, title: sport.name, sport })
    }
    return [...tabs.values()]
  })
  return { favoriteTabs }
}
