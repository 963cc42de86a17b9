/*
 * Loads categories and keeps them in visitor lists, under a key made of lobby type and provider.
 * Loading and reading build the same key, so a list may be read before its load and fills when the
 * answer comes. A change of login empties the lists through useVisitorLists.
 */
import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import type { EgsCategory, LobbyTypeOrAll } from '@/api/types/casino/games'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { useLobbyType } from '@/casino/lobby/store/useLobbyType'
import { useVisitorLists } from './useVisitorLists'

/** The categories of each lobby, and of each provider in it. */
export const useEgsCategoriesStore = defineStore('egs-categories', () => {
  const api = useEgsApi()
  const { lobbyType } = useLobbyType()
  const lists = useVisitorLists<EgsCategory>()
  const awaitedLoads = ref(0)

  const getKey = (type?: LobbyTypeOrAll, group = '') => `${type || lobbyType.value}-${group}`

  async function loadCategories(group?: string, type: LobbyTypeOrAll = lobbyType.value, silent = false): Promise<void> {
    // A counter rather than a flag: when two loads overlap, the first to finish takes it from 2 to
    // 1 and isLoading stays true.
    if (!silent) awaitedLoads.value += 1
    try {
      await lists.load(getKey(type, group), () => api.getCategories({ type, group }, silent))
    } finally {
      if (!silent) awaitedLoads.value -= 1
    }
  }

  return {
    isLoading: computed(() => awaitedLoads.value > 0),
    getCategoriesByGroupIdAndType: (type?: LobbyTypeOrAll, group?: string) => lists.get(getKey(type, group)),
    /** Follows the lobby type. */
    getCurrentGroupsCategories: (group?: string) => computed(() => lists.get(getKey(undefined, group)).value),
    loadCategories,
  }
})
