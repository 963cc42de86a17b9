import { afterEach, expect, test, vi } from 'vitest'
import { getTargetRotation } from './wheelGeometry'

afterEach(() => vi.restoreAllMocks())

// `drawnOffset` is that of the wheel's style, and `firstBorder` the angle at which its face starts the first sector.
test.each([
  { count: 6, rest: 120, drawnOffset: 29.5, firstBorder: 210 },
  { count: 7, rest: 135, drawnOffset: -135.5, firstBorder: 0 },
  { count: 8, rest: 135, drawnOffset: -135.5, firstBorder: 0 },
])('of $count sectors, the won one rests under the pointer', ({ count, rest, drawnOffset, firstBorder }) => {
  const slice = 360 / count
  for (const random of [0, 0.5, 0.999_999]) {
    vi.spyOn(Math, 'random').mockReturnValue(random)
    for (let position = 1; position <= count; position++) {
      const rotation = getTargetRotation({ rest, slice }, position)
      const underPointer = (3600 - (rotation + drawnOffset) - firstBorder) % 360
      expect(Math.floor(underPointer / slice) + 1).toBe(position)
      expect(rotation).toBeGreaterThan(3 * 360)
    }
  }
})
