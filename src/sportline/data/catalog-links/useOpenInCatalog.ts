import { windowOpen } from '@/kernel/dom/pageNavigation'
import { useRootStore } from '@/stores/root/useRootStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { buildOpenInCatalogParameters, type CatalogParameters, shouldOpenCatalog } from './catalogParameters'

function requireCatalogUrl(): string {
  const url = useSiteConfigStore().sportLineBlock?.sportlineCatalogUrl
  if (url) return url
  throw new Error(
    'tovu.sportline.catalog.url is not configured! Set it at /siteconfig#/system/properties2?group=TOVU%20Sportline',
  )
}

function isCatalogClick(event: { ctrlKey?: boolean }): boolean {
  return shouldOpenCatalog(event) && useRootStore().isDevIP
}

function openInCatalog(parameters: CatalogParameters): void {
  windowOpen(requireCatalogUrl() + buildOpenInCatalogParameters(parameters))
}

/** Consumes a catalog click, and tells whether the event was one. */
function openInCatalogIfEnabled(event: MouseEvent, parameters: CatalogParameters): boolean {
  if (!isCatalogClick(event)) return false
  event.preventDefault()
  event.stopPropagation()
  openInCatalog(parameters)
  return true
}

/** For ids that must be looked up first. The tab opens at once, while the click still lets it past the pop-up blocker. */
async function openInCatalogWhenResolved(resolve: () => Promise<CatalogParameters | null | undefined>): Promise<void> {
  const catalogUrl = requireCatalogUrl()
  const tab = windowOpen('about:blank')
  if (!tab) throw new Error('The catalog tab is popup-blocked')

  try {
    const parameters = await resolve()
    if (!parameters) throw new Error('The catalog parameters are not resolved')
    const url = catalogUrl + buildOpenInCatalogParameters(parameters)
    if (tab.location) return tab.location.replace(url)
    // A window of the shell's in-app browser cannot be sent elsewhere, only replaced.
    tab.close()
    windowOpen(url)
  } catch (error) {
    tab.close()
    throw error
  }
}

/** For developers, a Ctrl-click on anything of the line opens it in the back-office catalog. Free to call per runner. */
export function useOpenInCatalog() {
  return { isCatalogClick, openInCatalog, openInCatalogIfEnabled, openInCatalogWhenResolved }
}
