/*
 * Turns a league answer into header data, or into null when a header would have nothing to show.
 * The country is reduced first, since an empty one must already be null when the emptiness check
 * runs.
 */
import type { GetLeagueDataResult } from '@/api/types/bet-line/leagueStatistics'

export interface LeagueHeaderData {
  id: string | null
  country: Record<'name' | 'iso' | 'logo', string | null> | null
  currentSeasonStart: number | null
  currentSeasonEnd: number | null
  currentSeasonYear: string | null
}

function parseBetlineLeagueCountryDataResponse(country: GetLeagueDataResult['country']): LeagueHeaderData['country'] {
  // The || turns empty strings into null as well, so a country whose fields are all blank becomes
  // null as a whole.
  const parsed = { name: country?.name || null, iso: country?.iso || null, logo: country?.logo || null }
  return Object.values(parsed).some(Boolean) ? parsed : null
}

/** An id alone says nothing that a header could show. */
function isBetlineLeagueDataEmpty(data: LeagueHeaderData): boolean {
  return !data.country && !data.currentSeasonStart && !data.currentSeasonEnd && !data.currentSeasonYear
}

export function parseBetlineLeagueDataResponse(answer?: GetLeagueDataResult | null): LeagueHeaderData | null {
  if (!answer) return null
  // An id of 0 counts as no id; others become strings.
  const data = {
    id: answer.id ? String(answer.id) : null,
    country: parseBetlineLeagueCountryDataResponse(answer.country),
    currentSeasonStart: answer.currentSeasonStart ?? null,
    currentSeasonEnd: answer.currentSeasonEnd ?? null,
    currentSeasonYear: answer.currentSeasonYear ?? null,
  }
  // An answer with the id 7 and an empty country ends here as null.
  return isBetlineLeagueDataEmpty(data) ? null : data
}
