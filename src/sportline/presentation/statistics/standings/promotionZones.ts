/**
 * Sorts promotion ids into kinds of zone by a lookup table. Without an id there is no kind, and an
 * id that the table does not list gets FILLED, so a place with a promotion still has a kind.
 */
export enum PromotionZoneKind {
  CONTINENTAL_LEAGUE_PLAYOFF = 'continental-league-playoff',
  CONTINENTAL_LEAGUE = 'continental-league',
  SECOND_CONTINENTAL_LEAGUE = 'second-continental-league',
  SECOND_CONTINENTAL_LEAGUE_PLAYOFF = 'second-continental-league-playoff',
  RELEGATION_PLAY_OFF = 'relegation-play-off',
  RELEGATION_DIRECT = 'relegation-direct',
  PROMOTION_DIRECT = 'promotion-direct',
  PROMOTION_PLAYOFF = 'promotion-playoff',
  NEXT_ROUND_PLAY_OFF = 'next-round-play-off',
  FILLED = 'filled',
}

/**
 * No id stands in two lists. Keep it so, because the search stops at the first list that has the
 * id.
 */
const ZONES: readonly [kind: PromotionZoneKind, promotionIds: number[]][] = [
  [PromotionZoneKind.CONTINENTAL_LEAGUE_PLAYOFF, [2, 10, 15, 19, 29, 39, 40, 42, 44, 45]],
  [PromotionZoneKind.CONTINENTAL_LEAGUE, [1, 9, 14, 16, 20, 25, 35]],
  [PromotionZoneKind.SECOND_CONTINENTAL_LEAGUE, [3, 11, 17, 18, 26, 33, 36, 37, 38]],
  [PromotionZoneKind.SECOND_CONTINENTAL_LEAGUE_PLAYOFF, [4, 24, 27]],
  [PromotionZoneKind.RELEGATION_PLAY_OFF, [8, 23, 30]],
  [PromotionZoneKind.RELEGATION_DIRECT, [7, 31]],
  [PromotionZoneKind.PROMOTION_DIRECT, [5]],
  [PromotionZoneKind.PROMOTION_PLAYOFF, [6]],
  [PromotionZoneKind.NEXT_ROUND_PLAY_OFF, [28]],
]

export function getPromotionZoneKind(promotionId: string | null): PromotionZoneKind | undefined {
  if (!promotionId) return undefined
  // Ids are compared as text: "45" finds 45, while "045" would end up as FILLED.
  return ZONES.find(([, ids]) => ids.some((id) => String(id) === promotionId))?.[0] ?? PromotionZoneKind.FILLED
}
