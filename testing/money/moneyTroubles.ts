import type { Fault } from '@backend/core/faults'
import type { Backend } from '@backend/startBackend'

/** They hit the request that moves the money. Some do so twice, because the client repeats a bet once by itself. */
const REQUEST_FAULTS: Record<string, Fault> = {
  'lost request': { drop: 'before', times: 2 },
  'lost answer': { drop: 'after', times: 2 },
  'lost answer, once': { drop: 'after', times: 1 },
  'late answer': { delay: 40, times: 1 },
  'gateway error': { status: 502, times: 1 },
  'gateway error after the deed': { status: 502, isHandled: true, times: 1 },
  'server error': { error: { errorCode: 'TECH' }, times: 1 },
  refusal: { error: { errorCode: 'NOT_TODAY', message: 'Not today' }, times: 1 },
}

/** The client's own questions about what a customer has. */
const QUERIES = ['getBalance', 'getUserData', 'getBonusLoyalty', 'getBonusWagers']

export const LOGOUT = 'logout in the middle'
export const OVERTAKEN = 'overtaken answers'

export const MONEY_TROUBLES = [...Object.keys(REQUEST_FAULTS), 'socket drop', OVERTAKEN, LOGOUT]

/** Each runs out by itself, or with the move. The customer brings about the last two. */
export function causeTrouble(backend: Backend, name: string, operation: string): void {
  const fault = REQUEST_FAULTS[name]
  if (fault) backend.addFault({ operation, ...fault })
  if (name === 'socket drop') backend.dropSockets()
  if (name === OVERTAKEN) for (const query of QUERIES) backend.addFault({ operation: query, delay: 60, times: 1 })
}
