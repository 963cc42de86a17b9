import type { Customer } from '@backend/accounts/customers'
import type { Call } from './sessions'
import type { World } from './world'

/** What pays for a stake: the customer's own money, the bonus wallet of its product, a freebet or a free spin. */
export type StakeWallet = 'main' | 'bonus-wallet' | 'freebet' | 'free-spin'

interface AnyStake {
  customer: Customer
  amount: number
  wallet: StakeWallet
}

export interface SportStake extends AnyStake {
  product: 'sport'
  betId: number
  odds: number
  /** One for each selection. */
  sportIds: number[]
}

/** A spin for real money. A demo is nobody's business. */
export interface CasinoStake extends AnyStake {
  product: 'casino'
  gameId: string
}

export type Stake = SportStake | CasinoStake

export interface StakeOutcome {
  result: 'won' | 'lost' | 'void' | 'cashed-out'
  /** With the stake; 0 for a loss. */
  payout: number
}

export interface Deposit {
  customer: Customer
  amount: number
  paymentSystemId: string
  /** The bonus that the customer chose with it. */
  campaignId?: number
  bonusCode?: string
}

/** What one subject does and others act on. Each is announced once, when its money has moved. */
export interface WorldEvents {
  stakeTaken: Stake
  stakeSettled: Stake & StakeOutcome
  depositPaid: Deposit
  /** The whole amount is back in the balance, with its fee. */
  withdrawalCancelled: { customer: Customer; paymentId: number; amount: number }
  /** `call` is the registration's own, and the new customer is logged in on it. */
  customerRegistered: { customer: Customer; call: Call }
  /** The verification of the customer's identity has reached another status. */
  verificationMoved: { customer: Customer }
  /** The customer's identity has been confirmed. */
  customerVerified: { customer: Customer }
  /** The customer's points have reached a higher level. */
  loyaltyLevelReached: { customer: Customer }
}

export type Listeners = { [Name in keyof WorldEvents]?: (world: World, event: WorldEvents[Name]) => void }

/** Tells every subject that listens (`on`), in the order of the subjects. */
export function announce<Name extends keyof WorldEvents>(world: World, name: Name, event: WorldEvents[Name]): void {
  for (const { on } of world.subjects) on?.[name]?.(world, event)
}
