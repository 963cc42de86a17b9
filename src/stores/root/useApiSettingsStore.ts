/*
 * Keeps the server's limit for the size of a GraphQL batch and hands it to the GraphQL client,
 * whether the settings are passed in by a caller or fetched through the sync.
 */
import { defineStore } from 'pinia'
import { ref } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getApiSettings, type ApiSettings } from '@/api/operations/system/system'
import { useSyncState } from '@/stores/sync/useSyncState'

export const useApiSettingsStore = defineStore('api-settings', () => {
  const graphqlBatchRequestsMaxSize = ref(0)

  function handleApiSettings(settings?: ApiSettings | null) {
    // An unchanged size is not handed on: after 20, another 20 stops here. So does a first answer
    // of 0, the starting value.
    if (!settings || settings.graphqlBatchRequestsMaxSize === graphqlBatchRequestsMaxSize.value) return
    graphqlBatchRequestsMaxSize.value = settings.graphqlBatchRequestsMaxSize
    useGraphqlClient()?.setMaxBatchQueueSize(settings.graphqlBatchRequestsMaxSize)
  }

  async function updateApiSettings() {
    handleApiSettings(await getApiSettings(useGraphqlClient(), {}, { silent: true }))
  }

  useSyncState(updateApiSettings, 'api-settings')

  return { graphqlBatchRequestsMaxSize, handleApiSettings, updateApiSettings }
})
