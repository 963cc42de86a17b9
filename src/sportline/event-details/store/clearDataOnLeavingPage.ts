import { useSportlineEventStatisticStore } from '@/sportline/event-details/statistics/useSportlineEventStatisticStore'
import { useSportlineEventDetailsStore } from './useSportlineEventDetailsStore'

/** Forgets the event, which also stops everything that its page polls. */
export function clearDataOnLeavingPage(): void {
  useSportlineEventDetailsStore().setPageIdentifier()
  useSportlineEventStatisticStore().setPageIdentifier()
}
