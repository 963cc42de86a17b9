import type { RegionElement, SportElement } from '@/sportline/data/model/elements'
import type { SegmentSection } from '@/sportline/pages/segments/segmentSection'

/** Each discipline is a block of its own, with the columns of the one e-sport sport. */
export function toDisciplineSections(
  sportElement: SportElement | null,
  disciplines: readonly (RegionElement | undefined)[],
  look: Pick<SegmentSection, 'isComing' | 'showComingName' | 'isFoldable'>,
): SegmentSection[] {
  return disciplines.flatMap((discipline) => {
    if (!sportElement || !discipline) return []
    const { region, marketTypes, counters } = discipline
    return {
      ...look,
      key: `cybersport-${look.isComing ? 'coming' : 'live'}-${region.id}`,
      regionTitle: region.name,
      sportElement: { ...sportElement, regions: [discipline], marketTypes, counters },
    }
  })
}
