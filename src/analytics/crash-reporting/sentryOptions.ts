/*
 * Builds the options that the crash SDK starts with, and a readable summary of the configuration.
 * getNativeSentryOptions lays fixed settings over the server's and installs the beforeSend hook,
 * through which an error event is filtered, reduced and masked before it leaves.
 * getInitSentryOptions only reads the store and the build values to describe the configuration;
 * its result is not what starts the SDK.
 */
import type { BrowserOptions, ErrorEvent } from '@sentry/vue'
import { BUILD_VALUES } from '@/vocabulary/buildValues'
import { describeError } from '@/analytics/errors/describeError'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isRecord, isString } from '@/kernel/guards/guards'
import { maskQueryValues } from '@/kernel/logging/maskQueryValues'
import { maskAnalyticsPayload } from '@/kernel/url/analyticsMasking'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { type IgnoredError, isSentryLoggableError, mergeIgnoredErrors } from './reportFilter'

export interface SentrySettings {
  /** The start options as the server gives them. */
  sentryOptions: Record<string, unknown>
  /**
   * These go into the initial scope, so that even the first report carries them.
   */
  tags: Record<string, string>
  /**
   * The beforeSend hook holds on to this list, so a list built later has no effect on an SDK that
   * is already started.
   */
  ignoredErrors: readonly IgnoredError[]
}

export function getReportTags(): Record<string, string> {
  const { wwwVersion, apkVersion, appBuildId } = getNativeAppConfig()
  const { product, skin, platform } = BUILD_VALUES
  return { release: wwwVersion, product, skin, platform, apkVersion, buildId: appBuildId }
}

export function getIgnoredErrors(): IgnoredError[] {
  const { ignoredErrorsCommon, errorHandlerSettings } = useSiteConfigStore()
  return mergeIgnoredErrors(ignoredErrorsCommon, errorHandlerSettings?.ignoredErrors)
}

/** The SDK notes the addresses of the page, of earlier pages and of requests. Their paths and queries can hold secrets. */
function maskAddresses(event: ErrorEvent): ErrorEvent {
  const masked = maskAnalyticsPayload(event)
  const { request, breadcrumbs = [] } = masked
  // The request and breadcrumb data are optional; the isRecord filter skips the holders that are
  // absent.
  const holders: unknown[] = [request, request?.headers, ...breadcrumbs.map(({ data }) => data)]
  for (const holder of holders.filter(isRecord)) {
    for (const [key, value] of Object.entries(holder)) if (isString(value)) holder[key] = maskQueryValues(value)
  }
  return masked
}

/**
 * Server options are untyped. A value of another shape becomes an empty record, so that it can be
 * read and spread below.
 */
const asRecord = (value: unknown) => (isRecord(value) ? value : {})

/**
 * Order matters: whatever follows the spread of sentryOptions replaces the server's value of that
 * name, so the server cannot displace beforeSend or add integrations. Transport options are merged
 * level by level instead, and only the fetch priority is forced.
 */
export function getNativeSentryOptions({ sentryOptions, tags, ignoredErrors }: SentrySettings): BrowserOptions {
  const transportOptions = asRecord(sentryOptions.transportOptions)
  return {
    ...sentryOptions,
    transportOptions: {
      ...transportOptions,
      fetchOptions: { ...asRecord(transportOptions.fetchOptions), priority: 'low' },
    },
    initialScope: { tags },
    integrations: [],
    beforeSend(event, { originalException }) {
      // With no thrown value there is nothing for the filter to judge, so the event is only
      // masked. Returning null, as below, makes the SDK drop the event.
      if (!originalException) return maskAddresses(event)
      if (!isSentryLoggableError(originalException, ignoredErrors, event)) return null
      // When what was thrown is no error, the SDK puts a whole copy of it here.
      const { __serialized__: _copy, ...extra } = event.extra ?? {}
      return maskAddresses({ ...event, extra: { ...extra, originalException: describeError(originalException) } })
    },
  }
}

/** The crash-reporting configuration, as the developer tools show it. */
export function getInitSentryOptions() {
  const { sentryOptions, errorHandlerSettings: settings = {} } = useSiteConfigStore()
  const { sessionReplayEnabled = false, browserTracingEnabled = false, profilingEnabled = false } = settings

  // A shallow copy, because rates are deleted from it below and the store's own options must keep
  // them.
  const parameters: Record<string, unknown> = {
    ...sentryOptions,
    ...(profilingEnabled && { profileLifecycle: 'trace' }),
  }
  const rateSwitches = {
    replaysSessionSampleRate: sessionReplayEnabled,
    replaysOnErrorSampleRate: sessionReplayEnabled,
    tracesSampleRate: browserTracingEnabled,
    profileSessionSampleRate: profilingEnabled,
  }
  // A rate survives only if its feature is on and it has a truthy value. With tracing on, a
  // tracesSampleRate of '0.2' becomes the number 0.2; with tracing off, the key is removed.
  for (const [rate, isEnabled] of Object.entries(rateSwitches)) {
    if (isEnabled && parameters[rate]) parameters[rate] = Number(parameters[rate])
    else delete parameters[rate]
  }

  const { product, skin, platform, layout, modernity } = BUILD_VALUES
  return {
    release: getNativeAppConfig().wwwVersion,
    product,
    skin,
    platform,
    layout,
    modernity,
    parameters,
    ignoredErrors: getIgnoredErrors(),
    consoleLogLevels: settings.consoleLogLevels ?? [],
    consoleErrorsCaptureEnabled: settings.consoleErrorsCaptureEnabled ?? false,
    browserTracingEnabled,
    sessionReplayEnabled,
    profilingEnabled,
    denyUrls: [/extensions\//i, /^chrome:\/\//i, /^chrome-extension:\/\//i, /^webkit-masked-url:\/\//i],
  }
}
