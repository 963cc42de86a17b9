/** Where the in-app browser finds the files that ship with the app. */
export const APP_FILES_URL = 'file:///android_asset/www/'

/** A global of every page in the in-app browser. Its `postMessage(jsonText)` makes a "message" event. */
export const IN_APP_BROWSER_CHANNEL = 'NativeApp_Channel'

/** "customscheme": the page asked for an address that belongs to another app. */
export type InAppBrowserEventType = 'loadstart' | 'loadstop' | 'loaderror' | 'exit' | 'message' | 'customscheme'

export interface InAppBrowserEvent {
  type: InAppBrowserEventType
  url?: string
  /** What went wrong, with "loaderror". */
  message?: string
  /** What the page posted, parsed, with "message". Any page can post anything. */
  data?: unknown
}

export type InAppBrowserListener = (event: InAppBrowserEvent) => void

export interface InAppBrowserHandle {
  addEventListener(type: InAppBrowserEventType, listener: InAppBrowserListener): void
  removeEventListener(type: InAppBrowserEventType, listener: InAppBrowserListener): void
  /** Runs a script in the page that the window shows. */
  executeScript(script: { code: string }): void
  close(): void
}

export interface InAppBrowserPlugin {
  /** The target "_blank" opens over the app; "_system" hands the address to the system. */
  open(url: string, target?: string, features?: string): InAppBrowserHandle
}

export type LinkIntentName = 'webIntentAction' | 'pushIntentAction'

export interface LinkIntent {
  url?: string
  path?: string
}

export interface LinksPlugin {
  /** The link that launched the app is delivered on subscription. */
  subscribe(name: LinkIntentName, listener: (intent: LinkIntent) => void): void
}
