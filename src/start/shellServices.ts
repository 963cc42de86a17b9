import { getAppGUID } from '@/native/identity/deviceIdentity'
import { replaceWindowOpen } from '@/native/links/openAddress'
import { interceptLinkClicks } from '@/native/links/openDocument'
import { subscribeDeepLinks } from '@/native/links/subscribeDeepLinks'
import { initSafeAreaInsets } from '@/native/screen/safeAreaInsets'
import { applyBarHeights } from '@/native/screen/systemBars'

// What the start needs of the shell, but not for its first requests.

export async function connectShell(): Promise<void> {
  replaceWindowOpen()
  void applyBarHeights()
  await initSafeAreaInsets()
  subscribeDeepLinks()
}

export function startShellServices(): void {
  void getAppGUID()
  // Whoever starts the app holds the phone upright, so the lock may come late.
  void import('@/native/screen/orientation').then(
    (screen) => screen.setDefaultLockedOrientation('portrait'),
    console.warn,
  )
  interceptLinkClicks()
}
