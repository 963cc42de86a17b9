import { defineStore } from 'pinia'
import { useCoreApi } from '@/api/connection/useCoreApi'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useSyncState } from '@/stores/sync/useSyncState'

/** Keeps `ServerDate` in step with the server's clock. */
export const useSyncDateTimeStore = defineStore('sync-date-time', () => {
  function setServerTime(timestamp: number) {
    ServerDate.setServerTime(timestamp)
  }

  async function syncServerTime() {
    setServerTime(await useCoreApi().syncServerTime())
  }

  useSyncState(syncServerTime, 'sync-date-time')

  return { setServerTime, syncServerTime }
})
