export enum SwipeDirection {
  LEFT = 'LEFT',
  RIGHT = 'RIGHT',
  TOP = 'TOP',
  BOTTOM = 'BOTTOM',
  NONE = 'NONE',
}

export interface Swipe {
  /** Pixels from the start, positive to the right. */
  deltaX: number
  /** Pixels from the start, positive upwards. */
  deltaY: number
  absX: number
  absY: number
  /** Of the latest step, not of the whole swipe. */
  directionX: SwipeDirection
  directionY: SwipeDirection
  /** Milliseconds since the touch began. */
  duration: number
  /** Pixels a millisecond. */
  velocity: number
}

type SwipeHandler = (swipe: Swipe, event: TouchEvent | MouseEvent) => void

export interface SwipeHandlers {
  onStart?: SwipeHandler
  /** Also gets the move that started the swipe. */
  onMove?: SwipeHandler
  /** Gets the last move, with the event that ended it. */
  onEnd?: SwipeHandler
}

interface Point {
  x: number
  y: number
  time: number
}

const DEFAULT_THRESHOLD = 10

function readPoint(event: TouchEvent | MouseEvent): Point | undefined {
  const source = 'touches' in event ? event.touches[0] : event
  return source && { x: source.clientX, y: source.clientY, time: Date.now() }
}

function getDirection(step: number, backward: SwipeDirection, forward: SwipeDirection, earlier = SwipeDirection.NONE) {
  // A finger that pauses on one axis has not changed its mind.
  if (step === 0) return earlier
  return step < 0 ? backward : forward
}

function measure(start: Point, previous: Point, current: Point, earlier: Swipe | undefined): Swipe {
  const deltaX = current.x - start.x
  const deltaY = start.y - current.y
  const duration = current.time - start.time
  return {
    deltaX,
    deltaY,
    absX: Math.abs(deltaX),
    absY: Math.abs(deltaY),
    directionX: getDirection(current.x - previous.x, SwipeDirection.LEFT, SwipeDirection.RIGHT, earlier?.directionX),
    directionY: getDirection(current.y - previous.y, SwipeDirection.TOP, SwipeDirection.BOTTOM, earlier?.directionY),
    duration,
    velocity: Math.hypot(deltaX, deltaY) / Math.max(duration, 1),
  }
}

/** Reports touch and mouse swipes on the element, once they reach the threshold, until the returned function is called. */
export function trackSwipes(element: HTMLElement, handlers: SwipeHandlers, threshold = DEFAULT_THRESHOLD): () => void {
  let gesture: { start: Point; previous: Point; swipe?: Swipe } | undefined

  function begin(event: TouchEvent | MouseEvent) {
    // A second finger joins the gesture under way.
    if ('touches' in event ? event.touches.length > 1 : event.button !== 0) return
    const point = readPoint(event)
    gesture = point && { start: point, previous: point }
  }

  function move(event: TouchEvent | MouseEvent) {
    const point = gesture && readPoint(event)
    if (!gesture || !point) return
    const isFirst = !gesture.swipe
    const swipe = measure(gesture.start, gesture.previous, point, gesture.swipe)
    if (isFirst && Math.max(swipe.absX, swipe.absY) < threshold) return

    gesture = { start: gesture.start, previous: point, swipe }
    if (isFirst) handlers.onStart?.(swipe, event)
    handlers.onMove?.(swipe, event)
  }

  function end(event: TouchEvent | MouseEvent) {
    const swipe = gesture?.swipe
    gesture = undefined
    if (swipe) handlers.onEnd?.(swipe, event)
  }

  const listening = new AbortController()
  const { signal } = listening
  for (const type of ['touchstart', 'mousedown'] as const)
    element.addEventListener(type, begin, { signal, passive: true })
  for (const type of ['touchmove', 'mousemove'] as const)
    element.addEventListener(type, move, { signal, passive: false })
  for (const type of ['touchend', 'touchcancel', 'mouseup', 'mouseleave'] as const)
    element.addEventListener(type, end, { signal })

  return () => listening.abort()
}
