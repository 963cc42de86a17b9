import { computed, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { isLiveSportlineEvent, type SportEvent } from '@/sportline/data/model/sportEvent'

export function useLiveMatchProgress({
  sportEvent,
}: {
  sportEvent: OptionalSource<Pick<SportEvent, 'type' | 'matchProgress'>>
}) {
  const isLive = computed(() => isLiveSportlineEvent(toValue(sportEvent)))
  return { isLive, matchProgress: computed(() => (isLive.value ? toValue(sportEvent)?.matchProgress : undefined)) }
}
