/*
 * Describes each sport by its identity, its rules of play and the settings that shape its matches.
 * The id, name and family come from the fixtures, so both agree. Sports played against a clock
 * build their rules with timedRules, those played in sets or maps with setRules, and the rest of
 * the code reaches either through the same rules field. Leagues refer to these objects directly,
 * and team naming compares them by identity, so pass them on as they are and don't copy them.
 */
import { SPORTS } from '@backend/line/fixtures'
import type { Rules } from '@backend/line/play/play'
import { setRules } from '@backend/line/play/setRules'
import { timedRules } from '@backend/line/play/timedRules'

export interface Sport {
  id: number
  name: string
  family: string
  rules: Rules
  /** The caption of the event page's tab of period markets. */
  periodsTab: string
  /** What its teams are called after their town; a sport without them is played by single players. */
  teamEndings?: string[]
  /** The first and the last hour of the day at which its matches begin; any when absent. */
  kickoffHours?: readonly [first: number, last: number]
  /** Goals are rare enough to bet on each. */
  hasGoalMarkets?: boolean
  isVirtual?: boolean
}

const CLUBS = ['United', 'Town', 'FC', 'Athletic', 'City', 'Rovers', '', '', 'Union', 'Sporting']
/**
 * Shared by the sports of two halves that can end level. The literal types are kept by "as const",
 * so that 'half' isn't widened to string when it is spread into the rules.
 */
const halves = { periodName: 'half', periodCount: 2, hasDraw: true } as const

export const football: Sport = {
  ...SPORTS.football,
  rules: timedRules({
    ...halves,
    periodMinutes: 45,
    addedMinutes: 3,
    breakMinutes: 15,
    averageTotal: 2.7,
    clock: 'up',
    incidents: { corner: 10, yellowCard: 4, redCard: 0.15 },
  }),
  kickoffHours: [12, 21],
  periodsTab: 'Halves',
  teamEndings: CLUBS,
  hasGoalMarkets: true,
}

/**
 * Without teamEndings its sides get the names of single players. It is the only sport here that
 * sets hasGames, as its sets are made of games which have points of their own.
 */
export const tennis: Sport = {
  ...SPORTS.tennis,
  rules: setRules({
    periodName: 'set',
    setsToWin: 2,
    unit: 'games',
    pointsToWin: 6,
    cap: 7,
    rallySeconds: 30,
    hasGames: true,
  }),
  kickoffHours: [10, 21],
  periodsTab: 'Sets',
}

/**
 * The 2 stands three times in moves, beside one 1 and one 3, so the average of the list is 2.
 */
export const basketball: Sport = {
  ...SPORTS.basketball,
  rules: timedRules({
    periodName: 'quarter',
    periodCount: 4,
    periodMinutes: 10,
    breakMinutes: 3,
    averageTotal: 164,
    moves: [1, 2, 2, 2, 3],
    hasDraw: false,
    clock: 'down',
  }),
  kickoffHours: [16, 21],
  periodsTab: 'Quarters',
  teamEndings: ['Giants', 'Flyers', 'Rockets', 'Storm', 'Pilots', 'Bisons', 'Sparks'],
}

export const iceHockey: Sport = {
  ...SPORTS.iceHockey,
  rules: timedRules({
    periodName: 'period',
    periodCount: 3,
    periodMinutes: 20,
    breakMinutes: 10,
    averageTotal: 5.6,
    hasDraw: true,
    clock: 'minutes',
    incidents: { suspension: 7 },
  }),
  kickoffHours: [15, 21],
  periodsTab: 'Periods',
  teamEndings: ['Bears', 'Blades', 'Ravens', 'Elks', 'HC', 'Frost'],
  hasGoalMarkets: true,
}

export const volleyball: Sport = {
  ...SPORTS.volleyball,
  rules: setRules({ periodName: 'set', setsToWin: 3, unit: 'points', pointsToWin: 25, rallySeconds: 25 }),
  kickoffHours: [15, 20],
  periodsTab: 'Sets',
  teamEndings: ['Volley', 'VC', 'Waves', 'Gulls'],
}

/**
 * There are no kickoffHours, so matches may begin at any hour, as the short steps between the many
 * events of the long fixture league need.
 */
export const tableTennis: Sport = {
  ...SPORTS.tableTennis,
  rules: setRules({ periodName: 'set', setsToWin: 3, unit: 'points', pointsToWin: 11, rallySeconds: 15 }),
  periodsTab: 'Sets',
}

export const handball: Sport = {
  ...SPORTS.handball,
  rules: timedRules({ ...halves, periodMinutes: 30, breakMinutes: 10, averageTotal: 56, clock: 'minutes' }),
  kickoffHours: [15, 20],
  periodsTab: 'Halves',
  teamEndings: ['HK', 'Handball', 'IF'],
}

export const rugby: Sport = {
  ...SPORTS.rugby,
  rules: timedRules({
    ...halves,
    periodMinutes: 40,
    breakMinutes: 10,
    averageTotal: 42,
    moves: [2, 4, 6],
    clock: 'minutes',
  }),
  kickoffHours: [13, 20],
  periodsTab: 'Halves',
  teamEndings: ['Rams', 'Miners', 'Stags', 'RLC'],
}

/**
 * It has no teamEndings either, yet its sides are squads, not single players: inventNames makes an
 * exception for this very object.
 */
export const esports: Sport = {
  ...SPORTS.esports,
  rules: setRules({ periodName: 'map', setsToWin: 2, unit: 'rounds', pointsToWin: 13, cap: 16, rallySeconds: 70 }),
  periodsTab: 'Maps',
}

/**
 * Two halves of three minutes and a break of half a minute make a match of about six and a half
 * minutes, which suits a schedule that spreads its league over the next hour.
 */
export const virtualFootball: Sport = {
  ...SPORTS.virtualFootball,
  rules: timedRules({ ...halves, periodMinutes: 3, breakMinutes: 0.5, averageTotal: 2.8, clock: 'minutes' }),
  periodsTab: 'Halves',
  teamEndings: CLUBS,
  hasGoalMarkets: true,
  isVirtual: true,
}

/** In the order of the lists. */
export const sports = [
  football,
  tennis,
  basketball,
  iceHockey,
  volleyball,
  tableTennis,
  handball,
  rugby,
  esports,
  virtualFootball,
]
