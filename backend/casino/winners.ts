/*
 * Makes up lists of casino and sports winners from seeded random numbers. Both take amounts that
 * fall with the rank from `winAt` and a first name with an initial from `playerOf`. The casino
 * list is built in full on each call and then cut to the page asked for.
 */
import { EgsGameType, EgsTopWinnersFilter, EgsTopWinnersGameType } from '@/api/enums/casino'
import type { EgsTopWinnersInput, EgsTopWinnersResult } from '@/api/types/casino/games'
import type { SportTopWinner } from '@/api/types/casino/lobby'
import type { Call } from '@backend/core/sessions'
import { headlineEvents } from '@backend/line/answers/showcases'
import { createRandom, type Random } from '@backend/line/random'
import { allGames } from './catalogue/catalogue'
import { pageOf } from './catalogue/gameLists'
import { gameRecord, moneyOf } from './catalogue/records'

const WINNERS_A_PERIOD = 36
const PAGE_SIZE = 12
const NAMES = 'Anouk Bruno Celia Dario Edith Farid Greta Hugo Ines Jonas Keiko Luca Mirela Nadir Oona Pavel'.split(' ')

/**
 * Upper bounds for the first rank. They also feed the seed in `topWinners`, so changing one
 * reshuffles that period's games and players too.
 */
const BIGGEST_WINS = {
  [EgsTopWinnersFilter.DAY]: 4800,
  [EgsTopWinnersFilter.WEEK]: 21_500,
  [EgsTopWinnersFilter.MONTH]: 64_000,
  [EgsTopWinnersFilter.ALL_TIME]: 412_000,
}

const playerOf = (random: Random) => ({ name: `${random.pick(NAMES)} ${random.pick([...'BDGHKLMNPRSTW'])}.` })

/** Falls with the rank. */
const winAt = (rank: number, biggest: number, random: Random) => Math.round(biggest * 0.92 ** (rank + random.next()))

export function topWinners(call: Call, { gameType, filter, limit, offset }: EgsTopWinnersInput): EgsTopWinnersResult {
  const typeId = gameType === EgsTopWinnersGameType.LIVE ? EgsGameType.LIVE : EgsGameType.SLOTS
  const biggest = BIGGEST_WINS[filter ?? EgsTopWinnersFilter.MONTH]
  // The seed depends only on the period and the kind of game, so a request for the next page
  // continues the same list as long as the games are the same.
  const random = createRandom(biggest + typeId.length)
  const games = allGames(call).filter((game) => game.typeId === typeId)
  // With a random part between 0 and 1, a top win of 4800 gives rank 0 between 4416 and 4800 and
  // rank 1 between 4063 and 4416, so the ranks stay in order without sorting.
  const wins = Array.from({ length: WINNERS_A_PERIOD }, (_, rank) => ({
    game: random.pick(games),
    winAmount: moneyOf(call, winAt(rank, biggest, random)),
    player: playerOf(random),
  }))
  // A limit of 0 also means the default of 12, so the 36 wins make three pages.
  const { items, next } = pageOf(wins, limit || PAGE_SIZE, offset ?? 0)
  return { winners: items.map(({ game, ...win }) => ({ ...win, egsGame: gameRecord(call, game) })), next }
}

/** The last one is an accumulator, which names no events. */
export function sportWinners(call: Call): SportTopWinner[] {
  const random = createRandom(7)
  const bets = headlineEvents(call)
    .slice(0, 4)
    .map(({ id, name }) => [{ eventId: String(id), eventName: name }])
  // The empty list at the end takes the last rank, and so the smallest win. Four events make five
  // winners, and fewer events make fewer.
  return [...bets, []].map((sportBetEvents, rank) => ({
    sportBetEvents,
    odds: Number(random.between(3, 40).toFixed(2)),
    winAmount: moneyOf(call, winAt(rank, 18_400, random)),
    player: playerOf(random),
  }))
}
