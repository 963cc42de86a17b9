import { defineQuery, type NoInput } from '@/api/documents/defineOperation'

/** The events whose streams the customer may watch. */
export const getCustomerStreams = defineQuery<NoInput, unknown>({
  name: 'getCustomerStreams',
  path: 'matchStream.getCustomerStreams',
  select: 'result customerStreams { eventId isPreview isAvailableForPrematch }',
})

/** The address and provider of an event's stream. */
export const getMatchStreamUrl = defineQuery<unknown, unknown>({
  name: 'getMatchStreamUrl',
  path: 'matchStream.getMatchStreamUrl',
  input: 'MatchStreamInput!',
  select: 'src result providerId customPlayer',
})
