import { shallowRef } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { roundToStep } from '@/kernel/values/numbers'
import { HOUR_MS, SECOND_MS } from './durations'

/** What the wall clock and the monotonic one may drift apart between two looks. */
const TOLERANCE_MS = 2 * SECOND_MS
/** A slow answer tells the time this inexactly, so a smaller change is none. */
const NOTICEABLE_MS = 10 * SECOND_MS
const ASK_AGAIN_MS = 10 * SECOND_MS

const clockKey = defineScoped('utils/server-time-shift', () => {
  const clock = {
    shift: 0,
    /** Both clocks of the device at the last look. */
    wall: Date.now(),
    monotonic: performance.now(),
    isKnown: false,
    /** Nothing has moved the device's clock since the server told its time. */
    isCertain: false,
    moves: 0,
    mayHaveSlept: false,
    /** Lets whatever was worked out from a wrong time be worked out again. */
    corrections: shallowRef(0),
    ask: undefined as (() => void) | undefined,
    askedAt: -Infinity,
  }
  const noteAbsence = () => void (clock.mayHaveSlept = true)
  globalThis.document?.addEventListener('pause', noteAbsence)
  globalThis.document?.addEventListener('visibilitychange', noteAbsence)
  return clock
})

/**
 * Compares the wall clock with the monotonic one, which nobody can set, but which stands still while the phone sleeps. A
 * phone sleeps only behind a dark screen. So a wall clock that leaps ahead was moved if the app was in front all the
 * while; otherwise the time has most likely passed, and only the server can tell.
 */
function lookAtClock() {
  const clock = useScoped(clockKey)
  const [wall, monotonic] = [Date.now(), performance.now()]
  const leap = wall - clock.wall - Math.max(monotonic - clock.monotonic, 0)
  if (Math.abs(leap) > TOLERANCE_MS) {
    if (clock.isKnown && (leap < 0 || !clock.mayHaveSlept)) clock.shift -= leap
    clock.isCertain = false
    clock.moves += 1
    clock.askedAt = -Infinity
  }
  Object.assign(clock, { wall, monotonic, mayHaveSlept: globalThis.document?.visibilityState === 'hidden' })

  // Asked by those who read the time, so that nothing is asked while nobody needs it.
  if (!clock.isCertain && clock.ask && monotonic - clock.askedAt > ASK_AGAIN_MS) {
    clock.askedAt = monotonic
    queueMicrotask(clock.ask)
  }
  return clock
}

/** How far the device's wall clock runs ahead of true time, in hours, whole days aside. */
function getWallClockLead(shift: number): number {
  const shiftHours = roundToStep(shift / HOUR_MS, 0.5)
  const withinDay = Math.abs(shiftHours % 24)
  return Math.sign(shiftHours) * (withinDay > 12 ? 24 - withinDay : -withinDay)
}

/** The server's clock. The device's own may be wrong, and may be put right or wrong while the app runs. */
export const ServerDate = {
  /** True if the time was noticeably wrong until now. */
  setServerTime(timestamp: number): boolean {
    const clock = lookAtClock()
    const shift = timestamp - Date.now()
    const wasWrong = Math.abs(shift - clock.shift) > NOTICEABLE_MS
    clock.shift = shift
    clock.isKnown = clock.isCertain = true
    if (wasWrong) clock.corrections.value += 1
    return wasWrong
  },

  /** In a computed value it is read again when the time turns out to have been wrong. */
  now(): number {
    return Date.now() + ServerDate.getTimeShift()
  },

  /** Server time minus device time, in ms; 0 until the server's time is known. */
  getTimeShift(): number {
    const clock = lookAtClock()
    void clock.corrections.value
    return clock.shift
  },

  /**
   * False until the server has told its time, and again from the moment when the phone has slept or its clock was moved.
   * Whoever judges money by the time takes the careful way meanwhile.
   */
  isCertain(): boolean {
    return lookAtClock().isCertain
  },

  /** How often the device's clock has been found moved. */
  countMoves(): number {
    return lookAtClock().moves
  },

  /** `ask` fetches the server's time. It is called when the time is read and not certain. */
  askBy(ask: () => void): void {
    useScoped(clockKey).ask = ask
  },

  /**
   * Hours east of UTC, from -12 to 12, as the device's wall clock shows them. A customer who sets the clock by hand and
   * leaves the time zone alone still gets the right offset.
   */
  getCustomerTimezoneOffset(): number {
    const hours = getWallClockLead(ServerDate.getTimeShift()) - new Date().getTimezoneOffset() / 60
    if (hours === 0) return 0
    return Math.abs(hours) > 12 ? hours - 24 * Math.sign(hours) : hours
  },
}
