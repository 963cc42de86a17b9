import { getNativeAppDeepLinks } from '@/kernel/config/nativeAppConfig'

/** Whether the path belongs to a part of the web site that the app has no page for. */
export function isExcludedDeepLink(path: string | undefined): boolean {
  if (!path) return false
  return getNativeAppDeepLinks().exclude.some((entry) =>
    entry.endsWith('*') ? path.startsWith(entry.slice(0, -1)) : path === entry,
  )
}
