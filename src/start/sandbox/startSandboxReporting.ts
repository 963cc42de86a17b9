import type { BrowserOptions } from '@sentry/browser'

declare global {
  /** Placed on the frame's window by its parent. */
  var sentryOptions: (BrowserOptions & { parameters?: BrowserOptions }) | undefined
}

export type AddBreadcrumb = (message: string) => void

const MAX_QUEUED_EVENTS = 10

/** Starts crash reporting in the frame when the parent asked for it. Gives nothing otherwise, or when that fails. */
export async function startSandboxReporting(): Promise<AddBreadcrumb | undefined> {
  if (!globalThis.sentryOptions) return undefined
  const { parameters, ...options } = globalThis.sentryOptions
  try {
    const { addBreadcrumb, init, setTag } = await import('./sandboxSdk')
    init({ ...options, ...parameters, transportOptions: { bufferSize: MAX_QUEUED_EVENTS } })
    setTag('frame', 'sandbox')
    return (message) => addBreadcrumb({ category: 'sandbox', level: 'info', message })
  } catch (error) {
    console.error('Unable to init sentry within sandbox:', error)
    return undefined
  }
}
