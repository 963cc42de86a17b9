import { requireRestClient } from '@/api/connection/apiClients'
import { requestIdleCallback } from '@/kernel/async/requestIdleCallback'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { SECOND_MS } from '@/kernel/time/durations'
import { maskAnalyticsPayload } from '@/kernel/url/analyticsMasking'
import { noop } from '@/kernel/values/functions'
import { getUuid } from '@/kernel/values/identifiers'
import { getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import type { TouchpointParams } from './marketingParameters'

export enum WebAnalyticsEvent {
  PWA_OPEN = 'PWA_OPEN',
  PWA_LIVE_DAYS = 'PWA_LIVE_DAYS',
  SW_INSTALL = 'SW_INSTALL',
  TOUCHPOINT_VISIT = 'TOUCHPOINT_VISIT',
}

export interface CollectorRecord extends TouchpointParams {
  metricType: WebAnalyticsEvent
  value: string
  deviceUUID?: string
  /** The same for every touchpoint of one run. */
  visitId?: string
}

const isAnyAnswer = (_answer: unknown): _answer is unknown => true

/** The client of the operator's own collector. A record that cannot be delivered is lost without a trace. */
export class WebAnalyticsService {
  private deviceIdRequest?: Promise<string>
  private visitId?: string

  send(metricType: WebAnalyticsEvent, value: string, extra?: TouchpointParams): void {
    const isVisit = metricType === WebAnalyticsEvent.TOUCHPOINT_VISIT
    const fields = isVisit ? { visitId: (this.visitId ??= getUuid()), ...extra } : {}
    // The first visit is told of just before the first content is drawn, which must not wait for it.
    requestIdleCallback(() => void this.post(metricType, value, fields).catch(noop), { timeout: SECOND_MS })
  }

  private async getDeviceId(): Promise<string> {
    const id = await (this.deviceIdRequest ??= getUniqueDeviceID().catch(() => ''))
    if (!id) this.deviceIdRequest = undefined
    return id
  }

  private async post(metricType: WebAnalyticsEvent, value: string, fields: Partial<CollectorRecord>): Promise<void> {
    const deviceUUID = await this.getDeviceId()
    const record: CollectorRecord = { metricType, value, ...(deviceUUID && { deviceUUID }), ...fields }
    await requireRestClient().request({
      method: 'POST',
      endpoint: '/wa/collect',
      data: maskAnalyticsPayload(record),
      headers: { 'content-type': 'application/json' },
      silent: true,
      isDetached: true,
      guard: isAnyAnswer,
    })
  }
}

const serviceKey = defineScoped('analytics/web-analytics-service', () => new WebAnalyticsService())

export function useWebAnalytics(): Pick<WebAnalyticsService, 'send'> {
  const service = useScoped(serviceKey)
  return { send: service.send.bind(service) }
}
