/*
 * Loads providers into visitor lists keyed by lobby type and category, and hands out the reactive
 * lists. Loads and getters share getKey, so both reach the same list and both refuse an unknown
 * lobby type.
 */
import { defineStore } from 'pinia'
import { computed } from 'vue'
import { LobbyType } from '@/api/enums/casino'
import type { EgsGroup, LobbyTypeOrAll } from '@/api/types/casino/games'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { useLobbyType } from '@/casino/lobby/store/useLobbyType'
import { useVisitorLists } from './useVisitorLists'

const TYPES: readonly LobbyTypeOrAll[] = [...Object.values(LobbyType), 'ALL']

function getKey(type: LobbyTypeOrAll, category = ''): string {
  // Throws before any request is made. As loadGroups is not async, the error comes out of the call
  // itself and not as a rejected promise.
  if (!TYPES.includes(type)) throw new Error(`No groups by lobby type: ${type}`)
  return `${type}-${category}`
}

/** The providers of each lobby. */
export const useEgsGroupsStore = defineStore('egs-groups', () => {
  const api = useEgsApi()
  const { lobbyType } = useLobbyType()
  const lists = useVisitorLists<EgsGroup>()
  // Switches to another list when the lobby type changes, but does not load it.
  const currentGroups = computed(() => lists.get(getKey(lobbyType.value)).value)

  function loadGroups(type: LobbyTypeOrAll = lobbyType.value, category?: string, silent = false): Promise<void> {
    return lists.load(getKey(type, category), async () => (await api.getGroups({ type, category }, silent)).groups)
  }

  return {
    currentGroups,
    getGroupsByLobbyType: (type: LobbyTypeOrAll) => lists.get(getKey(type)),
    getGroupsByLobbyTypeAndCategory: (type: LobbyTypeOrAll, category?: string) => lists.get(getKey(type, category)),
    loadGroups,
  }
})
