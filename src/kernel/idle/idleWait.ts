import { Timer } from '@/kernel/time/Timer'

export const DEFAULT_IDLE_INTERVAL = 500

/** What an idle wait answers when it has found the quiet. */
export const IDLE = 0

/** What a wait answers when it gives up: the ms since `time`, and never the answer that means idle. */
export function giveUpSince(time: number): number {
  return Math.max(1, Date.now() - time)
}

interface IdleWait {
  interval: number
  /** Starts listening and returns what stops it. A listener may end the wait through `finish`. */
  listen(finish: (answer: number) => void): () => void
  /** Returns the answer, or nothing to be asked again after the interval. */
  check(isFirst: boolean): number | undefined
  giveUp(): number
}

/** Runs the checks of a wait, the first on the next microtask. It ends once and never rejects. */
export function runIdleWait({ interval, listen, check, giveUp }: IdleWait): Promise<number> {
  return new Promise((resolve) => {
    let stopListening: (() => void) | undefined
    let timer = 0
    let isFinished = false

    function finish(answer: number) {
      if (isFinished) return
      isFinished = true
      resolve(answer)
      Timer.clearTimeout(timer)
      stopListening?.()
    }

    function attempt(step: () => void) {
      try {
        step()
      } catch (error) {
        console.error(error)
        finish(giveUp())
      }
    }

    function runCheck(isFirst: boolean) {
      if (isFinished) return
      const answer = check(isFirst)
      if (answer === undefined) timer = Timer.setTimeout(() => attempt(() => runCheck(false)), interval)
      else finish(answer)
    }

    attempt(() => {
      stopListening = listen(finish)
    })
    queueMicrotask(() => attempt(() => runCheck(true)))
  })
}
