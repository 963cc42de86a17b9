import { setTimeout as sleep } from 'node:timers/promises'
import type { CDPSession } from '@playwright/test'

/** What stood on the screen at a moment, as the data of a JPEG. */
export interface Frame {
  /** In ms from the tap. */
  time: number
  picture: string
}

/** What the screen shows at each tick, from `act` on. Every frame that is painted counts, so none delays the page. */
export async function recordFrames(
  devtools: CDPSession,
  { every, duration }: { every: number; duration: number },
  act: () => Promise<unknown>,
): Promise<Frame[]> {
  const painted: Frame[] = []
  devtools.on('Page.screencastFrame', ({ data, sessionId, metadata }) => {
    painted.push({ time: (metadata.timestamp ?? Date.now() / 1000) * 1000, picture: data })
    // The recording may have ended meanwhile.
    devtools.send('Page.screencastFrameAck', { sessionId }).catch(() => undefined)
  })
  await devtools.send('Page.startScreencast', { format: 'jpeg', quality: 70 })
  await sleep(every)

  const start = Date.now()
  await act()
  await sleep(Math.max(0, start + duration - Date.now()))
  await devtools.send('Page.stopScreencast')

  return Array.from({ length: Math.floor(duration / every) + 1 }, (_, index) => index * every).flatMap((time) => {
    const shown = painted.filter((frame) => frame.time <= start + time).at(-1)
    return shown ? [{ time, picture: shown.picture }] : []
  })
}
