/*
 * Turns the virtual sport options into items for the shared filter component. The item list is
 * computed from the options and the current filter, so a change in either rebuilds it. Each item
 * carries both a route and a click handler that passes the choice to the caller.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportlineFilterItem } from '@/sportline/pages/filters/sportlineFilterItem'
import { createNamedIcon, createSportIcon, type NavigationIconConfig } from '@/sportline/pages/icons/navigationIcon'
import { IconSize } from '@/vocabulary/icons/IconSize'
import { RouteName } from '@/vocabulary/routes/routeNames'
import {
  isSelectedVirtualSportFilterOption,
  type VirtualSportDisplayConfig,
  type VirtualSportFilter,
  type VirtualSportFilterOption,
} from './virtualSportOptions'

/**
 * A sport family takes precedence over a named icon. Without a config, or with neither field set,
 * the result holds no icon.
 */
export function displayConfigToIconConfig(config?: VirtualSportDisplayConfig): NavigationIconConfig | undefined {
  // The default size applies when the config gives none.
  const { sportFamily, icon, iconSize = IconSize.SIZE_16 } = config ?? {}
  if (sportFamily) return createSportIcon(sportFamily, iconSize)
  return icon && createNamedIcon(icon, iconSize)
}

export function useSportlineVirtualSportFilter(
  sources: {
    options: MaybeRefOrGetter<{ sports: readonly VirtualSportFilterOption[] }>
    filter: OptionalSource<VirtualSportFilter>
  },
  changeFilter: (filter: VirtualSportFilter) => void,
) {
  // An empty label falls back to the sport's code as the title. The address gets the name in lower
  // case, so 'Football' links to 'football'.
  function toItem(option: VirtualSportFilterOption): SportlineFilterItem {
    const { id, sport, displayConfig } = option
    const { urlName } = option.navigationParameters
    return {
      key: id,
      title: displayConfig?.label || sport,
      icon: displayConfigToIconConfig(displayConfig),
      iconSize: displayConfig?.iconSize,
      isActive: isSelectedVirtualSportFilterOption(option, toValue(sources.filter)),
      to: { name: RouteName.SPORTLINE_VIRTUAL_SPORT, params: { sport: urlName.toLowerCase() } },
      transitionId: sport,
      // Passes the name in its own case, unlike the link above; whoever receives it must compare
      // without regard to case.
      onClick: () => changeFilter({ urlName }),
    }
  }

  return { items: computed(() => toValue(sources.options).sports.map(toItem)) }
}
