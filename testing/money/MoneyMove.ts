/** What the bookmaker's books say that the customer has. */
export interface Holdings {
  money: number
  points: number
  /** How many are held, whatever their kind. */
  bonuses: number
}

/** Presses a button once or twice. Gives the answers of the presses that did not fail. */
export type Tap = <Answer>(press: () => Promise<Answer>) => Promise<Answer[]>

/** One thing that a customer does with money, ready for the press. */
export interface MoneyMove {
  /** The request that carries it out. */
  operation: string
  /** The server knows the request when it comes again, so the client and the customer may repeat it. */
  isRepeatable?: boolean
  /** What can go wrong with this one alone. */
  troubles?: Record<string, () => void>
  /** Gives the change that the customer was told of, or nothing when they were told of no success. */
  carryOut(tap: Tap): Promise<Partial<Holdings> | undefined>
  /** The change when it has gone through unseen. */
  due(): Partial<Holdings>
}

/** More than the worst mix of troubles needs. */
export const MOST_PRESSES = 15

export const plainTap: Tap = async (press) => [await press()]
