/*
 * Turns things that happen in the application into goals of the web counter. The other functions
 * that send something go through `push`, which hands a shallow copy of the parameters to the bus
 * helper.
 */
import { BUILD_VALUES } from '@/vocabulary/buildValues'
import { pushReachGoal } from '@/kernel/bus/AnalyticsBusEvent'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { NORMAL_CUSTOMER_TYPE, useAnalyticsCommonData } from './useAnalyticsCommonData'

export interface CounterCustomer {
  userId: string
  /** The VIP status. */
  customerType?: string | number | null
  country?: string | null
  currentTheme?: string
}

/** Reaches a goal of the web counter. It waits in a queue until the counter is ready. */
export function push(goal: YandexEvent, parameters: object = {}): void {
  pushReachGoal(goal, { ...parameters })
}

export function clickMap(click: object): void {
  push(YandexEvent.CLICK_MAP, { clickCounter: click })
}

export function phoneCall(): void {
  push(YandexEvent.Z_OPEN_SUPPORT_PAGE, { supportDetails: { callSupport: { clickPhoneNumber: true } } })
}

/** What the counter's init goal says about the build. */
export function getBuildInitData() {
  return { type: { [BUILD_VALUES.platform]: BUILD_VALUES.layout }, webVersion: getNativeAppConfig().wwwVersion }
}

/**
 * `||` also turns an empty or zero status into the normal type. An empty theme leaves `mode` out
 * altogether.
 */
export function yandexZInit({ userId, customerType, country, currentTheme }: CounterCustomer): void {
  push(YandexEvent.Z_INIT, {
    userId,
    customerType: customerType || NORMAL_CUSTOMER_TYPE,
    country,
    ...getBuildInitData(),
    ...(currentTheme && { mode: currentTheme }),
  })
}

/**
 * Fields in `data` win over those of the store. For a logged-out visitor the store part is empty,
 * so the goal carries `data` alone.
 */
export function handleYandexInitEvent(data: object = {}): void {
  push(YandexEvent.Z_INIT, { ...useAnalyticsCommonData().yandexInitData.value, ...data })
}
