/*
 * Loads the featured match, holds the parsed answer and keeps it up to date by polling. A request
 * passes through the overtaking guard, then the parser, and lands in one held record from which
 * the items, events and sport element are all derived. The poll decides when to load, and the
 * freshness watch is told of each answer separately. The sport event id is separate state: loading
 * never touches it, and the slip context reads it.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef, toRef } from 'vue'
import { isLoggableError } from '@/analytics/errors/isLoggableError'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { logger } from '@/kernel/logging/logger'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import { useListFreshness } from '@/sportline/data/freshness/lineFreshness'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useDefaultSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { parseMatchOfTheDayItems } from './parseMatchOfTheDayItems'

/** The event that the operator features today. A failed load is only logged, and keeps what is held. */
export const useMatchOfTheDayStore = defineStore('match-of-the-day', () => {
  const api = useSportlineApiService()
  const siteConfig = useSiteConfigStore()
  const parseSettings = useParseSportlineSettingsRef()

  // Replaced whole and never changed in place, as a shallow ref does not notice changes inside its
  // value. Parsing an empty list gives the starting record the same shape as a loaded one.
  const held = shallowRef(parseMatchOfTheDayItems([]))
  /** Set by the block that shows the match. */
  const matchOfTheDaySportEventId = ref<string | null>(null)

  const matchOfTheDay = computed(() => held.value.items[0] ?? null)

  const unlessOvertaken = createOvertakingGuard()

  async function load({ silent }: SilentInput): Promise<void> {
    // With the feature off the load ends before any request, and what is held stays.
    if (!siteConfig.isMatchOfTheDayEnabled) return
    try {
      const answer = await unlessOvertaken(api.loadMatchOfTheDay({ silent, limit: 1 }))
      // `freshness` is declared further down. That works because this line runs only after the
      // await, when the setup function has finished. The note comes before the check below, so a
      // call that yields no answer to use is noted too.
      freshness.noteAnswer()
      if (!answer) return
      // Parsing finishes before the assignment. If it throws, the old record stays whole and the
      // catch below takes over.
      held.value = parseMatchOfTheDayItems(reuseUnchanged(held.value.items, answer.events), parseSettings.value)
    } catch (caught) {
      const error = normalizeError(caught)
      if (isLoggableError(error)) logger.error('loadMatchOfTheDayEventData error', error)
    }
  }

  const period = useDefaultSportlineUpdateTimeout()
  const poll = usePolledAction({ name: 'matchOfTheDayEvent', period, load })
  // By itself, since the poll does not hear of a failure.
  const freshness = useListFreshness({
    period,
    // Both conditions are read anew at each call, so a change of either switch counts without
    // building the store again.
    isPolled: () => !!siteConfig.isMatchOfTheDayEnabled && poll.isBackgroundUpdateEnabled.value,
    getEvents: () => held.value.sportlineEvents,
  })

  function setMatchOfTheDaySportEventId(id?: string | null): void {
    matchOfTheDaySportEventId.value = id ?? null
  }

  return {
    matchOfTheDayItems: computed(() => held.value.items),
    sportlineEvents: computed(() => held.value.sportlineEvents),
    sportElement: computed(() => held.value.sportElement),
    matchOfTheDay,
    matchOfTheDayEvent: computed(() => matchOfTheDay.value?.event ?? null),
    sportlineEvent: computed(() => held.value.sportlineEvents[0] ?? null),
    matchOfTheDaySportEventId,
    setMatchOfTheDaySportEventId,
    initialRequests: poll.initialRequests,
    syncState: poll.syncState,
    syncBackgroundRequests: poll.syncBackgroundRequests,
    setBackgroundUpdateEnabled: poll.setBackgroundUpdateEnabled,
  }
})

/** The slip labels a selection of this event as added from the match of the day. */
export function useMatchOfTheDaySlipContext() {
  const store = useMatchOfTheDayStore()
  // A getter ref reads the store at each access. Copying the plain value out would freeze it at
  // the time of the call.
  return { matchOfTheDaySportEventId: toRef(() => store.matchOfTheDaySportEventId) }
}
