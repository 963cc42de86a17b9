import { shallowRef } from 'vue'
import { DAY_MS } from './durations'

/** Tells apart also two zones that differ only in their summer time. */
function readOffsets(): string {
  const now = Date.now()
  return [now, now + 182 * DAY_MS].map((time) => new Date(time).getTimezoneOffset()).join()
}

const offsets = shallowRef(readOffsets())

/** Called by whatever writes a date, so that a text on the screen follows the phone into another time zone. */
export function followTimeZone(): void {
  void offsets.value
}

export function checkTimeZone(): void {
  offsets.value = readOffsets()
}
