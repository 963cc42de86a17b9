import type { SharedViews } from '@/routing/records/sharedViews'

/** The components behind the views that the routes of many features share. */
export const appSharedViews: SharedViews = {}
