/*
 * Builds the parameters of the page's head from a finished match's statistics, for when the event
 * itself can no longer be read. Each value is a string, with '' for what the record lacks.
 */
import { DateTime } from '@/kernel/time/DateTime'
import { getSportFamilyEmoji } from '@/sportline/data/model/sportLooks'
import type { MatchSummary } from '@/sportline/event-details/analytics/visitAnalytics'

/** What the templates of the page's head may say about an event that is gone. */
export function getSportEventDetailsSeoMetaInfoFromPostStatistic(
  statistics: MatchSummary | null | undefined,
  { url }: { url?: string } = {},
): Record<string, string> {
  // Teams count by position, the first as home. With fewer than two there is no pair to name, so
  // the result is an empty object and not a set of blanks.
  const [home, away] = statistics?.teams ?? []
  if (!statistics || !home || !away) return {}
  const { matchDate, family } = statistics
  const start = matchDate ? DateTime.withTimeStamp(matchDate) : undefined

  return {
    name: `${home.name ?? ''} - ${away.name ?? ''}`,
    kickoff: matchDate ? String(matchDate) : '',
    time: start?.toTime() ?? '',
    date: start?.toFullDate() ?? '',
    startDateISO: start?.toISOString() ?? '',
    sport: '',
    sportFamily: family ?? '',
    sportEmoji: getSportFamilyEmoji(family?.toLowerCase()),
    region: '',
    league: '',
    url: url ?? '',
    home: home.name ?? '',
    away: away.name ?? '',
    logoHome: home.logo ?? '',
    logoAway: away.logo ?? '',
  }
}
