import type { VIframeEvents } from '@/ui-kit/frames/iframeProps'

export interface GameFrameProps {
  /** The permissions of the frame. */
  allow?: string
  /** Grows as a flex item. */
  flexLayout?: boolean
  /** The game may go full screen. */
  allowfullscreen?: boolean
  /** Milliseconds after which a frame that has not loaded is reported as an error. */
  timeout?: number
}

export type GameFrameEvents = { load: []; error: VIframeEvents['error'] }

export type BetgamesWidgetEvents = GameFrameEvents & {
  'change-height': [height: number]
  'scroll-top': [scrollTop: number]
}

export interface GameFrameOperations {
  postMessage(message: unknown, targetOrigin?: string): void
}

/** For a component that hands `postMessage` on to the frame inside it. */
export function delegatePosting(getFrame: () => GameFrameOperations | null | undefined): GameFrameOperations {
  return { postMessage: (message, targetOrigin = '*') => getFrame()?.postMessage(message, targetOrigin) }
}
