import { useGlobalSportlineEvents } from '@/sportline/data/broadcast/useSportlineGlobalEventsStore'
import { useSportlineTopEventsSettings } from '@/sportline/data/settings/settingAccessors'

/** What a lobby needs of the sports line for its top matches. */
export function useLobbySportlineEvents() {
  const { flags, parseSportlineSettings } = useSportlineTopEventsSettings()
  return {
    sportlineFlags: flags,
    parseSportlineSettings,
    onGlobalSportlineEventsInit: useGlobalSportlineEvents().onInit,
  }
}
