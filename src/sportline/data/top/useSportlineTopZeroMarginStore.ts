/*
 * Loads a short list of zero-margin events, keeps it up to date by polling and shares it through
 * the broadcast storage. An answer passes the overtaking guard, is merged with the held response
 * and only then reaches the computed elements and the broadcast. The setting gates both ends:
 * while it is off, the lists are empty and the store counts as ready. Screens start and stop the
 * polling through `setBackgroundUpdateEnabled`.
 */
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { type ResolvedEventsResponse, reuseEventsResponse } from '@/sportline/data/answers/reuseEventsResponse'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import type { SportElement } from '@/sportline/data/model/elements'
import { useTopZeroMarginSportlineUpdateTimeout } from '@/sportline/data/polling/pageUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useIsZeroMarginEnabledRef, useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

const EVENTS_LIMIT = 5

/** The few zero-margin events that the home page shows. */
export const useSportlineTopZeroMarginStore = defineStore('sportline-top-zero-margin', () => {
  const api = useSportlineApiService()
  const broadcast = useBroadcastSelected()
  const isEnabled = useIsZeroMarginEnabledRef()
  const parseSettings = useParseSportlineSettingsRef()

  // Replaced as a whole and never changed in place, because a shallow ref does not notice inner
  // changes.
  const response = shallowRef<ResolvedEventsResponse | null>(null)

  // Switching the setting off hides the held response but does not drop it, so switching it on
  // again shows the elements without waiting for a load.
  const rawZeroMarginEventsList = computed<readonly SportElement[] | null>((previous) =>
    isEnabled.value && response.value
      ? new SportlineFactory(response.value, parseSettings.value).build(previous)
      : null,
  )

  const unlessOvertaken = createOvertakingGuard()

  async function load({ silent }: SilentInput): Promise<false | void> {
    // The held tag goes along with the request. Before the first answer there is none, so `vTag`
    // is undefined.
    const request = api.loadZeroMarginEvents({ vTag: response.value?.vtag, limit: EVENTS_LIMIT, silent })
    const answer = await unlessOvertaken(request)
    // Without a usable answer the held events stay, and `false` tells the polling that nothing was
    // stored.
    if (!answer) return false
    response.value = reuseEventsResponse(response.value, answer)
    // Sends the merged response rather than the raw answer, so that the storage and this store
    // share the same records.
    broadcast.updateDataInStorageByResponse({ response: response.value })
  }

  const lifeCycle = usePolledAction({
    name: 'zeroMarginEvents',
    period: useTopZeroMarginSportlineUpdateTimeout().timeout,
    load,
    getEvents: () => response.value?.events,
  })

  // Resolves at once while the setting is off. Switching it on later does not make up for the
  // load: that takes another call or `setBackgroundUpdateEnabled(true)`.
  async function initialRequests(): Promise<void> {
    if (isEnabled.value) await lifeCycle.initialRequests()
  }

  async function setBackgroundUpdateEnabled(isOn: boolean): Promise<void> {
    // "Off" always counts: the setting may have gone while the screen was shown, and may come back.
    if (isEnabled.value || !isOn) await lifeCycle.setBackgroundUpdateEnabled(isOn)
  }

  return {
    isReady: computed(() => !isEnabled.value || response.value !== null),
    rawZeroMarginEventsList,
    zeroMarginEventsList: computed(() => rawZeroMarginEventsList.value ?? []),
    initialRequests,
    setBackgroundUpdateEnabled,
    // Polls are silent whatever the caller passes, since this wrapper takes no arguments.
    syncBackgroundRequests: () => lifeCycle.syncBackgroundRequests({ silent: true }),
  }
})
