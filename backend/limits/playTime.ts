/*
 * Runs a repeating play timer that reminds the customer of the time spent and the profit made
 * meanwhile. Setting it stores a start time and a profit of 0; the time left is worked out from
 * the clock when asked. When endPlayTimeIfDue finds the time used up, a reminder is sent and the
 * same timer starts over, until it is replaced or switched off.
 */
import { PinCodePlace } from '@/api/enums/auth'
import { ResponsibleGamingLimitType } from '@/api/enums/customer'
import { FrontNotificationType } from '@/api/enums/notifications'
import type { PlayTime, PlayTimeResult } from '@/api/types/customer/limits'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { type Customer, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import { requirePinGrant } from '@backend/auth/pin-code/pinCode'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { notify, useFrontNotifications } from '@backend/notifications/frontNotifications'
import { markLimit } from './markLimit'

interface Timer extends PlayTime {
  startDt: number
  /** Wins less stakes since the start. */
  profit: number
}

/**
 * The timer sits inside an object so that it can be replaced or removed while the customer's state
 * itself stays the same.
 */
const usePlayTime = defineCustomerState((): { timer?: Timer } => ({}))

const lengthOf = ({ hours, minutes }: PlayTime) => hours * HOUR_MS + minutes * MINUTE_MS

function describeTimer(world: World, customer: Customer): PlayTimeResult {
  const { timer } = usePlayTime(customer)
  if (!timer) return { state: null }
  const { hours, minutes, startDt } = timer
  // Stops at 0 however late it is read, and endPlayTimeIfDue relies on that exact 0.
  const timeLeft = Math.max(0, startDt + lengthOf(timer) - world.now())
  // With 15 of 60 minutes left this gives 25. The division needs a length above 0, which
  // doPlayTimeControl makes sure of.
  return { state: { hours, minutes, startDt, timeLeft, percentLeft: Math.round((timeLeft / lengthOf(timer)) * 100) } }
}

/**
 * Without a running timer the amount is dropped, so a timer set later starts with nothing counted.
 */
export function countProfit(customer: Customer, amount: number): void {
  const { timer } = usePlayTime(customer)
  if (timer) timer.profit += amount
}

/** Reminds the customer, unless the last reminder still waits for them, and starts the time afresh. */
export function endPlayTime(world: World, customer: Customer): void {
  const { timer } = usePlayTime(customer)
  if (!timer) return
  const type = FrontNotificationType.PLAY_TIME_ENDED
  // An unread reminder holds back a new one, so they do not pile up while the customer is away.
  // The restart below happens either way.
  if (!useFrontNotifications(customer).some((held) => held.type === type && !held.isRead)) {
    const { hours, minutes, profit } = timer
    const { currency } = customer.wallet
    // Adding fractions can leave tiny remainders, so the profit is rounded to cents before it is
    // shown.
    notify(world, customer, { type, hours, minutes, overallProfit: Math.round(profit * 100) / 100, currency })
  }
  Object.assign(timer, { startDt: world.now(), profit: 0 })
}

export function endPlayTimeIfDue(world: World, customer: Customer): void {
  // Without a timer the state is null and the comparison fails, so nothing happens.
  if (describeTimer(world, customer).state?.timeLeft === 0) endPlayTime(world, customer)
}

/**
 * Without a time this removes the timer: undefined is stored, the limit summary is switched off
 * and the returned state is null.
 */
function setTimer(call: Call, time?: PlayTime): PlayTimeResult {
  const customer = requireCustomer(call)
  requirePinGrant(call, PinCodePlace.PLAY_TIME_CONTROL)
  usePlayTime(customer).timer = time && { ...time, startDt: call.now(), profit: 0 }
  markLimit(customer, ResponsibleGamingLimitType.PLAY_TIME_REMINDER, Boolean(time))
  return describeTimer(call, customer)
}

export const playTimeOperations = {
  playTimeControl: (_, call) => describeTimer(call, requireCustomer(call)),

  doPlayTimeControl({ hours, minutes }, call) {
    // Both counts are tested separately, because 2 hours and -30 minutes would still add up to
    // more than 0. Half an hour, 0 and 30, is accepted; 0 and 0 is not.
    const isWhole = [hours, minutes].every((count) => Number.isInteger(count) && count >= 0)
    if (!isWhole || hours + minutes === 0) throw new OperationError('INVALID_PERIOD', 'Please choose a time.')
    return setTimer(call, { hours, minutes })
  },

  doDeactivateTimer(_, call) {
    setTimer(call)
    return { result: 'OK' }
  },
} satisfies Handlers
