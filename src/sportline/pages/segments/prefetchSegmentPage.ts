import { isPrerendering } from '@/kernel/environment/environmentRecord'
import { getInlineBannersComponent } from '@/routing/records/sharedViews'
import { type SegmentStore, useSegmentFirstLoadStore } from './useSegmentFirstLoadStore'

/** Banners that came after the list would push it down. If they fail, the page opens without them. */
const preloadBanners = () => Promise.allSettled([getInlineBannersComponent()?.()])

/** Refreshes a store that holds its lists, and starts the first load of one that does not. */
export async function prefetchSegmentPage(
  routeName: string,
  store: SegmentStore & { isReady: boolean; syncBackgroundRequests: () => void },
): Promise<void> {
  const load = store.isReady ? store.syncBackgroundRequests() : useSegmentFirstLoadStore().load(routeName, store)
  await preloadBanners()
  // A customer sees the skeleton meanwhile; a snapshot of the page needs the events.
  if (isPrerendering()) await load
}
