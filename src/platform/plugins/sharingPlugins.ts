export interface ClipboardPlugin {
  copy(text: string, onSuccess: () => void, onFailure: (error: unknown) => void): void
}

export interface ShareOptions {
  subject?: string
  url?: string
  message?: string
  /** Addresses of files or pictures. */
  files?: readonly string[]
}

export interface SharingPlugin {
  /**
   * A sheet that the customer dismisses fails with an error named "AbortError", and a call while one is open with
   * "InvalidStateError", as in a browser.
   */
  shareWithOptions(options: ShareOptions, onSuccess: () => void, onError: (error: unknown) => void): void
}
