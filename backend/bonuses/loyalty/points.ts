/*
 * Keeps a balance of loyalty points for the customer, and serves the operations that show it or
 * exchange it for money. Settled stakes add points through earnPoints, while an exchange takes
 * them and then calls payOut. Both go through changePoints, which refuses an overdraft and
 * publishes the new balance. describeProgress measures a balance against the exchange threshold,
 * for the published message and for getBonusLoyalty alike.
 */
import { floorDecimal } from '@/kernel/values/decimals'
import { describeConfig } from '@backend/accounts/customerConfig'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { payOut } from '@backend/bonuses/payOut'
import type { Stake, StakeOutcome } from '@backend/core/events'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import { publish } from '@backend/core/sockets'
import type { World } from '@backend/core/world'

/** The fewest points that can be exchanged. */
const THRESHOLD = 1000
/**
 * The exchange rate: 1000 points pay 1000 / 100 = 10 units of money.
 */
const POINTS_PER_UNIT = 100

export const usePoints = defineCustomerState(() => ({ balance: 0 }))

/**
 * Both ends are clamped: 250 points give 0.25, 750 remaining and "25", while 2500 points give 1, 0
 * and "100".
 */
function describeProgress(balance: number) {
  const progress = Math.min(1, balance / THRESHOLD)
  const remainingAmountNumber = Math.max(0, THRESHOLD - balance)
  return { progress, remainingAmountNumber, progressPercentString: `${Math.floor(progress * 100)}` }
}

/** Gives points or, with a negative amount, takes them. Refuses to overdraw. */
export function changePoints(world: World, customer: Customer, amount: number): void {
  const points = usePoints(customer)
  // Thrown before the balance is touched, so a caller that takes points first can count on nothing
  // having changed.
  if (points.balance + amount < 0) throw new OperationError('bonus-points.not-enough', 'You do not have enough points.')
  const availableBalance = (points.balance += amount)
  publish(world, customer, 'onBonusBalanceChange', {
    date: world.now(),
    availableBalance,
    ...describeProgress(availableBalance),
  })
}

/** A point for each whole unit of the customer's own money that was won or lost on. */
export function earnPoints(world: World, { customer, wallet, amount, result }: Stake & StakeOutcome): void {
  const isPlayedOut = result === 'won' || result === 'lost'
  // Stakes are floored, so 7.8 earns 7 points. Below 1 the call is skipped, as it would only
  // publish an unchanged balance.
  if (wallet === 'main' && isPlayedOut && amount >= 1) changePoints(world, customer, Math.floor(amount))
}

export const pointsOperations = {
  getBonusLoyalty(_, call) {
    const customer = requireCustomer(call)
    const { balance } = usePoints(customer)
    const progress = describeProgress(balance)
    const texts = { amount: `${balance}`, remainingAmount: `${progress.remainingAmountNumber}` }
    return {
      loyalty: { ...progress, ...texts, amountNumber: balance, isParticipating: true },
      hideOnBoardingOnZeraDuroPage: !!describeConfig(customer.config).isHideOnBoardingOnZeraDuroPage?.value,
      showExchangeTitle: false,
    }
  },

  doConfirmBonus: (_, call) => ({ confirmed: !!requireCustomer(call) }),

  // max is simply the balance, so it lies below min until the customer has 1000 points.
  getEncashBonusData: (_, call) => ({
    min: THRESHOLD,
    max: usePoints(requireCustomer(call)).balance,
    oneCoin: 1 / POINTS_PER_UNIT,
    result: 'OK',
  }),

  doEncashBonus({ amount }, call) {
    const customer = requireCustomer(call)
    // The lower bound also keeps out negative amounts, which the negation below would turn into a
    // gift of points.
    if (!Number.isInteger(amount) || amount < THRESHOLD) {
      throw new OperationError('AMOUNT_OUT_OF_RANGE', `You can exchange ${THRESHOLD} whole points or more.`)
    }
    // Points go first: if the balance is short this throws, and payOut is never reached.
    changePoints(call, customer, -amount)
    payOut(call, customer, 'Points exchange', floorDecimal(amount / POINTS_PER_UNIT))
    return { result: 'OK' }
  },
} satisfies Handlers
