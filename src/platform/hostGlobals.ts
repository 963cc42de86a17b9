declare global {
  var NativeApp_Bridge: unknown
  var webkit: { messageHandlers?: Record<string, { postMessage?(message: unknown): void } | undefined> } | undefined
  var initConfig: unknown
  var initConfigJson: unknown
  var FileNative: typeof File | undefined
  var __appReady: ((milliseconds: number) => void) | undefined
}

/** What an Android app that embeds the page exposes to it. */
export function findHostBridge(): unknown {
  return globalThis.NativeApp_Bridge
}

/** A script message handler of an iOS app that embeds the page. */
export function findIosMessageHandler(name: string) {
  return globalThis.webkit?.messageHandlers?.[name]
}

/** The web view's own `File`, which the page head saves before the shell's plugins replace the global one. */
export function getNativeFileClass(): typeof File {
  return globalThis.FileNative ?? File
}

/** Tells a host page that asks for it when the application was mounted. */
export function notifyAppReady(): void {
  globalThis.__appReady?.(Date.now())
}
