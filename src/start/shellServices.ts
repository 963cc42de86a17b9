import { getAppGUID } from '@/native/identity/deviceIdentity'
import { replaceWindowOpen } from '@/native/links/openAddress'
import { interceptLinkClicks } from '@/native/links/openDocument'
import { subscribeDeepLinks } from '@/native/links/subscribeDeepLinks'
import { setDefaultLockedOrientation } from '@/native/screen/orientation'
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
  void setDefaultLockedOrientation('portrait')
  interceptLinkClicks()
}
