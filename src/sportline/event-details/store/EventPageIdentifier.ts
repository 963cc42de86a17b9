import type { SportEventsPageIdentifier } from '@/sportline/data/model/pageIdentifierGuards'

export interface EventPageIdentifier extends SportEventsPageIdentifier {
  /** Lets a developer look at another event's statistics. */
  statisticId?: string
}
