/*
 * Turns a sport's catalogue configuration into market groups and market columns, with the ids made
 * strings on the way. Groups are memoized and built without a check of their own, while columns
 * are tested as a whole before they are read.
 */
import { isArrayOf } from '@/kernel/guards/listGuards'
import { logger } from '@/kernel/logging/logger'
import { memoize } from '@/kernel/values/memoize'
import { type MarketColumn, MarketGroupStyleType, type SportMarketGroup } from '@/sportline/data/model/market'
import {
  type CoreSportMarketGroupResponse,
  type CoreSportResponse,
  isCoreSportMarketColumnResponse,
} from '@/sportline/data/wire/catalogResponses'

function createMarketGroup({
  id,
  name,
  marketTypeIds,
  style,
  specifier,
}: CoreSportMarketGroupResponse): SportMarketGroup {
  const group: SportMarketGroup = { id: String(id), name, marketTypeIds: marketTypeIds.map(String) }
  // A style type other than PROMO becomes DEFAULT. Without a type the group has no style key at
  // all.
  if (style?.type) {
    group.style = {
      type: style.type === MarketGroupStyleType.PROMO ? MarketGroupStyleType.PROMO : MarketGroupStyleType.DEFAULT,
    }
  }
  if (specifier?.specifier) group.specifier = { id: specifier.specifier }
  return group
}

/** One list for all the events of a sport. */
export const createMarketGroups = memoize(
  (groups: readonly CoreSportMarketGroupResponse[] | undefined): readonly SportMarketGroup[] =>
    groups?.map(createMarketGroup) ?? [],
)

/** The columns stand in the server's order, whatever their weights. */
export function createMarketColumns({ sport }: { sport: CoreSportResponse }): MarketColumn[] {
  const columns = sport.mainMarkets ?? []
  // A list that fails the guard leaves the sport without columns and a warning in the log, instead
  // of an exception while the columns are built.
  if (!isArrayOf(isCoreSportMarketColumnResponse, columns)) {
    logger.warn('CSL CMS sport main markets config corrupt', sport)
    return []
  }
  // The column's id is its position, not a market type. Its own type comes first in the priority:
  // id 1 with alternatives 5 and 7 gives "1", "5", "7".
  return columns.map(({ id, name, altMarketTypeIds }, index) => ({
    id: String(index),
    name,
    marketsPriority: [id, ...altMarketTypeIds].map(String),
  }))
}
