import type { SportradarTrackerConfig } from '@/api/types/bet-line/matchWidgets'
import {
  type LiveWidget,
  sportlineWidgetTypeBetgenius,
  sportlineWidgetTypeSportradar,
} from '@/sportline/data/model/sportEvent'

// A match id means something only to the provider that gave it, so no tracker stands in for another.

export function isBetgeniusWidgetAvailable(widget: LiveWidget, isEnabled: boolean, isConfigActive: boolean): boolean {
  return isEnabled && isConfigActive && widget.type === sportlineWidgetTypeBetgenius
}

export function isSportradarLiveMatchTrackerAvailable(
  widget: LiveWidget,
  isEnabled: boolean,
  config: SportradarTrackerConfig | null,
): boolean {
  return isEnabled && !!config?.active && widget.type === sportlineWidgetTypeSportradar
}
