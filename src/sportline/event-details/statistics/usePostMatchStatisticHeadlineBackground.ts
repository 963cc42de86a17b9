/*
 * Finds the background colour for a match from the family in its record and hands it on as a
 * computed source, so the colour changes when the record arrives or is replaced.
 */
import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { getSportFamilyBackground } from '@/sportline/data/model/sportLooks'
import { useSportlineBackgroundColor } from '@/sportline/presentation/backgrounds/sportBackgroundColor'

/** The colour of a match that is known only by its statistics: its sport's, else soccer's. */
export function usePostMatchStatisticHeadlineBackground({
  postMatchStatistic,
}: {
  postMatchStatistic: OptionalSource<{ family?: string | null }>
}) {
  const background = computed(() => {
    const own = getSportFamilyBackground(toValue(postMatchStatistic)?.family)
    const soccer = getSportFamilyBackground(SportFamily.Soccer)
    // Dark and light fall back separately: a sport with just a dark colour takes its light one
    // from soccer.
    return { dark: own?.dark ?? soccer?.dark, light: own?.light ?? soccer?.light }
  })
  return { postMatchStatisticBackgroundColor: useSportlineBackgroundColor({ background }).backgroundColor }
}
