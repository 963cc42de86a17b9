/** How the provider of the virtual sports names an outcome. Its ids come as numbers or as texts, and go back as they came. */
export interface VirtualSportBetKey {
  selectionKey: string
  sport?: string | null
  marketSpecifier?: string | null
  marketId?: string | number | null
  outcomeId?: string | number | null
  matchId?: string | number | null
  validity?: string | number | null
}

/** The runner of the line that stands for the outcome. */
export interface VirtualSportMapping {
  event: number
  market: number
  runner: number
}

export interface GetVirtualSportMappingResult {
  /** Null for an outcome that the line does not offer. */
  mapping: VirtualSportMapping | null
}
