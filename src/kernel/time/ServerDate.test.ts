import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { HOUR_MS, MINUTE_MS } from './durations'
import { ServerDate } from './ServerDate'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

test("the server's clock runs on from the time that it reported", () => {
  expect(ServerDate.now()).toBe(Date.now())
  ServerDate.setServerTime(5000)
  vi.setSystemTime(Date.now() + 300)
  expect(ServerDate.now()).toBe(5300)
})

test.each([
  { zone: 0, shift: 0, offset: 0 },
  { zone: 3, shift: 2 * HOUR_MS, offset: 1 },
  { zone: 3, shift: -2 * HOUR_MS, offset: 5 },
  { zone: 3, shift: 134 * MINUTE_MS, offset: 1 },
  { zone: 3, shift: 136 * MINUTE_MS, offset: 0.5 },
  { zone: 3, shift: 46 * HOUR_MS, offset: 5 },
  { zone: 14, shift: 0, offset: -10 },
  { zone: 14, shift: -12 * HOUR_MS, offset: 2 },
])('zone $zone with the server $shift ms ahead is the offset $offset', ({ zone, shift, offset }) => {
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-zone * 60)
  ServerDate.setServerTime(Date.now() + shift)
  expect(ServerDate.getCustomerTimezoneOffset()).toBe(offset)
})
