import { defineStore } from 'pinia'
import type { LobbyType } from '@/api/enums/casino'
import { useEgsGroupsStore } from '@/casino/lobby/catalog/useEgsGroupsStore'
import { useLoad } from '@/kernel/load/useLoad'

/** How the load stands that the providers page's prefetch has started. */
export const useProvidersPageStore = defineStore('casino-providers-page', () => {
  const groupsStore = useEgsGroupsStore()
  const { status, load, retry } = useLoad((type: LobbyType) => groupsStore.loadGroups(type))
  return { status, load, retry }
})
