import { isPrerendering } from '@/kernel/environment/environmentRecord'

type TimerId = number | null | undefined

/** The one way to start timers, so that a prerendering run starts none. Ids are plain numbers, under Node too. */
export const Timer = {
  setTimeout(callback: () => void, delay?: number): number {
    return isPrerendering() ? 0 : Number(setTimeout(callback, delay))
  },

  setInterval(callback: () => void, period?: number): number {
    return isPrerendering() ? 0 : Number(setInterval(callback, period))
  },

  clearTimeout(id: TimerId): void {
    if (id && !isPrerendering()) clearTimeout(id)
  },

  clearInterval(id: TimerId): void {
    if (id && !isPrerendering()) clearInterval(id)
  },
}
