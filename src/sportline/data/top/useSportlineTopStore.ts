import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { whileAwaited } from '@/api/connection/whileAwaited'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { mapHeadlineMatchesToSportEventsResponse } from '@/sportline/data/answers/headlineAnswers'
import { useBroadcastSelected } from '@/sportline/data/broadcast/useBroadcastSelected'
import { useGlobalSportlineEvents } from '@/sportline/data/broadcast/useSportlineGlobalEventsStore'
import { CustomerBasedIdsBackgroundUpdateKey } from '@/sportline/data/favorites/CustomerBasedIdsBackgroundUpdateKey'
import { useCustomerFavoritesService } from '@/sportline/data/favorites/useCustomerFavoritesService'
import { useSportlineApiService } from '@/sportline/data/loaders/useSportlineApiService'
import { useTopSportlineUpdateTimeout } from '@/sportline/data/polling/sportlineUpdateTimeouts'
import { usePolledAction } from '@/sportline/data/polling/usePolledAction'
import { useSportlineTopEventsSettings } from '@/sportline/data/settings/settingAccessors'
import { useCustomerStreamIdsService } from '@/sportline/data/streams/streamAccessors'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'
import { handleRawSportEventsResponse, noHeadlineResponses } from './handleRawSportEventsResponse'
import { useMixedHeadlineListsStore, useSeparateHeadlineListsStore } from './headlineLists'

/** The top events of the home pages: one merged list while `isTopEventsEnabled`, else a live and a prematch one. */
export const useSportlineTopStore = defineStore('sportline-top', () => {
  const api = useSportlineApiService()
  const broadcast = useBroadcastSelected()
  const streams = useCustomerStreamIdsService()
  const favorites = useCustomerFavoritesService()
  const { isTopEventsEnabled } = useSportlineTopEventsSettings()
  useGlobalSportlineEvents().onInit()

  const held = shallowRef(noHeadlineResponses)
  const getMerged = () => held.value.rawMergedSportEventsResponse
  const getSplit = () => held.value.rawSplitSportEventsResponse
  const { isReady: isMixedReady, ...mixedLists } = useMixedHeadlineListsStore({ rawResponse: getMerged })
  const { isReady: isSeparateReady, ...separateLists } = useSeparateHeadlineListsStore({ rawResponse: getSplit })

  /** Changes come in the form of their tags, so the tags of a form that is no longer wanted are not sent. */
  function getVersionTags() {
    return isTopEventsEnabled.value
      ? { allVTag: getMerged()?.events.vtag }
      : { inplayVTag: getSplit()?.live.vtag, prematchVTag: getSplit()?.prematch.vtag }
  }

  const unlessOvertaken = createOvertakingGuard()

  async function load({ silent }: SilentInput): Promise<void> {
    const answer = await unlessOvertaken(api.loadHeadlineMatches({ ...getVersionTags(), silent }))
    // Loads can overlap, and an overtaken answer would bring old prices back, to the slip too.
    if (!answer) return
    held.value = handleRawSportEventsResponse(answer, held.value)
    broadcast.updateDataInStorageByResponse({
      response: mapHeadlineMatchesToSportEventsResponse(getMerged() ?? getSplit()),
    })
  }

  const { initialRequests, syncBackgroundRequests, setBackgroundUpdateEnabled } = usePolledAction({
    name: 'sportEvents',
    period: useTopSportlineUpdateTimeout().timeout,
    load,
    getEvents: () => (getMerged()?.events ?? getSplit()?.live)?.events,
    // The cards show stream marks and stars.
    onEnableChanged(isEnabled) {
      streams.setIsBackgroundIdsUpdateAvailable(CustomerBasedIdsBackgroundUpdateKey.HOME, isEnabled)
      favorites.setIsBackgroundIdsUpdateAvailable(CustomerBasedIdsBackgroundUpdateKey.HOME, isEnabled)
    },
  })

  const isReady = computed(() => {
    if (isTopEventsEnabled.value) return isMixedReady.value
    // A malformed answer comes as an empty merged list, whichever form was asked for. It ends the waiting too.
    return isSeparateReady.value || getMerged()?.events.totalCount === 0
  })

  return {
    isReady,
    ...mixedLists,
    ...separateLists,
    initialRequests: () => whileAwaited(initialRequests),
    syncBackgroundRequests,
    setBackgroundUpdateEnabled,
  }
})
