import { getIFrameElementByName } from '@/ui-kit/frames/frameLookup'

/** Borne by the plain frame of a game, and by the widget that shows a game's markup. */
export const egsGameIframeWidgetName = 'egsGame'
export const betGamesIframeWidgetName = 'betgames'
/** The framed game page of prerendered builds. */
export const prerenderEgsGameIframeWidgetName = 'play-game'

function isInsideGameFrame(source: MessageEventSource): boolean {
  const frames = [egsGameIframeWidgetName, betGamesIframeWidgetName].map(
    (name) => getIFrameElementByName(name)?.contentWindow,
  )
  // Of a window from another origin little can be read, but its parent can. A port has none, nor has a removed frame.
  let current = 'parent' in source ? source : null
  while (current) {
    if (frames.includes(current)) return true
    current = current.parent === current ? null : current.parent
  }
  return false
}

/**
 * Whether the running game sent the message, itself or through the widget's relay. Any window that is closing sends
 * without a source, so a missing one proves nothing: such a message must be the page's own.
 */
export function isMessageFromGame({ source, origin, isTrusted }: MessageEvent): boolean {
  return source ? isInsideGameFrame(source) : !isTrusted || origin === window.location.origin
}
