import { getActivePinia, type Store } from 'pinia'

/** As when the phone has ended the app: the store's next use makes a new one, which finds only what the device keeps. */
export function closeStore(store: Store): void {
  store.$dispose()
  delete getActivePinia()?.state.value[store.$id]
}
