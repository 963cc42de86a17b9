/*
 * Tests the countdowns from pure arithmetic up to the ticking label. The first tests pass the
 * current time in by hand and need no timer. The later ones use fake timers and a new app scope
 * for each test, as the shared ticks live in that scope. There the number of pending timers shows
 * whether a clock runs, and the system time is moved separately to imitate sleep or a wrong server
 * time.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { createApp, effectScope, nextTick, ref } from 'vue'
import { provideAppScope } from '@/kernel/scoped/provideAppScope'
import { createAppScope } from '@/kernel/scoped/scoped'
import { ServerDate } from '@/kernel/time/ServerDate'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { Countdown } from './Countdown'
import { TimeLeft } from './TimeLeft'
import { useCountdown } from './useCountdown'
import { useDeadline } from './useDeadline'
import { useSecondsLeft } from './useSecondsLeft'
import { useTimeLeft } from './useTimeLeft'
import { CountdownType, useVCountdown, type VCountdownProps } from './useVCountdown'

const NOW = 1_700_000_000_000
/**
 * A moment that far past `NOW`: `after(0, 0, 4, 30)` is `NOW` + 270,000 ms.
 */
const after = (days: number, hours: number, minutes: number, seconds: number) =>
  NOW + (((days * 24 + hours) * 60 + minutes) * 60 + seconds) * 1000

test('the time left follows the clock, within two digits and never below zero', () => {
  const now = ref(NOW)
  const useLeadingZero = ref(false)
  const left = useTimeLeft(after(100, 2, 30, 4), now, { useLeadingZero })
  const texts = () =>
    [left.daysLeftPretty, left.hoursLeftPretty, left.minutesLeftPretty, left.secondsLeftPretty].map(
      ({ value }) => value,
    )

  // The text stops at two digits, so 100 days read 99, while the number below stays 100.
  expect(texts()).toEqual(['99', '2', '30', '4'])
  expect(left.daysLeft.value).toBe(100)
  // Now the clock is 21 h 29 min 56 s past the deadline, and the distance must stay at 0.
  now.value = after(101, 0, 0, 0)
  useLeadingZero.value = true
  expect(texts()).toEqual(['00', '00', '00', '00'])
})

// The limit counts minutes, but a whole hour or day left hides the seconds whatever it is: 1 h 2
// min fails even a limit of 600. Under the default of 5, 4 minutes pass and 5 do not. False always
// shows the seconds, and 0 never does, as no minute count is below it.
test.each([
  { deadline: after(0, 0, 4, 30), limit: undefined, seconds: '30' },
  { deadline: after(0, 0, 5, 30), limit: undefined, seconds: false },
  { deadline: after(0, 1, 2, 30), limit: 600, seconds: false },
  { deadline: after(1, 0, 0, 30), limit: undefined, seconds: false },
  { deadline: after(1, 1, 2, 30), limit: false, seconds: '30' },
  { deadline: after(0, 0, 0, 30), limit: 0, seconds: false },
] as const)('seconds show only near the end (case %#)', ({ deadline, limit, seconds }) => {
  const { displayedTimeLeft } = useCountdown(deadline, NOW, { displaySecondsOnMaxMinutes: limit })
  // `Countdown` takes its default limit only when no options come at all; options without a limit
  // would show the seconds always.
  const options = limit === undefined ? undefined : { displaySecondsOn: { maxMinutes: limit } }

  expect(displayedTimeLeft.value.seconds).toBe(seconds)
  expect(new Countdown(deadline, NOW).getDisplayedTimeLeft(options).seconds).toBe(seconds)
})

test('a unit serves as text and as number, and is zero without a clock', () => {
  const hours = TimeLeft.hours(after(1, 2, 3, 4), NOW)
  // The template goes through `toString` and gives the padded text; `Number` goes through
  // `valueOf`.
  expect([`${hours}`, Number(hours)]).toEqual(['02', 2])
  expect(TimeLeft.days(NOW, 0)).toMatchObject({ distance: undefined, timeLeft: 0 })
})

describe('on the shared tick', () => {
  beforeEach(() => {
    provideAppScope(createApp({}), createAppScope())
    vi.useFakeTimers()
  })
  afterEach(() => void vi.useRealTimers())

  test('there is one timer for all that is on screen, and none behind a dark screen or when all is over', async () => {
    const end = Date.now() + 5 * 60_000
    const pages = [1, 2, 3].map(() => mountKeptAlive(() => useDeadline(end)))
    expect(vi.getTimerCount()).toBe(1)
    // A parked page gives up its subscription, and the timer must go with the last one.
    await Promise.all(pages.map(({ park }) => park()))
    expect(vi.getTimerCount()).toBe(0)
    await Promise.all(pages.map(({ show }) => show()))
    // Here the pages are still subscribed, yet the shared tick itself must stop until `resume`.
    document.dispatchEvent(new Event('pause'))
    expect(vi.getTimerCount()).toBe(0)
    document.dispatchEvent(new Event('resume'))
    expect(vi.getTimerCount()).toBe(1)
    await vi.advanceTimersByTimeAsync(5 * 60_000)
    expect(vi.getTimerCount()).toBe(0)
  })

  test('a phone that sleeps does not stop a wait, and shows on return what is left', () => {
    // The clock's watchers need an owner to be stopped with; outside a component, a detached scope
    // serves.
    const { secondsLeft, start: startWait } = effectScope(true).run(useSecondsLeft)!
    startWait(60)
    vi.advanceTimersByTime(1000)
    // 59,000 ms are left. Less the 50 ms allowed for an early tick that is 58.95 s, rounded up to
    // 59.
    expect(secondsLeft.value).toBe(59)
    document.dispatchEvent(new Event('pause'))
    // Moves the time without firing timers, as in a sleeping phone. 59 - 30 leaves 29, read at
    // `resume` without waiting for a tick.
    vi.setSystemTime(Date.now() + 30_000)
    document.dispatchEvent(new Event('resume'))
    expect(secondsLeft.value).toBe(29)
    startWait(0)
    expect([secondsLeft.value, vi.getTimerCount()]).toEqual([0, 0])
    // The idle clock does not follow these 5 seconds, so the next end lies ahead of its old time
    // and starts a subscription. The update right after it shows that nothing is left, and the
    // timer must be gone again.
    vi.advanceTimersByTime(5000)
    startWait(0)
    expect([secondsLeft.value, vi.getTimerCount()]).toEqual([0, 0])
  })

  test('an end is told once for each deadline, and a countdown that ended by a wrong time goes on', async () => {
    ServerDate.setServerTime(Date.now())
    const deadline = ref(Date.now() + 60_000)
    const onEnd = vi.fn<() => void>()
    const { result } = mountKeptAlive(() => useDeadline(deadline, onEnd))
    // An hour too far ahead, this ends the one-minute countdown early.
    ServerDate.setServerTime(Date.now() + 3_600_000)
    await nextTick()
    expect([result.value, onEnd.mock.calls.length]).toEqual([0, 1])
    // With the time put right, the same deadline is open again, so its real end is told as well:
    // 20 of 60 seconds pass, then the rest, making two calls.
    ServerDate.setServerTime(Date.now())
    await vi.advanceTimersByTimeAsync(20_000)
    expect(result.value).toBe(40_000)
    await vi.advanceTimersByTimeAsync(60_000)
    expect(onEnd).toHaveBeenCalledTimes(2)
    // One passed deadline follows another with no open time between, and the new one is still
    // told.
    deadline.value = 1
    await nextTick()
    expect(onEnd).toHaveBeenCalledTimes(3)
  })
})

describe('the ticking label', () => {
  const labels = { daysLabel: 'd', hoursLabel: 'h', minutesLabel: 'min', minutesShortLabel: 'm', secondsLabel: 's' }

  function start(props: VCountdownProps) {
    const emit = vi.fn()
    const countdown = useVCountdown({ ...labels, ...props }, emit)
    countdown.updateNow(true)
    return { ...countdown, emit }
  }

  beforeEach(() => {
    provideAppScope(createApp({}), createAppScope())
    vi.useFakeTimers({ now: NOW })
  })
  afterEach(() => void vi.useRealTimers())

  // Seconds give way while days are left, and units of zero in between stay. Without a days part
  // the hours take the days in: 24 + 2 = 26. No date gives an empty text.
  test.each([
    [{ expirationDate: after(2, 0, 3, 4) }, '02d 00h 03min'],
    [{ expirationDate: after(0, 0, 3, 4), isShortNames: true }, '03m 04s'],
    [{ expirationDate: after(1, 2, 3, 4), countdownType: CountdownType.HOURS_AND_MINUTES }, '26h 03min'],
    [{}, ''],
  ])('%j reads %j', (props, label) => {
    expect(start(props).timeLabel.value).toBe(label)
  })

  test('ticks once a second however often it is started, and ends once', () => {
    const { emit, updateNow } = start({ expirationDate: after(0, 0, 0, 2) })
    updateNow(true)
    // Drops what starting has emitted, so the list below opens with the first tick. Started twice,
    // the label must still change only once in that second.
    emit.mockClear()
    vi.advanceTimersByTime(5000)
    // Starting again after the end must neither tell `countdown-end` a second time nor leave a
    // timer.
    updateNow(true)

    expect(emit.mock.calls).toEqual([
      ['countdown-change', '00min 01s'],
      ['countdown-end'],
      ['countdown-change', ''],
      ['countdown-change', ''],
    ])
    expect(vi.getTimerCount()).toBe(0)
  })

  test('stops when it is cleared or its owner goes', () => {
    const props = { expirationDate: after(1, 0, 0, 0) }
    // This one runs outside the scope below, so only `clearNow` can end it; the other is ended by
    // its scope alone.
    start(props).clearNow()
    const owner = effectScope()
    owner.run(() => start(props))
    owner.stop()
    vi.advanceTimersByTime(1000)

    expect(vi.getTimerCount()).toBe(0)
  })
})
