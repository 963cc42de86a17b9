import { setTimeout } from 'node:timers/promises'

/** Waits until a check passes. It is patient on a loaded machine, and leaves a fake clock where it stands. */
export async function eventually(check: () => unknown, tries = 4000): Promise<void> {
  for (let triesLeft = tries; ; triesLeft -= 1) {
    try {
      await check()
      return
    } catch (error) {
      if (triesLeft === 0) throw error
      await setTimeout(5)
    }
  }
}
