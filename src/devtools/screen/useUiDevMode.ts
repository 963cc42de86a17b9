import { assignLocation, reloadLocation } from '@/kernel/dom/pageNavigation'
import { getBuiltinConfig, getLocationHref } from '@/kernel/environment/environment'
import { enableDevMode } from './enableDevMode'

/** A reload into the development build, for a page whose host says that it stands on the developers' network. */
export function useUiDevMode() {
  const canUseUiDevMode = getBuiltinConfig().isNT

  async function toggleUiDevMode(): Promise<void> {
    if (!canUseUiDevMode) return
    await enableDevMode()

    const url = new URL(getLocationHref())
    url.searchParams.set('env', 'dev')
    // Assigning the address that is shown already would load nothing.
    if (url.href === getLocationHref()) reloadLocation()
    else assignLocation(url.href)
  }

  return { canUseUiDevMode, toggleUiDevMode }
}
