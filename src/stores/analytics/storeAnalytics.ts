import type { CustomerData } from '@/api/types/customer/customerData'
import { logger } from '@/kernel/logging/logger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import type { LoginRequest } from '@/stores/user/loginRequest'
import type { NotificationsEvent, PaymentEvent } from '@/vocabulary/analytics/dataLayerEvents'
import type { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

export interface TrackedDeposit {
  login: string
  isFirstDeposit: boolean
  /** The payment system's id. */
  method: string
  price: number
  country: string
}

/** What the stores need of the analytics layer, which lies above them. */
export interface StoreAnalytics {
  push(goal: YandexEvent, parameters: Record<string, unknown>): void
  pushDL(event: NotificationsEvent | PaymentEvent, payload: Record<string, unknown>): void
  trackDeposit(deposit: TrackedDeposit): Promise<unknown>
  trackDepositQualified(customer: { login: string }): Promise<unknown>
  sendLoginCompletionAnalytics(request: LoginRequest, customer: CustomerData | null): unknown
}

type Report = (analytics: StoreAnalytics) => unknown

const slotKey = defineScoped('analytics/store-analytics', (): { analytics?: StoreAnalytics; waiting: Report[] } => ({
  waiting: [],
}))

async function run(report: Report, analytics: StoreAnalytics): Promise<void> {
  try {
    await report(analytics)
  } catch (error) {
    logger.warn('Unable to report to analytics', error)
  }
}

/** Start-up calls this once. The reports that were made before go out now. */
export function provideStoreAnalytics(analytics: StoreAnalytics): void {
  const slot = useScoped(slotKey)
  slot.analytics = analytics
  for (const report of slot.waiting.splice(0)) void run(report, analytics)
}

/** Runs `report` at once, or as soon as analytics has started. Its failure never reaches the caller. */
export function reportToAnalytics(report: Report): void {
  const { analytics, waiting } = useScoped(slotKey)
  if (analytics) void run(report, analytics)
  else waiting.push(report)
}
