import type { GetCustomerStreamsResult } from '@/api/types/bet-line/matchStream'
import { currentCustomer } from '@backend/accounts/customers'
import type { Call } from '@backend/core/sessions'
import { isEnded, isLive } from './lineEvent'
import { useLine } from './seedLine'

/** Guests get the same list, so that they see what a login would open to them. */
export function getCustomerStreams(_input: unknown, call: Call): GetCustomerStreamsResult {
  const isGuest = !currentCustomer(call)
  const customerStreams = [...useLine(call).events.values()]
    .filter((event) => (event.stream === 'announced' ? !isEnded(event) : event.stream && isLive(event)))
    .map(({ id, stream }) => ({
      eventId: id,
      isPreview: isGuest && stream === 'preview',
      isAvailableForPrematch: stream === 'announced',
    }))
  return { result: 'OK', customerStreams }
}
