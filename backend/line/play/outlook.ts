import { sumBy } from 'lodash-es'

/** Home, away. */
export type Score = [number, number]
export type Side = 0 | 1
export type ScoreTest = (home: number, away: number) => boolean

export interface Outcome {
  score: Score
  chance: number
}

export interface Spread {
  mean: number
  deviation: number
  lowest: number
  highest: number
}

/**
 * How a match, or a part of it, may end. It prices the markets, and settles them too: once the match is over, every
 * chance is 0 or 1. A part that is never played has no outcome at all.
 */
export interface Outlook {
  chance(test: ScoreTest): number
  /** Of the two scores, weighted and added: [1, 1] is the total, [1, -1] the margin. */
  spread(weights: Score): Spread
}

export const otherSide = (side: Side): Side => (side ? 0 : 1)
export const formatScore = (score: readonly (number | string)[]) => score.join(':')

const weigh = (weights: Score, score: Score) => weights[0] * score[0] + weights[1] * score[1]

export function listedOutlook(outcomes: readonly Outcome[]): Outlook {
  const whole = sumBy(outcomes, 'chance')
  return {
    chance: (test) => sumBy(outcomes, ({ score, chance }) => (test(...score) ? chance : 0)),
    spread(weights) {
      const values = outcomes.map(({ score, chance }) => ({ value: weigh(weights, score), share: chance / whole }))
      const mean = sumBy(values, ({ value, share }) => value * share)
      const variance = sumBy(values, ({ value, share }) => (value - mean) ** 2 * share)
      const possible = values.map(({ value }) => value)
      return { mean, deviation: Math.sqrt(variance), lowest: Math.min(...possible), highest: Math.max(...possible) }
    },
  }
}

export const settledOutlook = (score: Score) => listedOutlook([{ score, chance: 1 }])

/** The Poisson chances of each count, without the tails that no price would show. */
function countChances(mean: number): { count: number; chance: number }[] {
  const chances = []
  for (let count = 0, chance = Math.exp(-mean); count <= mean || chance > 1e-5; chance *= mean / ++count) {
    if (chance > 1e-5) chances.push({ count, chance })
  }
  return chances
}

/** For a game against the clock: the score so far, and how many more each side is expected to add. */
export function scoringOutlook(score: Score, expected: Score): Outlook {
  if (expected[0] + expected[1] <= 0) return settledOutlook(score)
  const homeCounts = countChances(expected[0])
  const awayCounts = countChances(expected[1])
  return {
    chance(test) {
      let sum = 0
      for (const home of homeCounts) {
        for (const away of awayCounts) {
          if (test(score[0] + home.count, score[1] + away.count)) sum += home.chance * away.chance
        }
      }
      return sum
    },
    spread: (weights) => ({
      mean: weigh(weights, score) + weigh(weights, expected),
      deviation: Math.sqrt(weigh([weights[0] ** 2, weights[1] ** 2], expected)),
      lowest: weights.some((weight) => weight < 0) ? -Infinity : weigh(weights, score),
      highest: Infinity,
    }),
  }
}

export function withPoint(score: Score, side: Side, points = 1): Score {
  return side ? [score[0], score[1] + points] : [score[0] + points, score[1]]
}

/** Every way in which a race for points can end. `homeChance` is the hosts' chance of the next point at a score. */
export function raceOutcomes(start: Score, isOver: ScoreTest, homeChance: (score: Score) => number): Outcome[] {
  const ends: Outcome[] = []
  let open: Outcome[] = [{ score: start, chance: 1 }]
  while (open.length) {
    // All scores of one round have the same sum, so the hosts' part tells them apart.
    const next = new Map<number, Outcome>()
    const reach = (score: Score, chance: number) =>
      next.set(score[0], { score, chance: chance + (next.get(score[0])?.chance ?? 0) })
    for (const { score, chance } of open) {
      if (isOver(...score)) ends.push({ score, chance })
      else if (chance > 1e-7) {
        reach(withPoint(score, 0), chance * homeChance(score))
        reach(withPoint(score, 1), chance * (1 - homeChance(score)))
      }
    }
    open = [...next.values()]
  }
  return ends
}
