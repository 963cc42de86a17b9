/*
 * Checks which side a list opens to, how high and wide it may be and where its top lies. The
 * window is stubbed to 400 by 950 pixels before each test, which makes the sums below exact.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { DropDirection, getAppearZone, getDropdownDirection, getDropdownPosition } from './dropdownGeometry'

beforeEach(() => {
  vi.stubGlobal('innerHeight', 950)
  vi.stubGlobal('innerWidth', 400)
})
afterEach(() => vi.unstubAllGlobals())

// 300 pixels are free below the button.
const zone = {
  appearZonePositionX: 100,
  appearZonePositionY: 600,
  appearZoneMinWidth: 120,
  appearZoneMaxWidth: 292,
  appearZoneOffsetY: 50,
}

// In the fourth row 400 pixels do not fit into 300, and the weighted room above, 600 * 0.7 = 420,
// is greater, so the list opens upwards: the limit is 600 - 10 = 590 and the top 600 - 400 = 200.
// In the third row the limit cuts 900 to 296, which still fits below.
test.each([
  { height: 200, settings: { verticalOffset: 10 }, isUp: false, maxHeight: 290, top: 650 },
  { height: 200, settings: { heightLimit: 500 }, isUp: false, maxHeight: 500, top: 650 },
  { height: 900, settings: { heightLimit: 296 }, isUp: false, maxHeight: 296, top: 650 },
  { height: 400, settings: { verticalOffset: 10 }, isUp: true, maxHeight: 590, top: 200 },
  { height: 900, settings: { heightLimit: 350 }, isUp: true, maxHeight: 350, top: 250 },
  { height: 100, settings: { dropDirection: DropDirection.TOP }, isUp: true, maxHeight: 600, top: 500 },
  { height: 400, settings: { dropDirection: DropDirection.DOWN }, isUp: false, maxHeight: 300, top: 650 },
])('a list of $height pixels with $settings starts at $top', ({ height, settings, isUp, maxHeight, top }) => {
  const direction = getDropdownDirection({ ...zone, ...settings }, height)
  expect(direction).toEqual({ betterOpenToTop: isUp, maxHeight })
  expect(getDropdownPosition(zone, direction, height).translateTop).toBe(top)
})

test('a list may reach almost to the right edge, unless it is to match its button', () => {
  const button = document.createElement('button')
  vi.spyOn(button, 'getBoundingClientRect').mockReturnValue(new DOMRect(100, 600))
  vi.spyOn(button, 'offsetWidth', 'get').mockReturnValue(120)
  // Without the flag the width is 400 - 100 - 8 = 292; with it, the button's own 120.
  expect([getAppearZone(button), getAppearZone(button, true)].map((it) => it.appearZoneMaxWidth)).toEqual([292, 120])
})
