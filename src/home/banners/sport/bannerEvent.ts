import type { BannerSportEvent } from '@/api/types/banners'
import { logger } from '@/kernel/logging/logger'
import { DetailsAdapter } from '@/sportline/data/factories/DetailsAdapter'
import type { SportEventDetails } from '@/sportline/data/model/sportEvent'
import type { ParseSportlineSettings } from '@/sportline/data/model/BuildSportOptions'
import { type CoreSportEventResponse, isCoreSportEventResponse } from '@/sportline/data/wire/eventResponse'

const UNNAMED = { id: 0, name: '', nameDefault: '', url: '', weight: 0 }

/** A banner's event as the line would send it. Of its league only the sport's family is kept. */
export function mapBannerEvent(event: BannerSportEvent): CoreSportEventResponse {
  // A query sends null for what the line leaves out.
  const fields: object = JSON.parse(JSON.stringify(event, (_key, value: unknown) => value ?? undefined))
  const record = {
    ...fields,
    nameDefault: event.name,
    lastUpdated: 0,
    hasMarketWithZeroMargin: !!event.markets?.[0]?.hasZeroMargin,
    league: { ...UNNAMED, region: UNNAMED, sport: { ...UNNAMED, family: event.league?.sport?.family } },
  }
  if (!isCoreSportEventResponse(record)) throw new TypeError('Not an event of the line')
  return record
}

/** Nothing for an event that cannot be read: its banner is then shown without it. */
export function parseBannerEvent(
  event: BannerSportEvent,
  settings: ParseSportlineSettings,
): SportEventDetails | undefined {
  try {
    return new DetailsAdapter(mapBannerEvent(event), settings).sportEventDetails
  } catch (error) {
    logger.warn(`Cannot show event ${event.id} in a banner`, error)
    return undefined
  }
}
