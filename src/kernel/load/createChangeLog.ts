/**
 * For what can be changed here while it is being loaded. An answer shows it as it was when it was asked for, so on a slow
 * network it would undo the changes made since.
 */
export function createChangeLog() {
  const loads = new Set<(() => void)[]>()

  return {
    /** Makes a change that can also be made a second time. */
    change(apply: () => void): void {
      for (const missed of loads) missed.push(apply)
      apply()
    },

    /**
     * Waits for a load that stores its own answer, and then makes the changes again that came in between. A load that
     * gives `false` has stored nothing: what is held may be newer than those changes.
     */
    async keepThrough<Result>(load: Promise<Result>): Promise<Result> {
      const missed: (() => void)[] = []
      loads.add(missed)
      try {
        const result = await load
        if (result !== false) for (const apply of missed) apply()
        return result
      } finally {
        loads.delete(missed)
      }
    },

    /** For a logout: the changes were the last customer's. */
    forget(): void {
      for (const missed of loads) missed.length = 0
    },
  }
}
