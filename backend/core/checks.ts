import type { BetErrorCode } from '@/api/enums/bets'
import type { Customer } from '@backend/accounts/customers'
import type { CasinoStake, SportStake } from './events'
import { OperationError } from './OperationError'
import type { World } from './world'

/** What a customer is about to do, and any subject may forbid. No money has moved yet. */
export interface Attempts {
  bet: Omit<SportStake, 'betId'>
  spin: CasinoStake
  /** For real money only. */
  gameStart: { customer: Customer; gameId: string }
  deposit: { customer: Customer; amount: number }
  /** To take part in a promotion, to claim its reward, to buy with points or to spin a wheel. */
  offer: { customer: Customer }
}

export interface Objection<Name extends keyof Attempts = keyof Attempts> {
  errorCode: Name extends 'bet' ? BetErrorCode : string
  message: string
  /** Further members of the error's `extensions`. */
  extensions?: Record<string, unknown>
}

export type Checks = {
  [Name in keyof Attempts]?: (world: World, attempt: Attempts[Name]) => Objection<Name> | undefined
}

/** The first objection among the `checks` of all subjects. */
export function findObjection<Name extends keyof Attempts>(
  world: World,
  name: Name,
  attempt: Attempts[Name],
): Objection<Name> | undefined {
  for (const { checks } of world.subjects) {
    const objection = checks?.[name]?.(world, attempt)
    if (objection) return objection
  }
  return undefined
}

/** Throws the first objection as the operation's error. */
export function assertAllowed<Name extends keyof Attempts>(world: World, name: Name, attempt: Attempts[Name]): void {
  const objection = findObjection(world, name, attempt)
  if (objection) throw new OperationError(objection.errorCode, objection.message, objection.extensions)
}
