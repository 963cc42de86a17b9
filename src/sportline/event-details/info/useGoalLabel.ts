/*
 * Raises a flag for a moment when one competitor's score changes. A watcher compares each new pair
 * of competitor and score with the previous pair, and the flag is handed out read-only, so that a
 * view can show it but not set it.
 */
import { readonly, toValue, watch } from 'vue'
import { createRefWithRollback } from '@/kernel/lifecycle/timedRefs'
import { SECOND_MS } from '@/kernel/time/durations'
import { useDoUseGoalsRef } from '@/sportline/data/model/accessors/elementAccessors'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

const GOAL_FLASH_MS = 3 * SECOND_MS

/** Flashes when a side's score changes. A correction downwards does too. */
export function useGoalLabel({
  family,
  competitorId,
  scoreValue,
}: Record<'family' | 'competitorId' | 'scoreValue', OptionalSource<string>>) {
  const doUseGoals = useDoUseGoalsRef(family)
  const isGoal = createRefWithRollback(false, GOAL_FLASH_MS)

  watch([() => toValue(competitorId), () => toValue(scoreValue)], ([id, score], [previousId, previousScore]) => {
    // Both scores must be non-empty strings: undefined to "1" is a first answer and raises
    // nothing, while "0" to "1" does, as "0" is truthy. Another competitor id means another score,
    // not a change of this one.
    if (doUseGoals.value && id === previousId && previousScore && score && score !== previousScore) isGoal.value = true
  })

  return { isGoal: readonly(isGoal) }
}
