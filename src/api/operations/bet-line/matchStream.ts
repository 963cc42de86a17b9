import { defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type { EventIdInput } from '@/api/types/bet-line/favorites'
import type { GetCustomerStreamsResult, GetMatchStreamUrlResult } from '@/api/types/bet-line/matchStream'

/** The events whose streams the customer may watch. */
export const getCustomerStreams = defineQuery<NoInput, GetCustomerStreamsResult>({
  name: 'getCustomerStreams',
  path: 'matchStream.getCustomerStreams',
  select: 'result customerStreams { eventId isPreview isAvailableForPrematch }',
})

/** The address and provider of an event's stream. */
export const getMatchStreamUrl = defineQuery<EventIdInput, GetMatchStreamUrlResult>({
  name: 'getMatchStreamUrl',
  path: 'matchStream.getMatchStreamUrl',
  input: 'MatchStreamInput!',
  select: 'src result providerId customPlayer',
})
