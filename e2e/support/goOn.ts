import type { Page } from '@playwright/test'
import type { App } from 'vue'
import type { Router } from 'vue-router'

/** Runs in the page. */
async function changeHash(path: string): Promise<void> {
  if (location.hash === `#${path}`) return
  // Where Vue keeps the tree that it has mounted.
  type MountPoint = Element & { _vnode: { appContext: { app: App } } }
  const { app } = document.querySelector<MountPoint>('#app')!._vnode.appContext
  const router = app.config.globalProperties.$router as Router
  await new Promise<void>((resolve) => {
    const stop = router.afterEach(() => resolve(stop()))
    location.hash = path
  })
}

/**
 * Opens another address in the running app. Ends when the last page has made way, so that nothing on it is taken for the
 * new one's.
 */
export function goOn(page: Page, path: string): Promise<void> {
  return page.evaluate(changeHash, path)
}
