/*
 * Reports a tap on a showcase tile: to the click map under the counter key of the tile's class,
 * and as an applied shortcut filter when the tile has a name.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useAdventAnalytic } from '@/gamification/games/advent/entry/useAdventAnalytic'
import { sendShortcutsFilterApplied } from '@/sportline/presentation/analytics/filterEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { ShowcaseNavigationItemName as Name } from './showcaseItem'

/**
 * Holds only the classes whose key differs from their own name. The `LIVE` tile is counted as
 * LiveBets, since the key LIVE belongs to the `ROULETTE` tile.
 */
const COUNTER_KEYS = new Map<string, string>([
  [Name.LIVE, 'LiveBets'],
  [Name.CHERRY, 'SLOTS'],
  [Name.ROULETTE, 'LIVE'],
  [Name.BETGAMES, 'BetGames'],
  [Name.TV, 'virtualSports'],
  [Name.CYBERSPORT, 'eSports'],
  [Name.FASTGAMES, 'quickBets'],
  [Name.ACTIONS, 'promo'],
])

/** The click counter of a tile's class. */
export function showCaseNavigationName(className = ''): string {
  return COUNTER_KEYS.get(className) ?? className
}

export function handleNavigationItemClickAnalytics(className: string | undefined, name: string): void {
  const count = (key: string) =>
    useAnalyticsService().push(YandexEvent.CLICK_MAP, { clickCounter: { [key]: 'shortcuts' } })

  count(showCaseNavigationName(className))
  // Counted in addition to its own key, so one tap sends two clicks.
  if (className === Name.ZERO_MARGIN) count('margin_0')
  if (className === Name.BONUS_CALENDAR) useAdventAnalytic().pushEnterAdventAnalytic('Showcase navigation')
  if (name) sendShortcutsFilterApplied({ clickText: name })
}
