/*
 * Joins betting and deposit limits, self-exclusion and play time into one subject of the backend.
 * The customer's operations change the stored limits and exclusions, the checks turn that state
 * into an error code and a message, and the event handlers feed the sums that later checks compare
 * with. A timer started with the world moves breaks, exclusions and play time forward. The
 * arithmetic sits in the neighbouring modules; what is decided here is which amounts count and
 * which objection comes first.
 */
import { BetErrorCode } from '@/api/enums/bets'
import { type PostponeActionType, ResponsibleGamingLimitType, SelfExclusionTimeUnitType } from '@/api/enums/customer'
import { SECOND_MS } from '@/kernel/time/durations'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { type Customer, customerNamed, requireCustomer, useCustomers } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import type { Stake } from '@backend/core/events'
import type { World } from '@backend/core/world'
import { link } from '@backend/frame/menuItems'
import { countSpending, describeLimits, explainExcess, saveLimits } from './moneyLimits'
import { planAction, takeBackAction } from './plannedActions'
import { countProfit, endPlayTime, endPlayTimeIfDue, playTimeOperations } from './playTime'
import { beginBreakIfDue, describeExclusion, exclude, isExcluded, publishExclusion } from './selfExclusion'

const { BET_LIMIT, DEPOSIT_LIMIT } = ResponsibleGamingLimitType
/**
 * Shared by spins, game starts and offers, while bets and deposits report an exclusion under codes
 * of their own.
 */
const GAME_EXCLUSION_CODE = 'BETS_SELF_EXCLUSION_ERROR'

/** A freebet or a free spin costs the customer nothing. */
const costOf = ({ amount, wallet }: Pick<Stake, 'amount' | 'wallet'>) =>
  wallet === 'freebet' || wallet === 'free-spin' ? 0 : amount

/** What counts against the bet limit: the customer's own money. */
const ownStakeOf = ({ amount, wallet }: Pick<Stake, 'amount' | 'wallet'>) => (wallet === 'main' ? amount : 0)

/**
 * Gives undefined when no exclusion holds, so that a check can go on with ?? to its next
 * objection. The type parameter keeps the literal type of the code in the result.
 */
function objectToExcluded<Code extends string>(world: World, customer: Customer, errorCode: Code) {
  const message = 'You have excluded yourself from gambling. You can still withdraw your money.'
  return isExcluded(world, customer) ? { errorCode, message } : undefined
}

/**
 * No message, or an empty one, means that the amount fits the limit and nothing is objected.
 */
function objectToExcess<Code extends string>(message: string | undefined, errorCode: Code) {
  return message ? { errorCode, message } : undefined
}

/** Responsible gambling: limits on bets and deposits, self-exclusion and the reminder of the time in game. */
export const limits = defineSubject({
  name: 'limits',

  operations: {
    ...playTimeOperations,
    getBetLimits: (_, call) => describeLimits(call, BET_LIMIT),
    getDepositLimits: (_, call) => describeLimits(call, DEPOSIT_LIMIT),
    setBetLimits: (input, call) => saveLimits(call, BET_LIMIT, input),
    setDepositLimits: (input, call) => saveLimits(call, DEPOSIT_LIMIT, input),
    getSelfExclusion: (_, call) => ({ selfExclusion: describeExclusion(call, requireCustomer(call)) }),
    doSelfExclusionFlex: (period, call) => exclude(call, period),
    doPostponeAction: (_, call) => takeBackAction(call),
    // A plain number of months is the flexible exclusion with a fixed unit: months 3 becomes 3 of
    // MONTHS and takes the same path as doSelfExclusionFlex.
    doSelfExclusion: ({ months }, call) =>
      exclude(call, { timeUnitType: SelfExclusionTimeUnitType.MONTHS, timeUnitAmount: months }),
  },

  checks: {
    // The exclusion goes first, and the limit is not even worked out when it applies. Only money
    // from the main wallet is measured: a stake of 50 from a freebet is passed on as 0.
    bet: (world, stake) =>
      objectToExcluded(world, stake.customer, BetErrorCode.SELF_EXCLUDED) ??
      objectToExcess(explainExcess(world, stake.customer, BET_LIMIT, ownStakeOf(stake)), BetErrorCode.LIMIT_EXCEEDED),
    spin: (world, stake) =>
      objectToExcluded(world, stake.customer, GAME_EXCLUSION_CODE) ??
      objectToExcess(explainExcess(world, stake.customer, BET_LIMIT, ownStakeOf(stake)), 'BET_LIMIT_EXCEEDED'),
    // No amount is at stake yet, so only the exclusion can object here.
    gameStart: (world, { customer }) => objectToExcluded(world, customer, GAME_EXCLUSION_CODE),
    offer: (world, { customer }) => objectToExcluded(world, customer, GAME_EXCLUSION_CODE),
    deposit: (world, { customer, amount }) =>
      objectToExcluded(world, customer, 'CUSTOMER_SELF_EXCLUDED') ??
      objectToExcess(explainExcess(world, customer, DEPOSIT_LIMIT, amount), 'DEPOSIT_LIMIT_REACHED'),
  },

  on: {
    stakeTaken(world, stake) {
      // Must use the same ownStakeOf as the checks, or the sum spent would drift from what they
      // measure.
      countSpending(world, stake.customer, BET_LIMIT, ownStakeOf(stake))
      // A stake lowers the profit and its payout raises it. A stake of 10 from the main wallet
      // that pays 25 leaves -10 + 25 = 15, while a freebet of 10 leaves 0 + 25 = 25.
      countProfit(stake.customer, -costOf(stake))
    },
    stakeSettled: (_, { customer, payout }) => countProfit(customer, payout),
    depositPaid: (world, { customer, amount }) => countSpending(world, customer, DEPOSIT_LIMIT, amount),
  },

  start(world) {
    // The order inside the loop matters: a break that falls due begins before the exclusion is
    // published, so the same tick can already report it.
    world.every(SECOND_MS, () => {
      for (const customer of useCustomers(world)) {
        beginBreakIfDue(world, customer)
        publishExclusion(world, customer)
        endPlayTimeIfDue(world, customer)
      }
    })
  },

  controls: {
    /** Plans a break or the deletion of the account, for a moment of the server's time. */
    planAction: (world: World, type: PostponeActionType, startsAt: number, username?: string) =>
      planAction(customerNamed(world, username), type, startsAt),
    endPlayTime: (world: World, username?: string) => endPlayTime(world, customerNamed(world, username)),
  },

  navigation: {
    RESPONSIBLE_GAMBLING_NAVIGATION: [
      link('limits-deposit', 'Deposit limit', RouteName.RESPONSIBLE_GAMBLING_DEPOSIT_LIMIT, CommonIconName.WALLET),
      link('limits-bet', 'Bet limit', RouteName.RESPONSIBLE_GAMBLING_BET_LIMIT, CommonIconName.COUPON),
      link('limits-time', 'Time in game', RouteName.RESPONSIBLE_GAMBLING_TIME_IN_GAME, CommonIconName.TIMER),
      link(
        'limits-exclusion',
        'Self-exclusion',
        RouteName.RESPONSIBLE_GAMBLING_EXCLUSION,
        CommonIconName.SELF_EXCLUSION,
      ),
      link('limits-break', 'Take a break', RouteName.RESPONSIBLE_GAMBLING_BREAK, CommonIconName.PAUSE_CIRCLE),
      link('limits-session', 'Session limit', RouteName.RESPONSIBLE_GAMBLING_SESSION_LIMIT, CommonIconName.HOURGLASS),
      link(
        'limits-partial',
        'Partial restriction',
        RouteName.RESPONSIBLE_GAMBLING_PARTIAL_RESTRICTION,
        CommonIconName.PARTIAL_SELF_RESTRAINT,
      ),
      link(
        'limits-comprehensive',
        'Comprehensive self-exclusion',
        RouteName.RESPONSIBLE_GAMBLING_COMPREHENSIVE_SELF_EXCLUSION,
        CommonIconName.SHIELD_LOCK,
      ),
    ],
  },

  siteConfig: {
    responsibleGambling: {
      responsibleGamblingV2Enabled: true,
      responsibleGamblingRedirectEnabled: true,
      isResponsibleGamblingFeedbackEnabled: true,
      selfExclusionOptions: [1, 3, 6, 12],
    },
  },
})
