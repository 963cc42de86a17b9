/*
 * Gives each start of a game a seat and finds it again by its token. `takeSeat` makes all its
 * checks first and stores the seat last, so a refused start leaves none behind. The seat then
 * carries the game, the customer, the session and the demo purse from one request of the game's
 * page to the next.
 */
import type { Game } from '@backend/casino/catalogue/game'
import { currentCustomer, type Customer, requireCustomer } from '@backend/accounts/customers'
import type { Call, Session } from '@backend/core/sessions'
import { defineState, type World } from '@backend/core/world'
import type { StartEgsGameInput } from '@/api/types/casino/start'
import { findGame } from '@backend/casino/catalogue/catalogue'
import { OperationError } from '@backend/core/OperationError'
import { gameRecord } from '@backend/casino/catalogue/records'
import { assertAllowed } from '@backend/core/checks'
import { rememberPlayed } from '@backend/casino/myGames'
import { randomUUID } from 'node:crypto'

export const GAMES_PATH = '/outside/games'
const DEMO_PURSE = 1000

/** One start of a game. Its token is all that the provider's page knows of the visitor. */
export interface Seat {
  token: string
  game: Game
  /** A demo has none. */
  customer?: Customer
  /** The login that the money is played under. */
  session: Session
  demoPurse: number
  exitUrl: string
  bankingUrl: string
}

/**
 * Seats are kept per world, and nothing here removes one, so a token stays good for as long as
 * this state lasts.
 */
const useSeats = defineState(() => new Map<string, Seat>())

export const seatUrlOf = ({ origins }: World, { token }: Seat) => `${origins.second}${GAMES_PATH}/${token}`

export function findSeat(world: World, token: string): Seat | undefined {
  return useSeats(world).get(token)
}

/** The game's page goes to these addresses, so a script may not pass for one. */
const webAddressOf = (address = '') => (/^https?:\/\//.test(address) ? address : '')

export function takeSeat(call: Call, { id, isDemo, exitUrl, bankingUrl }: StartEgsGameInput): Seat {
  const game = findGame(call, id)
  if (!game) throw new OperationError('GAME_NOT_FOUND', 'There is no such game.')
  const { blockType, isUnavailable, hasDemo } = gameRecord(call, game)
  if (blockType) throw new OperationError('RESTRICTED_COUNTRY', 'This provider does not serve your country.')
  if (isUnavailable) throw new OperationError('EGS_GAME_UNAVAILABLE', 'This game is closed for now.')
  if (isDemo && !hasDemo) throw new OperationError('DEMO_NOT_AVAILABLE', 'This game has no demo.')

  // A demo skips the login and the check below, which lets a guest play it. Leaving `customer` out
  // is also what makes `playRound` use the demo purse, even when a customer is logged in.
  const customer = isDemo ? undefined : requireCustomer(call)
  if (customer) assertAllowed(call, 'gameStart', { customer, gameId: id })
  // Asked separately from `customer`, because a logged-in customer's demo should be remembered
  // among their played games too.
  const visitor = currentCustomer(call)
  if (visitor) rememberPlayed(visitor, id)

  const addresses = { exitUrl: webAddressOf(exitUrl), bankingUrl: webAddressOf(bankingUrl) }
  const seat = { token: randomUUID(), game, customer, session: call.session, demoPurse: DEMO_PURSE, ...addresses }
  useSeats(call).set(seat.token, seat)
  return seat
}
