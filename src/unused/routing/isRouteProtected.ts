/*
 * Asks the scoped protection record whether it holds the given route name.
 */
import { useScoped } from '@/kernel/scoped/scoped'
import { protectionKey } from '@/routing/records/siteConfigProtection'

export function isRouteProtected(name: unknown): boolean {
  return useScoped(protectionKey).has(name)
}
