import type { Backend } from '@backend/startBackend'

/** The request that moves the money, and how the bookmaker can interfere with this one. */
export interface MoneyMove {
  operation: 'makeBatchSlip' | 'doCashOut'
  /** The server tells the client twice to wait and ask again. */
  delay(): void
  /** The odds or the offer fall behind the customer's back. */
  worsen(): void
}

type Trouble = (backend: Backend, move: MoneyMove) => void

/**
 * What can go wrong while money moves. Each runs out by itself. A connection breaks twice, because the client repeats
 * the request once without telling its caller.
 */
export const MONEY_TROUBLES = {
  'dropped before': (backend, { operation }) => backend.addFault({ operation, drop: 'before', times: 2 }),
  'dropped after': (backend, { operation }) => backend.addFault({ operation, drop: 'after', times: 2 }),
  'dropped once': (backend, { operation }) => backend.addFault({ operation, drop: 'after', times: 1 }),
  '502 before': (backend, { operation }) => backend.addFault({ operation, status: 502, times: 1 }),
  '502 after': (backend, { operation }) => backend.addFault({ operation, status: 502, isHandled: true, times: 1 }),
  'slow answer': (backend, { operation }) => backend.addFault({ operation, delay: 40, times: 1 }),
  'delayed acceptance': (_backend, { delay }) => delay(),
  'price change': (_backend, { worsen }) => worsen(),
  'socket drop': (backend) => backend.dropSockets(),
} satisfies Record<string, Trouble>

/** The first origin still carries the request out, but no answer comes from it ever again. */
export function loseFirstOrigin(backend: Backend): void {
  backend.addFault({ origin: 'first', drop: 'after' })
}
