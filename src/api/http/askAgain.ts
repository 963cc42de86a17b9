import { Timer } from '@/kernel/time/Timer'

/** Asks once more, beside the first time, when no answer has come after `patience` ms. Whichever answers first counts. */
export function askAgain<Answer>(ask: (isRepeat: boolean) => Promise<Answer>, patience: number): Promise<Answer> {
  return new Promise((resolve, reject) => {
    let running = 0
    function start(isRepeat: boolean) {
      running += 1
      ask(isRepeat)
        .then(resolve, (error) => {
          running -= 1
          if (running === 0) reject(error)
        })
        .finally(() => Timer.clearTimeout(timer))
    }
    const timer = Timer.setTimeout(() => start(true), patience)
    start(false)
  })
}
