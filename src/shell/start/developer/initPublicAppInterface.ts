/*
 * Sets up the global object first and loads the developer tools into it on demand, so other
 * visitors do not download that chunk.
 */
import { isPrerendering } from '@/kernel/environment/environmentRecord'
import type { AppRouter } from '@/routing/AppRouter'
import { importComponent } from '@/routing/lazy/importComponent'
import { useRootStore } from '@/stores/root/useRootStore'

declare global {
  var mainApp: object | undefined
}

/** Publishes `window.mainApp`, which stays empty unless the visitor comes from a developer's address. */
export async function initPublicAppInterface(router: AppRouter): Promise<void> {
  if (isPrerendering()) return
  const target = (globalThis.mainApp ??= {})
  if (!useRootStore().isDevIP) return

  const { createDeveloperInterface } = await importComponent(() => import('./createDeveloperInterface'))
  // Copying descriptors keeps the getters and setters alive. Object.assign would read metaInfo
  // once and store that stale value.
  Object.defineProperties(target, Object.getOwnPropertyDescriptors(createDeveloperInterface(router)))
}
