/*
 * Turns held responses of top events into computed values for screens: readiness, totals and
 * element lists. The sources are read through `toValue` inside the computeds, so replacing the
 * held response is enough to renew them. The factories are also given the previous list, which
 * lets unchanged elements keep their identity from one answer to the next.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import { SportlineFactory } from '@/sportline/data/factories/SportlineFactory'
import type { SportElement } from '@/sportline/data/model/elements'
import { useParseSportlineSettingsRef } from '@/sportline/data/settings/settingAccessors'
import type { SportEventsResponse } from '@/sportline/data/wire/envelopes'
import type { MergedHeadlineResponse, SplitHeadlineResponse } from './handleRawSportEventsResponse'
import { type HeadlineElement, HeadlineFactory } from './HeadlineFactory'

interface HeadlineSource<Response> {
  rawResponse: MaybeRefOrGetter<Response | null>
}

/**
 * Takes a function rather than a list, so that the read happens inside the computed and is
 * tracked. While there is no response, the factory still runs, on undefined.
 */
function useHeadlineElements(getList: () => SportEventsResponse | undefined) {
  const parseSettings = useParseSportlineSettingsRef()
  return computed<readonly HeadlineElement[]>((previous) =>
    new HeadlineFactory(getList(), parseSettings.value).build(previous),
  )
}

/** Live and prematch top events in one list. */
export function useMixedHeadlineListsStore({ rawResponse }: HeadlineSource<MergedHeadlineResponse>) {
  const parseSettings = useParseSportlineSettingsRef()
  // Both factories read through this one getter, so the two element lists describe the same
  // response.
  const getList = () => toValue(rawResponse)?.events
  return {
    isReady: computed(() => toValue(rawResponse) !== null),
    totalCount: computed(() => toValue(rawResponse)?.total ?? 0),
    headlineElements: useHeadlineElements(getList),
    sportlineElements: computed<readonly SportElement[]>((previous) =>
      new SportlineFactory(getList(), parseSettings.value).build(previous),
    ),
  }
}

/** A list of live top events and one of prematch ones. */
export function useSeparateHeadlineListsStore({ rawResponse }: HeadlineSource<SplitHeadlineResponse>) {
  // Only null means "not loaded": a response with two empty lists is ready, and a missing total
  // counts as 0.
  return {
    isReady: computed(() => toValue(rawResponse) !== null),
    totalLiveCount: computed(() => toValue(rawResponse)?.liveTotal ?? 0),
    totalPrematchCount: computed(() => toValue(rawResponse)?.prematchTotal ?? 0),
    liveHeadlineElements: useHeadlineElements(() => toValue(rawResponse)?.live),
    prematchHeadlineElements: useHeadlineElements(() => toValue(rawResponse)?.prematch),
  }
}
