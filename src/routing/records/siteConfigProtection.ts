import type { SiteConfigFlag } from '@/api/site-config/siteConfigSettings'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

export const protectionKey = defineScoped('router/site-config-protection', () => new Map<unknown, SiteConfigFlag[]>())

export function protectRoute(name: string, flags: SiteConfigFlag | readonly SiteConfigFlag[]): void {
  useScoped(protectionKey).set(name, [flags].flat())
}

/** The switches that must all be on for the route to open. */
export function getSiteConfigKeysForRoute(name: unknown): readonly SiteConfigFlag[] | undefined {
  return useScoped(protectionKey).get(name)
}
