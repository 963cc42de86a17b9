/*
 * Collects what the info block of an event shows, namely live progress, incident statistics, match
 * comments and one setting. The event is handed on as it came, as a ref, a getter or a plain
 * value, and nothing is unwrapped here.
 */
import type { MaybeRefOrGetter } from 'vue'
import { useIncidentStatisticsRef, useMatchComments } from '@/sportline/data/model/accessors/eventAccessors'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useIsTimeReversedIndicatorAvailableSetting } from '@/sportline/data/settings/settingAccessors'
import { useLiveMatchProgress } from '@/sportline/presentation/live-status/useLiveMatchProgress'

export function useSportEventDetailsInfoBlock(sportEvent: MaybeRefOrGetter<SportEvent>) {
  return {
    isTimeReversedIndicatorAvailable: useIsTimeReversedIndicatorAvailableSetting(),
    matchProgress: useLiveMatchProgress({ sportEvent }).matchProgress,
    incidentStatistics: useIncidentStatisticsRef(sportEvent),
    ...useMatchComments({ sportEvent }),
  }
}
