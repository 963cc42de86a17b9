import { safeCall } from '@/kernel/async/safeCall'
import { isRecord } from '@/kernel/guards/guards'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { useSessionStorageManager } from '@/kernel/storage/storageManagers'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { maskAnalyticsPayload } from '@/kernel/url/analyticsMasking'
import { useAnalyticsCommonData } from './useAnalyticsCommonData'

const SAVED_ENTRY_KEY = 'SAVED_EVENT_TO_PUSH_AFTER_RELOAD'
export const MAX_UNREAD_ENTRIES = 100

/** The tag manager runs a function entry with its data model as the receiver. */
type DataLayerCommand = (this: { reset(): void }) => void

declare global {
  var dataLayer: (Record<string, unknown> | DataLayerCommand)[] | undefined
}

const debug = getDebugLogger('analytics:service')

export function getDataLayer() {
  return (globalThis.dataLayer ??= [])
}

const resetModel: DataLayerCommand = function () {
  this.reset()
}

function append(entry: Record<string, unknown> | DataLayerCommand): void {
  const layer = getDataLayer()
  // A tag manager puts a `push` of its own on the list. Without one nobody reads it, and the oldest entries give way.
  if (layer.push(entry) > MAX_UNREAD_ENTRIES && !Object.hasOwn(layer, 'push')) layer.shift()
}

function createEntry(event: string, payload: object): Record<string, unknown> {
  return maskAnalyticsPayload({ event, ...useAnalyticsCommonData().commonLogData.value, ...payload })
}

/** Appends an entry with the common fields. `reset` first makes the tag manager forget the fields of earlier entries. */
export function pushDL(event: string, payload: object = {}, reset = false): void {
  // Once loaded, the tag manager runs its own code inside `push`, and that must not fail the caller.
  safeCall(() => {
    const entry = createEntry(event, payload)
    if (reset) append(resetModel)
    debug('push to data layer: ', event, entry)
    append(entry)
  })
}

/** For a logout: the next person on this device must not find the customer's entries. */
export function dropCustomerEntries(): void {
  // Without a tag manager nothing takes the saved entry.
  useSessionStorageManager().removeItem(SAVED_ENTRY_KEY)
  const layer = globalThis.dataLayer
  safeCall(() => {
    const kept = layer?.filter((entry) => !isRecord(entry) || !(entry.customer_id || entry.userId))
    if (!kept || kept.length === layer?.length) return
    // In place, for the tag manager holds on to the list.
    layer?.splice(0, layer.length, ...kept)
    append(resetModel)
  })
}

/** For an action that reloads the page: the entry is kept for the next run. There is room for one. */
export function pushDLAfterReload(event: string, payload: object = {}): void {
  writeStored(SAVED_ENTRY_KEY, createEntry(event, payload), useSessionStorageManager())
}

export function checkAndPushDLFromStorage(): void {
  const storage = useSessionStorageManager()
  const entry = readStored(SAVED_ENTRY_KEY, isRecord, storage)
  storage.removeItem(SAVED_ENTRY_KEY)
  if (entry) safeCall(() => append(entry))
}
