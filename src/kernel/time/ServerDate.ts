import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { roundToStep } from '@/kernel/values/numbers'
import { HOUR_MS } from './durations'

const timeShiftKey = defineScoped('utils/server-time-shift', () => ({ shift: 0 }))

/** How far the device's wall clock runs ahead of true time, in hours, whole days aside. */
function getWallClockLead(shift: number): number {
  const shiftHours = roundToStep(shift / HOUR_MS, 0.5)
  const withinDay = Math.abs(shiftHours % 24)
  return Math.sign(shiftHours) * (withinDay > 12 ? 24 - withinDay : -withinDay)
}

/** The server's clock. The device's own may be wrong. */
export const ServerDate = {
  setServerTime(timestamp: number): void {
    useScoped(timeShiftKey).shift = timestamp - Date.now()
  },

  now(): number {
    return Date.now() + ServerDate.getTimeShift()
  },

  /** Server time minus device time, in ms; 0 until the server's time is known. */
  getTimeShift(): number {
    return useScoped(timeShiftKey).shift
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
