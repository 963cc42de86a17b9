import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import type { BrowserContextOptions, LaunchOptions } from '@playwright/test'

/** A browser without windows, whose pages cost a third less processor time. */
export const HEADLESS_SHELL = 'chromium-headless-shell'
const PROGRAM_NAMES = [HEADLESS_SHELL, 'chromium', 'chromium-browser', 'google-chrome']

/** The CHROMIUM_PATH setting, else a Chromium on the PATH. Without either, Playwright uses its own. */
export function findChromium(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const candidates = PROGRAM_NAMES.flatMap((name) => folders.map((folder) => join(folder, name)))
  return process.env.CHROMIUM_PATH || candidates.find((path) => existsSync(path))
}

const DISABLED_FEATURES = [
  // The address bar's pop-ups are web pages, which would cost every test a second of processor time.
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'WebUIOmniboxFullPopup',
  // A web view does not go back on a sideways swipe.
  'OverscrollHistoryNavigation',
  // This list replaces Playwright's own, so it repeats the entries that journeys depend on.
  'AimEnabled',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsFirstBalancedModeAutoEnable',
  'HttpsUpgrades',
  'LensOverlay',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
]

export const launchOptions: LaunchOptions = {
  executablePath: findChromium(),
  args: [
    '--disable-background-networking',
    `--disable-features=${DISABLED_FEATURES.join(',')}`,
    '--no-proxy-server',
    // Nothing leaves the machine: an outside request that the test does not answer fails.
    '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1, EXCLUDE localhost',
  ],
}

export const phone = {
  viewport: { width: 390, height: 844 },
  isMobile: true,
  hasTouch: true,
  userAgent:
    'Mozilla/5.0 (Linux; Android 13; Pixel 7) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120.0.0.0 Mobile Safari/537.36',
  locale: 'en-US',
  timezoneId: 'UTC',
  colorScheme: 'dark',
} satisfies BrowserContextOptions
