import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { getPlugin } from '@/platform/shellPlugins'

const STATUS_BAR = { storageKey: 'statusbar-height', variable: '--StatusbarHeight' }
const NAVIGATION_BAR = { storageKey: 'navbar-height', variable: '--NavbarHeight' }
const BARS = [STATUS_BAR, NAVIGATION_BAR]

type Bar = typeof STATUS_BAR

function showHeight(bar: Bar, height: number): void {
  document.documentElement.style.setProperty(bar.variable, `${height}px`)
}

function keepHeight(bar: Bar, height: number): void {
  useLocalStorageManager().setItem(bar.storageKey, String(height))
  showHeight(bar, height)
}

/** Shows the last launch's heights at once, so that the layout does not jump, and then the measured ones. */
export async function applyBarHeights(): Promise<void> {
  const storage = useLocalStorageManager()
  for (const bar of BARS) showHeight(bar, Number.parseInt(storage.getItem(bar.storageKey) ?? '', 10) || 0)

  try {
    const { statusbar, navbar } = await getPlugin('systemBars').getHeights()
    // A phone may lack a navigation bar, but a status bar of 0 only means that it is hidden just now.
    if (statusbar > 0) keepHeight(STATUS_BAR, statusbar)
    keepHeight(NAVIGATION_BAR, navbar)
  } catch (error) {
    console.error('Statusbar get height error', error)
    for (const bar of BARS) storage.removeItem(bar.storageKey)
  }
}

export async function setNavbarColor(color: string): Promise<void> {
  try {
    await getPlugin('systemBars').setNavigationBarColor(color)
  } catch {
    console.warn('[SystemBarsPlugin] failed to change navbar color')
  }
}

/** Makes the status bar's clock and icons readable over a light or a dark page. */
export async function changeStatusBarColor(isLight: boolean): Promise<void> {
  try {
    await getPlugin('systemBars').setStatusBarContent(isLight)
  } catch {
    console.warn('[SystemBarsPlugin] failed to change statusbar color')
  }
}
