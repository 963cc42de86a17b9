import type { LiveStatusResponse } from '@/sportline/data/wire/liveStatusResponse'
import { itemAt } from '@backend/line/itemAt'
import type { Random } from '@backend/line/random'
import { type Outlook, type Score, type Side, withPoint } from './outlook'

export interface Incident {
  type: 'goal' | 'corner' | 'yellowCard' | 'redCard'
  side: Side
  /** Of the match, from 1. */
  minute: number
}

/** Where a match stands. */
export interface Play {
  /** The score of each period that has begun; none before the start. */
  periods: Score[]
  /** Seconds played of the current period. */
  elapsed: number
  /** Seconds left of the break after it. */
  pause: number
  /** The points of the current tennis game. */
  game: Score
  /** The side with a player in the penalty box, and the seconds that he has left there. */
  suspension?: { side: Side; left: number }
  /** A cup tie goes to penalties when it ends level. */
  isKnockout: boolean
  shootOut?: { score: Score; rounds: number }
  incidents: Incident[]
  isOver: boolean
  /** How much stronger the hosts are, from -1 to 1. */
  edge: number
  /** 1 for an ordinary match; more promises more goals. */
  tempo: number
}

/** How a sport is played, scored and shown. */
export interface Rules {
  /** "half", "set", "map". */
  periodName: string
  periodCount: number
  /** What the match score counts, and what a period's score counts: "sets" and "games". */
  units: [match: string, period: string]
  hasDraw: boolean
  /** About how long a match takes, in seconds. */
  duration: number
  /** Plays some seconds. True when something happened that a scoreboard shows. */
  advance(play: Play, seconds: number, random: Random): boolean
  /** Gives one side a goal, or a point of the current period. */
  award(play: Play, side: Side): void
  score(play: Play): Score
  setScore(play: Play, score: Score): void
  /** Of one period, or of the match for 0. */
  outlook(play: Play, period: number): Outlook
  describe(play: Play): LiveStatusResponse
}

export function createPlay(state: Partial<Play>): Play {
  return {
    periods: [],
    elapsed: 0,
    pause: 0,
    game: [0, 0],
    isKnockout: false,
    incidents: [],
    isOver: false,
    edge: 0,
    tempo: 1,
    ...state,
  }
}

export function startPeriod(play: Play): void {
  play.periods.push([0, 0])
  play.elapsed = 0
  play.pause = 0
}

/** Adds to the score of the current period, or of the one with that index. */
export function addPoints({ periods }: Play, side: Side, points = 1, index = -1): void {
  periods.splice(index, 1, withPoint(itemAt(periods, index), side, points))
}

/** "2nd half". No sport here has ten periods. */
export function nameOfPeriod(periodName: string, period: number): string {
  return `${period}${['th', 'st', 'nd', 'rd'][period] ?? 'th'} ${periodName}`
}

export function describeStage(periodName: string, period: number) {
  return { stage: nameOfPeriod(periodName, period), shortStage: `${period}${periodName.charAt(0).toUpperCase()}` }
}
