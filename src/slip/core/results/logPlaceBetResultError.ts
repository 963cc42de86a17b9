/*
 * Picks the log level and message for a refused bet from its error code, or from the slip status
 * when there is no code, and passes the whole rejection along.
 */
import { BetErrorCode } from '@/api/enums/bets'
import { logger } from '@/kernel/logging/logger'
import { hasErrorCode, isCustomerRestricted } from './betResults'

export interface BetRejection {
  errorMessage: string | null
  errorCode: string | null
  slipStatus: string | null
  slipMessage: string | null
}

/** The everyday business of a bookmaker. */
const EXPECTED_REJECTION_CODES = [
  BetErrorCode.REJECTED,
  BetErrorCode.INSUFFICIENT_FUNDS,
  BetErrorCode.STAKE_OUT_OF_RANGE,
]

/** Logs a rejected bet at the level of attention that it needs. */
export function logPlaceBetResultError(rejection: BetRejection): void {
  // The first match wins, so the order matters: a code such as `freebet.wager` fits both of the
  // next two checks and has to reach the wager one first.
  if (!rejection.errorCode && rejection.slipStatus) logger.info('Place bet slipStatus', rejection)
  else if (hasErrorCode(rejection, 'wager')) logger.error('Place bet wager', rejection)
  else if (hasErrorCode(rejection, 'freebet')) logger.error('Place bet freebet', rejection)
  else if (hasErrorCode(rejection, ...EXPECTED_REJECTION_CODES)) logger.info('Place bet rejected', rejection)
  else if (isCustomerRestricted(rejection)) logger.warn('Place bet customer restricted', rejection)
  else logger.error('Place bet error', rejection)
}
