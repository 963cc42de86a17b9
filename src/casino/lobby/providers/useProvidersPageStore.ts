import { defineStore } from 'pinia'
import { computed, ref } from 'vue'
import { LobbyType } from '@/api/enums/casino'
import { useEgsGroupsStore } from '@/casino/lobby/catalog/useEgsGroupsStore'
import { GEO_BLOCK_TYPE } from '@/casino/lobby/data/groups'
import { useLoad } from '@/kernel/load/useLoad'

/**
 * The providers that the page's prefetch has asked for. The groups store's current ones are those of the next page as
 * soon as the customer leaves, while this one still shows.
 */
export const useProvidersPageStore = defineStore('casino-providers-page', () => {
  const groupsStore = useEgsGroupsStore()
  const lobbyType = ref(LobbyType.SLOTS)
  const groups = computed(() => groupsStore.getGroupsByLobbyType(lobbyType.value).value)
  const request = useLoad((type: LobbyType) => groupsStore.loadGroups(type))

  async function load(type = lobbyType.value): Promise<void> {
    lobbyType.value = type
    await request.load(type)
  }

  return {
    groups,
    geoBlockTypeGroups: computed(() => groups.value.filter(({ blockType }) => blockType === GEO_BLOCK_TYPE)),
    status: request.status,
    load,
    retry: request.retry,
  }
})
