import { checkAndPushDLFromStorage, pushDL, pushDLAfterReload } from './dataLayer'
import { clickMap, handleYandexInitEvent, phoneCall, push, yandexZInit } from './goals'
import { navigationItemClick } from './navigationItemClick'
import { handlePageVisitEvent, handleParentDomainEvent } from './pageVisits'

const service = {
  pushDL,
  pushDLAfterReload,
  checkAndPushDLFromStorage,
  push,
  clickMap,
  phoneCall,
  navigationItemClick,
  yandexZInit,
  handlePageVisitEvent,
  handleYandexInitEvent,
  handleParentDomainEvent,
} as const

export type AnalyticsService = typeof service

/** How screens report what the customer does. Its operations return nothing, and work inside and outside components. */
export function useAnalyticsService(): AnalyticsService {
  return service
}
