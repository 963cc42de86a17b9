/** For work that can overlap, of which only the one that was started last counts. */
export function createLatestGuard() {
  let latest = 0

  /** Starts a turn, which ends the one before. The returned function tells whether it is still the latest. */
  function start(): () => boolean {
    const turn = ++latest
    return () => turn === latest
  }

  /** Waits for a request in a turn of its own. Once that has ended, its answer and its failure both give `undefined`. */
  async function wait<Answer>(request: Promise<Answer>): Promise<Answer | undefined> {
    const isLatest = start()
    try {
      const answer = await request
      return isLatest() ? answer : undefined
    } catch (error) {
      if (isLatest()) throw error
      return undefined
    }
  }

  return { start, wait, cancel: () => void (latest += 1) }
}
