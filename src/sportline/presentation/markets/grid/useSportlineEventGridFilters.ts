/*
 * Builds the tabs above an event's markets in two lists: one from the event's market groups, one
 * for the favourites. Both are empty while tabs are switched off in the settings. The sources are
 * read inside the callbacks, so refs and getters can be passed.
 */
import { toValue } from 'vue'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Market } from '@/sportline/data/model/market'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'
import { createFavoritesMarketsGridFilter, getNonEmptyMarketsGridFilters } from './marketsGridFilters'

export function useSportlineEventGridFilters({
  sportlineEvent,
  allMarkets,
  favoriteMarkets,
}: {
  sportlineEvent: OptionalSource<Pick<SportEvent, 'marketGroups'>>
  allMarkets?: OptionalSource<readonly Market[]>
  favoriteMarkets?: OptionalSource<readonly Market[]>
}) {
  const settings = useSportlineSettingsStore()

  const gridFilters = computedByContent(() => {
    if (!settings.isMarketGroupsTabsEnabled) return []
    // A missing event or market list counts as empty and gives no tabs.
    return getNonEmptyMarketsGridFilters(toValue(sportlineEvent)?.marketGroups ?? [], toValue(allMarkets) ?? [])
  })

  const favoriteFilters = computedByContent(() => {
    if (!settings.isMarketGroupsTabsEnabled) return []
    const typeIds = toValue(favoriteMarkets)?.map(({ marketTypeId }) => marketTypeId)
    // This tab exists even without favourites; its list of types is then empty.
    return [createFavoritesMarketsGridFilter(typeIds ?? [])]
  })

  return { gridFilters, favoriteFilters }
}
