import { findPlugin } from '@/platform/shellPlugins'

/** The phone asks its owner only the first time; after that the answer comes at once. */
export async function requestPushPermission(): Promise<boolean> {
  return (await findPlugin('pushMessaging')?.requestPermission()) ?? false
}
