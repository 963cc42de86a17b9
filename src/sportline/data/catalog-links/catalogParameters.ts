/** The entity to open in the back-office catalog. */
export type CatalogParameters = Partial<
  Record<'marketId' | 'eventId' | 'leagueId' | 'regionId' | 'sportId', string | number | null>
>

declare module '@/kernel/bus/BusEvent' {
  interface BusEventPayloads {
    CATALOG_CLICK: { event: MouseEvent; payload: CatalogParameters }
  }
}

const idToParamMapping: Partial<Record<string, string>> = {
  marketId: 'market',
  eventId: 'event',
  leagueId: 'league',
  regionId: 'region',
  sportId: 'sport',
} satisfies Record<keyof CatalogParameters, string>

/** The query in the parameters' own order, with its "?"; empty when no id is set. */
export function buildOpenInCatalogParameters(parameters: CatalogParameters): string {
  const pairs = Object.entries(parameters).flatMap(([key, id]) => {
    const name = idToParamMapping[key]
    return name && id ? `${name}=${encodeURIComponent(id)}` : []
  })
  return pairs.length > 0 ? `?${pairs.join('&')}` : ''
}

export function shouldOpenCatalog({ ctrlKey }: { ctrlKey?: boolean }): boolean {
  return !!ctrlKey
}
