/*
 * Builds the Rules for sports won by sets, from a format that gives the length of a set and of the
 * match. Play moves rally by rally: advance draws a winner, award adds the point, and moveOn then
 * opens the next set or ends the match. The outlooks replay the rest as a race with the same point
 * chance, first within a set and then across sets.
 */
import { sumBy, times } from 'lodash-es'
import { itemAt } from '@backend/line/itemAt'
import { formatScore, listedOutlook, type Outcome, raceOutcomes, type Score, type Side, withPoint } from './outlook'
import { addPoints, describeStage, type Play, type Rules, startPeriod } from './play'

export interface SetFormat {
  /** "set", "map". */
  periodName: string
  setsToWin: number
  /** What a set's score counts. */
  unit: string
  /**
   * Counts games, not rallies, when hasGames is set.
   */
  pointsToWin: number
  /** The score that wins a set even without a lead of two. */
  cap?: number
  /** The usual time between two rallies. */
  rallySeconds: number
  /** Rallies win games, and games win sets, as in tennis. */
  hasGames?: boolean
}

const GAME_CALLS = ['0', '15', '30', '40']

/**
 * Below three points on either side, neither can have more than 3, as 4:2 already wins the game.
 * From 3:3 on only the lead counts: 4:3 reads A:40, and 4:4 is 40:40 again.
 */
function formatGame([home, away]: Score): string {
  if (home < 3 || away < 3) return formatScore([itemAt(GAME_CALLS, home), itemAt(GAME_CALLS, away)])
  return formatScore([home > away ? 'A' : '40', away > home ? 'A' : '40'])
}

const isWonByTwo = (target: number, home: number, away: number) =>
  Math.max(home, away) >= target && Math.abs(home - away) >= 2
const homeShare = (outcomes: Outcome[]) => sumBy(outcomes, ({ score, chance }) => (score[0] > score[1] ? chance : 0))

/** A race for sets, each a race for points. */
export function setRules(format: SetFormat): Rules {
  const { periodName, setsToWin, pointsToWin, cap = Infinity, rallySeconds, hasGames } = format
  // With pointsToWin 6 and a cap of 7, 6:5 plays on while 7:5 and 7:6 both end the set.
  const isSetOver = (home: number, away: number) => isWonByTwo(pointsToWin, home, away) || Math.max(home, away) >= cap
  const isMatchOver = (home: number, away: number) => Math.max(home, away) >= setsToWin

  /** The longer the set, the less a point may favour the better side. */
  const pointChance = ({ edge }: Play) => 0.5 + (0.2 * edge) / Math.sqrt(pointsToWin)
  const setOutcomes = (play: Play, start: Score = [0, 0]) => raceOutcomes(start, isSetOver, () => pointChance(play))

  // The set in progress counts for neither side.
  function score({ periods }: Play): Score {
    const finished = periods.filter((set) => isSetOver(...set))
    const homeSets = finished.filter(([home, away]) => home > away).length
    return [homeSets, finished.length - homeSets]
  }

  // Must follow each change of the set scores. With no set begun yet, it opens the first one.
  function moveOn(play: Play): void {
    play.game = [0, 0]
    const current = play.periods.at(-1)
    if (current && !isSetOver(...current)) return
    if (isMatchOver(...score(play))) play.isOver = true
    else startPeriod(play)
  }

  function award(play: Play, side: Side): void {
    addPoints(play, side)
    moveOn(play)
  }

  function matchOutcomes(play: Play): Outcome[] {
    const sets = score(play)
    if (play.isOver) return [{ score: sets, chance: 1 }]
    const current = homeShare(setOutcomes(play, play.periods.at(-1)))
    const later = homeShare(setOutcomes(play))
    // Only the set now in play starts from its present score. At 1:0 in sets, the next step has
    // sum 1 and uses current; from sum 2 on, later applies.
    return raceOutcomes(sets, isMatchOver, (at) => (sumBy(at) === sumBy(sets) ? current : later))
  }

  return {
    periodName,
    periodCount: setsToWin * 2 - 1,
    hasDraw: false,
    units: [`${periodName}s`, format.unit],
    duration: setsToWin * 1.2 * pointsToWin * 1.6 * rallySeconds * (hasGames ? 6 : 1),
    award,
    score,

    advance(play, seconds, random) {
      // At most one rally is played per call, so the steps should be shorter than rallySeconds.
      if (!random.chance(seconds / rallySeconds)) return false
      // A game multiplies the better player's lead in rallies by about two and a half.
      const chance = hasGames ? 0.5 + (pointChance(play) - 0.5) / 2.5 : pointChance(play)
      const side = random.chance(chance) ? 0 : 1
      if (hasGames) play.game = withPoint(play.game, side)
      if (!hasGames || isWonByTwo(4, ...play.game)) award(play, side)
      return true
    },

    setScore(play, [home, away]) {
      // A made-up but finished set: 25 gives 25:17, and 6 gives 6:4. The loser has to stay two
      // points short, or the set would not count.
      const losing = Math.floor(pointsToWin * 0.7)
      play.periods = [
        ...times(home, (): Score => [pointsToWin, losing]),
        ...times(away, (): Score => [losing, pointsToWin]),
      ]
      moveOn(play)
    },

    outlook(play, period) {
      if (!period) return listedOutlook(matchOutcomes(play))
      const set = play.periods.at(period - 1)
      // A set that the match ended without has no outcome. A finished one yields its own score
      // with chance 1, as the race is over at the start.
      return listedOutlook(play.isOver && !(set && isSetOver(...set)) ? [] : setOutcomes(play, set))
    },

    describe(play) {
      const status = { score: formatScore(score(play)), setScores: play.periods.map(formatScore).join(';') }
      if (play.isOver) return { ...status, stage: 'Ended', shortStage: 'End' }
      const progress = hasGames ? formatGame(play.game) : formatScore(itemAt(play.periods, -1))
      return {
        ...status,
        ...describeStage(periodName, play.periods.length),
        progress,
        fullProgress: { score: progress },
      }
    },
  }
}
