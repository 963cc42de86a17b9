/*
 * Adds up the scores and returns the kind of the highest threshold reached: 3, 3 and 1 make 7,
 * still MODERATELY.
 */
import { ResponsibleGamblingQuizResultsKind as Kind } from '@/responsible-gambling/responsibleGamblingEnums'

export const QUESTION_COUNT = 9

/** From "never" to "almost always". */
export const ANSWER_SCORES = [0, 1, 2, 3]

export function getQuizResult(scores: readonly number[]): Kind {
  const sum = scores.reduce((total, score) => total + score, 0)
  if (sum >= 8) return Kind.CRITICAL
  if (sum >= 3) return Kind.MODERATELY
  return sum >= 1 ? Kind.ACCEPTABLE : Kind.DEFAULT
}
