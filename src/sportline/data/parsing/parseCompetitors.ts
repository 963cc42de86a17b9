/*
 * Turns wire competitors into model ones and puts a host and guest pair in a fixed order.
 */
import { memoize } from '@/kernel/values/memoize'
import { type Competitor, LogoSource } from '@/sportline/data/model/sportEvent'
import type { CoreCompetitorResponse } from '@/sportline/data/wire/eventResponse'
import { CompetitorType } from '@/sportline/data/wire/wireEnums'

export function parseCompetitorResponse({
  id,
  name,
  names,
  logo,
  logoSource,
}: Omit<CoreCompetitorResponse, 'homeAway'>): Competitor {
  // A missing id or an id of 0 becomes an empty string.
  const competitor: Competitor = { id: id ? String(id) : '', name, names: names ?? [name] }
  // Logo and source are set together or not at all.
  if (logo) {
    competitor.logo = logo
    competitor.logoMeta = { source: logoSource === 'SCORES' ? LogoSource.Scores : LogoSource.Manual }
  }
  return competitor
}

/** A host and a guest come in that order; any other field of competitors keeps the server's. */
export const createCompetitorsPair = memoize((responses: readonly CoreCompetitorResponse[]): readonly Competitor[] => {
  const competitors = responses.map(parseCompetitorResponse)
  // Two hosts, or a list of any other length, stay as sent. `reverse` works in place, but on the
  // new array from `map`.
  const isGuestFirst =
    responses.length === 2 &&
    responses[0]?.homeAway === CompetitorType.Guest &&
    responses[1]?.homeAway === CompetitorType.Host
  return isGuestFirst ? competitors.reverse() : competitors
})
