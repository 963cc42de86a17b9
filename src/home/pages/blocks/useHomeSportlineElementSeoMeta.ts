/*
 * Turns the events of a block's headlines into entries for the page's meta parameters, and
 * recomputes them when the headlines change. Two headlines with 2 and 3 events give one flat list
 * of 5.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { MetaParameterConfig } from '@/analytics/seo/metaParameters'
import { useSeoMetaParameters } from '@/analytics/seo/useSeoMetaParameters'
import type { HeadlineElement } from '@/sportline/data/top/HeadlineFactory'
import {
  getSportEventSeoMetaInfo,
  type SportEventSeoMetaInfo,
} from '@/sportline/pages/addresses/getSportEventSeoMetaInfo'

/** Offers a block's events to the page head. The lists of several blocks are joined. */
export function useHomeSportlineElementSeoMeta({
  sportElements,
}: {
  sportElements: MaybeRefOrGetter<readonly HeadlineElement[]>
}): void {
  useSeoMetaParameters(
    computed((): { sportEvents: MetaParameterConfig<SportEventSeoMetaInfo[]> } => ({
      sportEvents: {
        value: toValue(sportElements).flatMap(({ sport, sportEvents }) =>
          sportEvents.map((element) => getSportEventSeoMetaInfo({ ...element, sport })),
        ),
        merge: (earlier, later) => [...earlier, ...later],
      },
    })),
  )
}
