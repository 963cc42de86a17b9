import { defineStore } from 'pinia'
import { useCoreApi } from '@/api/connection/useCoreApi'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { ServerDate } from '@/kernel/time/ServerDate'
import { useForceSyncStateAll } from '@/stores/sync/useModulesSyncStore'
import { useSyncState } from '@/stores/sync/useSyncState'

/** Keeps `ServerDate` in step with the server's clock. */
export const useSyncDateTimeStore = defineStore('sync-date-time', () => {
  const forceSyncStateAll = useForceSyncStateAll()

  function setServerTime(timestamp: number) {
    const wasWrong = ServerDate.setServerTime(timestamp)
    // Match clocks were set, and the lists of the next hours asked for, by the wrong time.
    if (wasWrong) forceSyncStateAll()
  }

  async function syncServerTime() {
    setServerTime(await useCoreApi().syncServerTime())
  }

  useSyncState(syncServerTime, 'sync-date-time')
  ServerDate.askBy(() => void syncServerTime().catch(reportQuietly))

  return { setServerTime, syncServerTime }
})
