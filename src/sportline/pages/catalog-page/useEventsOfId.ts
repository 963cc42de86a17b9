import { computed, type Ref, shallowRef, watch } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { type ResolvedEventsResponse, reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { useSportlineEventsChangesListeners } from '@/sportline/data/broadcast/useSportlineEventsChangesListeners'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import type { SportElement } from '@/sportline/data/model/elements'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

export type LoadEventsOfId = (
  input: SilentInput & { id: string; vTag?: string },
) => Promise<Parameters<typeof reuseEventsResponse>[1]>

/** The events of one region or league at a time. Nothing of one id, be it a late answer or a version tag, reaches the next. */
export function useEventsOfId(id: Readonly<Ref<string | null>>, loadEvents: LoadEventsOfId) {
  const parseSettings = useParseSportlineSettingsRef()
  const broadcast = useBroadcastSelected()
  const unlessOvertaken = createOvertakingGuard()

  const response = shallowRef<ResolvedEventsResponse | null>(null)
  let visit = 0

  watch(
    id,
    () => {
      visit += 1
      response.value = null
    },
    { flush: 'sync' },
  )

  useSportlineEventsChangesListeners({
    getResponse: () => response.value,
    setResponse: (changed) => (response.value = changed),
  }).onInit()

  async function load({ silent }: SilentInput): Promise<false | void> {
    if (!id.value) return false
    const ownVisit = visit
    const answer = await unlessOvertaken(loadEvents({ id: id.value, vTag: response.value?.vtag, silent }))
    // By visit, not by id: a list of changes is of no use once the list that it was asked for has been dropped.
    if (!answer || ownVisit !== visit) return false
    response.value = reuseEventsResponse(response.value, answer)
    broadcast.updateDataInStorageByResponse({ response: response.value })
  }

  const list = computed<readonly SportElement[]>((previous) =>
    response.value
      ? new SportlineFactory(response.value, parseSettings.value, { groupByLeague: true }).build(previous)
      : [],
  )

  return { list, isLoaded: computed(() => response.value !== null), load, getEvents: () => response.value?.events }
}
