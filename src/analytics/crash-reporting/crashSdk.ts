import {
  addBreadcrumb,
  breadcrumbsIntegration,
  type BrowserOptions,
  captureException,
  dedupeIntegration,
  eventFiltersIntegration,
  globalHandlersIntegration,
  httpContextIntegration,
  init,
  linkedErrorsIntegration,
  setTags,
  setUser,
  type SeverityLevel,
} from '@sentry/vue'

export interface CaptureHint {
  level?: SeverityLevel
  tags?: Record<string, string>
}

const sdk = { setTags, setUser, captureException, addBreadcrumb }

export type CrashSdk = typeof sdk

/** Starts the SDK without those of its habits that would record what the customer types. */
export function initNativeSentry(options: BrowserOptions): CrashSdk {
  init({
    ...options,
    defaultIntegrations: [
      eventFiltersIntegration(),
      // A trail of tapped keys would spell out a PIN.
      breadcrumbsIntegration({ dom: false }),
      // Rejections and component errors come through the global error handler.
      globalHandlersIntegration({ onerror: true, onunhandledrejection: false }),
      linkedErrorsIntegration(),
      dedupeIntegration(),
      httpContextIntegration(),
    ],
  })
  return sdk
}
