import { defineStore } from 'pinia'
import { computed, shallowRef, toRef } from 'vue'
import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'
import { useSportlineLayoutSettings } from '@/sportline/data/settings/useSportlineLayoutSettings'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export type PersistLocationKey = 'live' | 'sports' | 'cybersport'
export type PersistRuleKey = PersistLocationKey | 'region' | 'league'

/** A plain text is the url name of the sport, or of the region on the cyber-sport page. */
export type PersistLocation = string | Partial<SportEventsPageIdentifier>
export type PersistLocations = Readonly<Partial<Record<PersistLocationKey, PersistLocation>>>

export function useResetPersistLocationSettings() {
  const siteConfig = useSiteConfigStore()
  return { isResetLocationEnabled: computed(() => !!siteConfig.sportLineBlock?.familyFilterResetEnabled) }
}

/** What a visit to each kind of page does to the remembered location: true saves, false forgets, null leaves it. */
export function useDoSavePersistLocation() {
  const { isResetLocationEnabled } = useResetPersistLocationSettings()
  const { isBetSwipeNavigationLayoutEnabled } = useSportlineLayoutSettings()
  const ofPage = computed(() => !isResetLocationEnabled.value)
  const ofSubPage = computed(() => (isBetSwipeNavigationLayoutEnabled.value ? ofPage.value : null))
  return { live: ofPage, cybersport: ofPage, sports: ofPage, region: ofSubPage, league: ofSubPage }
}

/** Where the customer last was on the live, sports and cyber-sport pages, so that the menus can lead back there. */
export const useSportlinePersistFilterStore = defineStore('sportline-persist-filter', () => {
  const saveRules = useDoSavePersistLocation()
  const persistLocation = shallowRef<PersistLocations>({})

  /** Without a key, forgets them all. */
  function resetPersistLocation(key?: PersistLocationKey | null): void {
    const rest = { ...persistLocation.value }
    if (key) delete rest[key]
    persistLocation.value = key ? rest : {}
  }

  function setPersistLocation(key: PersistLocationKey, location?: PersistLocation | null, rule: PersistRuleKey = key) {
    const doSave = saveRules[rule].value
    if (doSave === null) return
    if (doSave && location) persistLocation.value = { ...persistLocation.value, [key]: location }
    else resetPersistLocation(key)
  }

  return { persistLocation, setPersistLocation, resetPersistLocation }
})

export function useSportlinePersistLocation() {
  const store = useSportlinePersistFilterStore()
  return { persistLocation: toRef(() => store.persistLocation), setPersistLocation: store.setPersistLocation }
}
