/*
 * Gives the live page and the cyber-sport page the periods of their three polls. A hook fixes the
 * page and the timer name; a period configured for that name comes first, and the page's own
 * segment setting is the fallback.
 */
import { useSportSegmentsSettings } from '@/sportline/data/settings/settingAccessors'
import { useModuleTimeout } from '@/stores/sync/useModuleTimeout'
import { SportlineRouteName } from '@/vocabulary/routes/routeNames'
import { UpdateSportlineTimeoutName as Name } from './UpdateSportlineTimeoutName'

// The live page and the cyber-sport page share their timer names, so one configured period sets both.

const fallbacks = {
  [Name.AllLiveTab]: 'liveUpdateInterval',
  [Name.SelectedLiveTab]: 'liveActiveEntityUpdateInterval',
  [Name.ComingLive]: 'comingUpdateInterval',
} as const

/**
 * Taken from the table's keys, so a timer without a fallback does not compile here.
 */
type SegmentTimer = keyof typeof fallbacks

function useSegmentInterval(page: string, name: SegmentTimer) {
  const settings = useSportSegmentsSettings(page)
  // The fallback is a getter, so the setting is read when the period is asked for and not once at
  // set-up.
  return useModuleTimeout(name, () => settings.value[fallbacks[name]])
}

/**
 * The route name selects whose settings are read, so without a configured period the two pages can
 * differ.
 */
const useLiveInterval = (name: SegmentTimer) => useSegmentInterval(SportlineRouteName.SPORTLINE_LIVE_EVENTS, name)
const useCybersportInterval = (name: SegmentTimer) => useSegmentInterval(SportlineRouteName.SPORTLINE_CYBERSPORT, name)

export const useAllLiveLivePageUpdateInterval = () => useLiveInterval(Name.AllLiveTab)
export const useSelectedLiveLivePageUpdateInterval = () => useLiveInterval(Name.SelectedLiveTab)
export const useComingLiveLivePageUpdateInterval = () => useLiveInterval(Name.ComingLive)

export const useAllLiveCybersportPageUpdateInterval = () => useCybersportInterval(Name.AllLiveTab)
export const useSelectedCybersportLivePageUpdateInterval = () => useCybersportInterval(Name.SelectedLiveTab)
export const useComingLiveCybersportPageUpdateInterval = () => useCybersportInterval(Name.ComingLive)
