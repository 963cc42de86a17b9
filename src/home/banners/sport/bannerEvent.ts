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

function formatAmericanOdds(price: number): string {
  return price >= 2 ? `+${Math.round((price - 1) * 100)}` : `-${Math.round(100 / (price - 1))}`
}

/** The line writes out its odds as it is asked to. A banner's query cannot ask, and gets decimal ones. */
function withAmericanOdds(event: CoreSportEventResponse): CoreSportEventResponse {
  const markets = event.markets?.map((market) => ({
    ...market,
    runners: market.runners.map((runner) => ({ ...runner, priceStr: formatAmericanOdds(runner.price) })),
  }))
  return { ...event, markets }
}

/** Nothing for an event that cannot be read: its banner is then shown without it. */
export function parseBannerEvent(
  event: BannerSportEvent,
  settings: ParseSportlineSettings,
  isAmericanOdds: boolean,
): SportEventDetails | undefined {
  try {
    const record = mapBannerEvent(event)
    return new DetailsAdapter(isAmericanOdds ? withAmericanOdds(record) : record, settings).sportEventDetails
  } catch (error) {
    logger.warn(`Cannot show event ${event.id} in a banner`, error)
    return undefined
  }
}
