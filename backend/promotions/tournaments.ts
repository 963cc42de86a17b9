/*
 * Runs the leaderboards of two tournaments, one for sport bets and one for a single casino game.
 * Joining puts a zero score into the customer state behind useScores, and scoreStake then adds
 * points for stakes that count. No ranking is stored: rank builds the board anew for each request
 * from generated rivals and the customers who have joined, then sorts it. The two board operations
 * and the position in the promotion's description read from that result.
 */
import { LeaderBoardRewardType, PromotionActionButtonType } from '@/api/enums/promotions'
import type { LeaderBoardLine, LeaderBoardLineV2, LeaderBoardReward } from '@/api/types/promotions/leaderboards'
import { sumAmounts } from '@/kernel/values/decimals'
import { currentCustomer, type Customer, defineCustomerState, useCustomers } from '@backend/accounts/customers'
import { GAMES } from '@backend/casino/catalogue/fixtures'
import type { Stake } from '@backend/core/events'
import { OperationError } from '@backend/core/OperationError'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import type { World } from '@backend/core/world'
import { createRandom } from '@backend/line/random'
import { dayAt } from './calendar'
import { JOIN_BUTTON, type Rules, statusButton } from './promo'
import { rivalOf } from './rivals'

const { BONUS, CASH, FREEBET, FREESPIN, PRIZE } = LeaderBoardRewardType

/**
 * Reported as the size of a board. rank does not trim its lines to this number.
 */
const PLACES = 50
const RIVALS = 42
/**
 * A stake of 2.5 earns 25 points.
 */
const POINTS_PER_STAKE = 10

export interface Tournament {
  id: number
  actionUrl: string
  /** The round that is running, as in the catalogue. */
  days: [start: number, end: number]
  /**
   * scoreStake takes this method off its object before calling it, so an implementation must not
   * use "this".
   */
  counts(stake: Stake): boolean
  /** From the first place on. */
  rewards: LeaderBoardReward[][]
}

const cash = (amount: number): LeaderBoardReward => ({ type: CASH, amount })
/**
 * The places share one reward object, so changing it for one place would change it for the others.
 */
const times = (count: number, reward: LeaderBoardReward) => Array.from({ length: count }, () => [reward])

/**
 * Both reward lists cover 30 places: 1 + 1 + 1 + 7 + 20 for sport and 1 + 1 + 1 + 5 + 22 for the
 * casino. Lower places get an empty list in rank.
 */
export const TOURNAMENTS = {
  sport: {
    id: 301,
    actionUrl: 'derby-week',
    days: [-3, 4],
    counts: ({ product }) => product === 'sport',
    rewards: [
      [cash(1000), { type: PRIZE, text: 'Derby tickets' }],
      [cash(500)],
      [cash(250)],
      ...times(7, { type: BONUS, amount: 50 }),
      ...times(20, { type: FREEBET, amount: 10, bonusCount: 2 }),
    ],
  },
  casino: {
    id: 302,
    actionUrl: 'forge-of-champions',
    days: [-2, 5],
    counts: (stake) => stake.product === 'casino' && stake.gameId === GAMES.tournament.id,
    rewards: [
      [cash(2000)],
      [cash(1000)],
      [cash(500)],
      ...times(5, cash(100)),
      ...times(22, { type: FREESPIN, freespinCount: 50 }),
    ],
  },
} satisfies Record<string, Tournament>

const ALL: Tournament[] = Object.values(TOURNAMENTS)

/** By action URL, for the tournaments that the customer has joined. */
export const useScores = defineCustomerState(() => new Map<string, number>())

/**
 * Tournament 301 has the past rounds 30102 and 30101. These ids also serve rank as seeds, so
 * changing the formula changes the past boards.
 */
const pastRoundsOf = ({ id }: Tournament) => [
  { id: id * 100 + 2, name: 'Last week' },
  { id: id * 100 + 1, name: 'Two weeks ago' },
]

/**
 * A line has a customer only if it is not a rival's. That reference is how a customer's own line
 * is found, since names need not be unique.
 */
interface Standing extends LeaderBoardLineV2 {
  score: number
  customer?: Customer
}

/** Only rivals have played the past rounds. */
function rank(world: World, tournament: Tournament, pastRound?: number): Standing[] {
  const seed = pastRound ?? tournament.id
  const random = createRandom(seed)
  // The base falls by 12% from rival to rival: about 9000, 7920, 6970 and so on, down to about 48
  // for the last. A spread of 5% either way cannot swap neighbours, because 0.88 * 1.05 is still
  // less than 0.95.
  const rivals = Array.from({ length: RIVALS }, (_, index) => ({
    ...rivalOf(world, seed + index * 5),
    score: Math.round(9000 * 0.88 ** index * random.between(0.95, 1.05)),
  }))
  const customers = (pastRound ? [] : useCustomers(world)).flatMap((customer) => {
    // Undefined means not joined. A score of 0 must stay on the board, so a plain truth test would
    // be wrong here.
    const score = useScores(customer).get(tournament.actionUrl)
    const { nickname: name, publicId, avatar } = customer.data
    return score === undefined ? [] : [{ customer, score, name, publicId, avatar }]
  })
  // The sort is stable and rivals come first, so a customer who ties with a rival is placed below.
  return [...rivals, ...customers]
    .sort((one, other) => other.score - one.score)
    .map((line, index) => ({ ...line, position: index + 1, rewards: tournament.rewards[index] ?? [] }))
}

/**
 * Only cash counts towards the value; bonuses, free bets and prizes in kind are left out. Sport
 * comes to 1000 + 500 + 250 = 1750, the casino to 4000 and 22 * 50 = 1100 free spins.
 */
export function prizePoolOf({ rewards }: Tournament) {
  const all = rewards.flat()
  return {
    value: sumAmounts(all.map(({ type, amount }) => (type === CASH && amount) || 0)),
    freespinCount: sumAmounts(all.map(({ freespinCount }) => freespinCount ?? 0)),
  }
}

export function tournamentRules(tournament: Tournament): Rules {
  // Having an entry is what makes a participant, even with a score of 0.
  const isIn = (customer: Customer) => useScores(customer).has(tournament.actionUrl)
  const dateOf = (world: World, day: number) => new Date(dayAt(world, day)).toISOString()
  return {
    standingOf: (_, customer) => (isIn(customer) ? 'in' : 'out'),
    // Calling this for somebody who is already in would start the score from zero again.
    join: (_, customer) => void useScores(customer).set(tournament.actionUrl, 0),
    buttonOf: (_, customer) =>
      isIn(customer) ? statusButton(PromotionActionButtonType.LEADERBOARD, 'You are on the leaderboard') : JOIN_BUTTON,
    describe: (world, customer) => ({
      activeTournamentStartDate: dateOf(world, tournament.days[0]),
      activeTournamentEndDate: dateOf(world, tournament.days[1]),
      tournaments: pastRoundsOf(tournament),
      leaderBoardSize: PLACES,
      position: customer && rank(world, tournament).find((line) => line.customer === customer)?.position,
    }),
  }
}

/**
 * Stakes made before joining, or from a wallet other than the main one, earn nothing.
 */
export function scoreStake(_: World, stake: Stake): void {
  const scores = useScores(stake.customer)
  for (const { actionUrl, counts } of ALL) {
    const score = scores.get(actionUrl)
    if (score === undefined || stake.wallet !== 'main' || !counts(stake)) continue
    scores.set(actionUrl, sumAmounts([score, stake.amount * POINTS_PER_STAKE]))
  }
}

/** A promotion that is no tournament has an empty board. */
function openBoard(call: Call, actionUrl: string, tournamentId?: number) {
  const tournament = ALL.find((candidate) => candidate.actionUrl === actionUrl)
  // Without an id the running round is shown. With one, only the ids from pastRoundsOf pass, so
  // the tournament's own id is refused as well.
  if (tournamentId && !(tournament && pastRoundsOf(tournament).some(({ id }) => id === tournamentId))) {
    throw new OperationError('TOURNAMENT_NOT_FOUND', 'There is no such tournament.')
  }
  const lines = tournament ? rank(call, tournament, tournamentId) : []
  const visitor = currentCustomer(call)
  // Stays undefined for a visitor who is not logged in or has not joined, and for past rounds.
  return { lines, own: visitor && lines.find(({ customer }) => customer === visitor) }
}

function describeReward({ type, amount, freespinCount, text }: LeaderBoardReward): string {
  if (type === FREESPIN) return `${freespinCount} spins`
  return text ?? (type === FREEBET ? 'Free bets' : `$ ${amount?.toLocaleString('en')}`)
}

/**
 * Shows just the first reward of a place: the sport winner's row says "$ 1,000" and omits the
 * tickets. Without rewards the prize is an empty string.
 */
function toRow({ name, position, rewards, score }: Standing): LeaderBoardLine {
  return { name: name || 'Anonymous', place: position, prize: rewards.slice(0, 1).map(describeReward).join(''), score }
}

export const boardOperations = {
  getLeaderBoard({ actionUrl, tournamentId, page, pageSize }, call) {
    const { lines, own } = openBoard(call, actionUrl, tournamentId)
    const end = page * pageSize
    const winners = lines.slice(end - pageSize, end).map(toRow)
    return { winners, page, nextPage: end < lines.length ? page + 1 : 0, customerPosition: own && toRow(own) }
  },

  getLeaderBoardV2({ actionUrl, tournamentId, offset, limit }, call) {
    const { lines, own } = openBoard(call, actionUrl, tournamentId)
    const end = offset + limit
    return {
      items: lines.slice(offset, end),
      next: end < lines.length ? { offset: end, limit } : null,
      totalItems: lines.length > 0 ? PLACES : 0,
      participantCount: lines.length,
      customerPosition: own,
    }
  },
} satisfies Handlers
