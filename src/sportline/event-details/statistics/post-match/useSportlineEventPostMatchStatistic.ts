/*
 * Adds to the teams' statistics the record of the finished match and its comparison blocks, and
 * decides which disclaimer goes with them. `teamsStatistic` is spread into the result, so a view
 * needs this one call.
 */
import { computed } from 'vue'
import { useSportEventStatistic } from '@/sportline/event-details/statistics/matches/useSportEventStatistic'
import { usePostMatchStatisticRef } from '@/sportline/event-details/statistics/postMatchStatisticRefs'
import { useSportlineEventStatisticStore } from '@/sportline/event-details/statistics/useSportlineEventStatisticStore'

export function useSportlineEventPostMatchStatistic() {
  const store = useSportlineEventStatisticStore()
  const teamsStatistic = useSportEventStatistic()

  const canShowConfrontationStatistic = computed(() => store.confrontationBlocks.length > 0)
  // One filled section is enough. The left disclaimer gives way to this one, so the two are not
  // shown together.
  const canShowRightDisclaimer = computed(
    () =>
      teamsStatistic.canDisplayH2hStatistic.value ||
      teamsStatistic.canDisplayLastGamesResultsStatistic.value ||
      teamsStatistic.canDisplayTournamentTableStatistic.value,
  )

  return {
    ...teamsStatistic,
    postMatchStatistic: usePostMatchStatisticRef(),
    confrontationBlocks: computed(() => store.confrontationBlocks),
    canShowConfrontationStatistic,
    canShowRightDisclaimer,
    canShowLeftDisclaimer: computed(() => canShowConfrontationStatistic.value && !canShowRightDisclaimer.value),
  }
}
