export type InAppBrowserEventType = 'loadstart' | 'loadstop' | 'loaderror' | 'exit'

export interface InAppBrowserEvent {
  type: InAppBrowserEventType
  url?: string
  /** What went wrong, with "loaderror". */
  message?: string
}

export type InAppBrowserListener = (event: InAppBrowserEvent) => void

export interface InAppBrowserHandle {
  addEventListener(type: InAppBrowserEventType, listener: InAppBrowserListener): void
  removeEventListener(type: InAppBrowserEventType, listener: InAppBrowserListener): void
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
