import { computed, toValue } from 'vue'
import type { Competitor } from '@/sportline/data/model/sportEvent'
import type { OptionalSource } from './OptionalSource'

/** A competitor with more members than this shows its one name instead of theirs. */
export const MAX_COMPETITOR_NAMES_ROWS = 2

export function useCompetitorPairNames(source: OptionalSource<Competitor>) {
  const arePairsShownInline = computed(() => (toValue(source)?.names.length ?? 0) > MAX_COMPETITOR_NAMES_ROWS)
  const competitorNames = computed(() => {
    const competitor = toValue(source)
    if (!competitor) return []
    return arePairsShownInline.value ? [competitor.name] : competitor.names
  })
  return { competitorNames, arePairsShownInline }
}
