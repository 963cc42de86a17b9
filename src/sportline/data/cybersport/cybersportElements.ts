import type { SportlineFactoryOptions } from '@/sportline/data/factories/AbstractLineFactory'
import type { Sport } from '@/sportline/data/model/catalog'
import type { SportElement, SportsTreeSportElement } from '@/sportline/data/model/elements'
import { isSportFamilyEquals } from '@/sportline/data/model/identity'
import type { MarketColumn } from '@/sportline/data/model/market'
import { SportFamily } from '@/sportline/data/model/SportFamily'

/** The line has one e-sport sport, and its regions are the disciplines. */
export const CYBERSPORT_SPORT_FAMILY = SportFamily.ESport

export const disciplinesMapFactoryOptions: SportlineFactoryOptions = {
  groupByRegion: true,
  keepLiveOutrightsInList: true,
}

/** The e-sport entries of a sports tree in the form of list elements: disciplines with their counts, and no events. */
export function createCybersportSportElements(
  sports: readonly SportsTreeSportElement[],
  findMarketsColumns?: (sport: Sport) => readonly MarketColumn[] | undefined,
): SportElement[] {
  return sports
    .filter(({ sport }) => isSportFamilyEquals(sport.representation.family, CYBERSPORT_SPORT_FAMILY))
    .map((entry) => ({
      key: entry.sport.id,
      sport: entry.sport,
      regions: entry.regions.map(({ region, counters }) => ({
        key: region.id,
        region,
        marketTypes: [],
        leagues: [],
        counters,
      })),
      marketTypes: [],
      marketsColumns: findMarketsColumns?.(entry.sport) ?? [],
      counters: entry.counters,
    }))
}
