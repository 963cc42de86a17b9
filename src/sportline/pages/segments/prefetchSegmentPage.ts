import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { type SegmentStore, useSegmentFirstLoadStore } from './useSegmentFirstLoadStore'

/** Refreshes a store that holds its lists, and starts the first load of one that does not. */
export async function prefetchSegmentPage(
  routeName: string,
  store: SegmentStore & { isReady: boolean; syncBackgroundRequests: () => void },
): Promise<void> {
  if (store.isReady) return store.syncBackgroundRequests()
  const load = useSegmentFirstLoadStore().load(routeName, store)
  // A customer sees the skeleton meanwhile; a snapshot of the page needs the events.
  if (isPrerendering()) await load
}
