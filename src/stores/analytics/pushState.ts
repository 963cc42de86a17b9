import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

export interface AnalyticsPushState {
  /** The names of the once-only events that have gone out. */
  pushedOnceEvents: Set<string>
  /** The first page visit has been reported. */
  isFirstPushDLSent: boolean
}

const pushStateKey = defineScoped('analytics-service/push-state', (): AnalyticsPushState => ({
  pushedOnceEvents: new Set(),
  isFirstPushDLSent: false,
}))

export function useAnalyticsPushState(): AnalyticsPushState {
  return useScoped(pushStateKey)
}
