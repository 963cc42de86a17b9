import { Timer } from '@/kernel/time/Timer'

/** Follows the timers that the application starts. The function that it returns ends them all. */
export function trackTimers(): () => void {
  const original = { ...Timer }
  const ids: number[] = []

  for (const start of ['setTimeout', 'setInterval'] as const) {
    Timer[start] = (callback, delay) => {
      const id = original[start](callback, delay)
      ids.push(id)
      return id
    }
  }

  return () => {
    Object.assign(Timer, original)
    for (const id of ids) clearTimeout(id)
  }
}
