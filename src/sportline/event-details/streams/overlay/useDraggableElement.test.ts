/*
 * Drives a drag through its touch handlers, with plain objects standing for elements that answer
 * with a fixed rectangle, and checks where the panel ends up, both upright and turned a quarter.
 * The two layouts describe one panel, so matching drags must give the same position.
 */
import { expect, test } from 'vitest'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { useDraggableElement } from './useDraggableElement'

const box = (x: number, y: number, width: number, height: number) => ({
  getBoundingClientRect: () => ({ x, y, width, height }),
})
const finger = ([clientX = 0, clientY = 0]: readonly number[]) => [{ clientX, clientY }]

// The same panel, 300 by 100 at 20 from the left and 280 from the top, held in its middle.
const straight = { overlay: box(0, 0, 800, 400), draggable: box(20, 280, 300, 100), grip: [170, 330] }
const turned = { overlay: box(0, 0, 400, 800), draggable: box(280, 480, 100, 300), grip: [330, 630] }

// The upright grip lies 150 right of and 50 below the corner, so a finger at 270, 230 gives 120,
// 180. Farther drags stop at the edge: 800 − 300 = 500.
test.each([
  { isReversed: false, to: [270, 230], position: { left: 120, top: 180 } },
  { isReversed: false, to: [790, 5], position: { left: 500, top: 0 } },
  { isReversed: false, to: [5, 395], position: { left: 0, top: 300 } },
  { isReversed: true, to: [230, 530], position: { left: 120, top: 180 } },
  { isReversed: true, to: [5, 10], position: { left: 500, top: 0 } },
])('a drag to $to (turned: $isReversed) leaves the panel at $position', ({ isReversed, to, position }) => {
  const { grip, ...elements } = isReversed ? turned : straight
  const { result: drag } = mountKeptAlive(() => useDraggableElement({ ...elements, options: { isReversed } }))

  drag.onDraggableTouchStart({ touches: finger(grip) })
  drag.onOverlayTouchMove({ targetTouches: finger(to) })
  document.dispatchEvent(new Event('touchend'))
  // The finger is already up, so this move must change nothing.
  drag.onOverlayTouchMove({ targetTouches: finger(grip) })

  expect(drag.position.value).toEqual(position)
})
