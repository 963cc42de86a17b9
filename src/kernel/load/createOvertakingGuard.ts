/**
 * For loads of one thing that can overlap. Gives a function that waits for a request, and answers `undefined` when one
 * that was started later has been answered first: holding it would bring the older state back, and its failure would
 * pass for that of the newer one.
 */
export function createOvertakingGuard() {
  let lastStarted = 0
  let lastAnswered = 0

  return async <Answer>(request: Promise<Answer>): Promise<Answer | undefined> => {
    const turn = ++lastStarted
    try {
      const answer = await request
      if (turn < lastAnswered) return undefined
      lastAnswered = turn
      return answer
    } catch (error) {
      if (turn < lastAnswered) return undefined
      throw error
    }
  }
}
