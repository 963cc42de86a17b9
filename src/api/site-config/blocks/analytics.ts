/*
 * Describes the settings for crash reporting, metrics counters and analytics as plain objects
 * whose leaves are the markers from `shape`. The enum types reach only the type parameter of
 * `typed`.
 */
import type { ErrorHandlerType, IgnoredErrorType, MetricsType } from '@/api/enums/settings'
import { flag, keyValues, text, typed } from '@/api/site-config/shape'

/**
 * Shared by `errorHandlerShape` and `analyticsShape`, so a field added here appears in both lists.
 */
const ignoredErrors = [{ error: text, type: typed<IgnoredErrorType>() }]

/** Crash reporting. */
export const errorHandlerShape = {
  settings: {
    enabled: flag,
    errorHandlerType: typed<ErrorHandlerType>(),
    /** Start options of the SDK. */
    params: keyValues,
    ignoredErrors,
    sessionReplayEnabled: flag,
    browserTracingEnabled: flag,
    profilingEnabled: flag,
    consoleErrorsCaptureEnabled: flag,
    consoleLogLevels: [text],
  },
}

export const metricsToolsShape = {
  metricsToolsData: [{ type: typed<MetricsType>(), setup: { counterId: text, scriptUrl: text, config: keyValues } }],
}

export const analyticsShape = {
  abTestEnabled: flag,
  isActivityReporterEnabled: flag,
  touchpointVisitEnabled: flag,
  appsFlyerSupportedSdkEvents: [text],
  ignoredErrorsCommon: ignoredErrors,
  sportradarCounterId: text,
  sportradar: { pixelManager: typed<unknown>() },
}
