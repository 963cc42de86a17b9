/*
 * Pays back a share of what a customer loses at casino games, counted in rounds of a week. No
 * timer ends a round: `settleCashback` runs before the membership is read or a stake is counted,
 * and pays whatever has ended since the last call. The membership holds the running net loss, and
 * `setNetLoss` keeps the wallet's cashback balance and the client in step with it.
 */
import { CashbackConfirmationState } from '@/api/enums/bonuses'
import { DAY_MS } from '@/kernel/time/durations'
import { floorDecimal, sumAmounts } from '@/kernel/values/decimals'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { assertAllowed } from '@backend/core/checks'
import type { CasinoStake, StakeOutcome } from '@backend/core/events'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { publish } from '@backend/core/sockets'
import type { World } from '@backend/core/world'
import { payOut } from './payOut'

export const CASHBACK = {
  campaignId: 110,
  name: 'Weekly cashback',
  percent: 10,
  promotion: { categoryId: 'casino', actionUrl: 'weekly-cashback' },
}

const ROUND_LENGTH = 7 * DAY_MS
/**
 * The campaign has no fixed end: its end date is always this many rounds after the start of the
 * current one.
 */
const ROUND_COUNT = 52

interface Membership {
  state: CashbackConfirmationState
  startedAt: number
  /** The round that `netLoss` belongs to, from 0. */
  round: number
  /**
   * Stakes minus payouts. It may fall below 0 after wins, and later losses must make up for that
   * first: -30 followed by a loss of 50 leaves 20.
   */
  netLoss: number
}

/** Without a membership the customer is not offered the cashback. */
export const useCashback = defineCustomerState((): { membership?: Membership } => ({}))

/**
 * A customer who is ahead gets 0, not a negative amount. A net loss of 30 gives 30 × 10 / 100 = 3.
 */
const amountOf = ({ netLoss }: Membership) => floorDecimal((Math.max(0, netLoss) * CASHBACK.percent) / 100)

/**
 * Changes to a running membership's net loss go through here; setting the field directly would
 * leave the wallet and the client with an old amount. The event names the current round, so a new
 * round must be set before the call.
 */
function setNetLoss(world: World, customer: Customer, membership: Membership, netLoss: number): void {
  membership.netLoss = netLoss
  const { wallet } = customer
  const amount = (wallet.cashbackBalance = amountOf(membership))
  const round = { campaignId: CASHBACK.campaignId, roundId: membership.round }
  publish(world, customer, 'onUpdatedCashback', { ...round, amount, currency: wallet.currency })
}

/** The first round began two days ago, so that none ends in the middle of a visit. */
export function offerCashback(world: World, customer: Customer, details: Partial<Membership> = {}): void {
  const startedAt = world.now() - 2 * DAY_MS
  const membership = { state: CashbackConfirmationState.NOT_CONFIRMED, startedAt, round: 0, netLoss: 0, ...details }
  useCashback(customer).membership = membership
  // Also runs for a net loss of 0 when the wallet still shows an amount from an earlier
  // membership, which it clears.
  if (membership.netLoss || customer.wallet.cashbackBalance) setNetLoss(world, customer, membership, membership.netLoss)
}

/** Pays a round that has ended, and gives the membership. */
export function settleCashback(world: World, customer: Customer): Membership | undefined {
  const { membership } = useCashback(customer)
  // Whole weeks since the start: 6 days give round 0, and 7 days give round 1. After a longer
  // absence it jumps straight to the current round with one payment, since nothing was staked in
  // between.
  const round = membership ? Math.floor((world.now() - membership.startedAt) / ROUND_LENGTH) : 0
  if (!membership || round <= membership.round) return membership
  // Must be taken before `setNetLoss` resets the loss that it is worked out from.
  const amount = amountOf(membership)
  membership.round = round
  setNetLoss(world, customer, membership, 0)
  if (amount) payOut(world, customer, CASHBACK.name, amount)
  return membership
}

/**
 * Settles first, so that a stake made after a round's end counts towards the new round. Stakes
 * from bonus wallets and free spins are left out, as are those of customers who have not
 * confirmed.
 */
export function accrueCashback(world: World, { customer, wallet, amount, payout }: CasinoStake & StakeOutcome): void {
  const membership = settleCashback(world, customer)
  if (wallet !== 'main' || membership?.state !== CashbackConfirmationState.CONFIRMED) return
  setNetLoss(world, customer, membership, sumAmounts([membership.netLoss, amount, -payout]))
}

function requireMembership(call: Call) {
  const customer = requireCustomer(call)
  const membership = settleCashback(call, customer)
  if (!membership) throw new OperationError('NO_CAMPAIGN', 'There is no cashback for you at the moment.')
  return { customer, membership }
}

export const cashbackOperations = {
  getCashback(_, call) {
    const { customer, membership } = requireMembership(call)
    const { state, startedAt, round } = membership
    // Works for later rounds too, so the end of a round is the start of the next.
    const startOf = (index: number) => new Date(startedAt + index * ROUND_LENGTH).toISOString()
    return {
      cashback: {
        ...CASHBACK.promotion,
        campaignStartDate: startOf(0),
        campaignEndDate: startOf(round + ROUND_COUNT),
        actualRoundStartDate: startOf(round),
        actualRoundEndDate: startOf(round + 1),
        rounds: [
          { roundStartDate: startOf(round), roundEndDate: startOf(round + 1), cashbackAmount: amountOf(membership) },
        ],
        confirmation: { confirmationState: state },
        currency: customer.wallet.currency,
        suspended: false,
        bonusAutoTransferEnabled: true,
        refuseAvailable: state === CashbackConfirmationState.CONFIRMED,
      },
    }
  },

  // Losses count from here on, not from before. The earlier state is not looked at, so a customer
  // who has refused can join again.
  doConfirmCashback(_, call) {
    const { customer, membership } = requireMembership(call)
    assertAllowed(call, 'offer', { customer })
    membership.state = CashbackConfirmationState.CONFIRMED
    return { result: 'OK' }
  },

  doRefuseCashback(_, call) {
    const { customer, membership } = requireMembership(call)
    if (membership.state !== CashbackConfirmationState.CONFIRMED) {
      throw new OperationError('REFUSE_NOT_AVAILABLE', 'You are not taking part in the cashback.')
    }
    membership.state = CashbackConfirmationState.REFUSED
    // Gives up the current round's amount unpaid. A round that had already ended is still paid,
    // because `requireMembership` settles it first.
    setNetLoss(call, customer, membership, 0)
    publish(call, customer, 'onRefusedCashback', { campaignId: CASHBACK.campaignId, roundId: membership.round })
    return { result: 'OK' }
  },
} satisfies Handlers
