import { computed, onScopeDispose, toValue } from 'vue'
import { onEverySecond } from '@/kernel/countdown/ticks'
import { useScoped } from '@/kernel/scoped/scoped'
import { SECOND_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { lineFreshness } from './lineFreshness'

const SHORTEST_SILENCE = 30 * SECOND_MS
/** A list that was left, or slept through, is asked for at once. Its odds are not locked for just that moment. */
const FIRST_ANSWER_TIME = 5 * SECOND_MS
/** A longer pause between two looks has been slept. */
const LONGEST_TICK = 3 * SECOND_MS

/** Judges the polled lists of the line, and tells whether any is old. */
export function useFreshnessWatch() {
  const { lists } = useScoped(lineFreshness)
  /** Since when each list has been polled without a break. */
  const polledSince = new Map<object, number>()
  let lastLook = 0

  function look(): void {
    const polled = lists.filter(({ period, isPolled }) => toValue(isPolled) && toValue(period) > 0)
    for (const list of lists) {
      if (polled.includes(list)) continue
      polledSince.delete(list)
      list.isOld.value = false
    }
    if (polled.length === 0) return

    const now = ServerDate.now()
    if (Math.abs(now - lastLook) > LONGEST_TICK) polledSince.clear()
    lastLook = now
    for (const list of polled) {
      const since = polledSince.get(list) ?? now
      polledSince.set(list, since)
      const silence = Math.max(2 * toValue(list.period), SHORTEST_SILENCE)
      const oldAt = Math.max((list.answeredAt ?? since) + silence, since + FIRST_ANSWER_TIME)
      // Once old, only an answer helps, however often the app is left and opened again.
      if (now >= oldAt) list.isOld.value = true
    }
  }

  onScopeDispose(onEverySecond(look))

  return { hasOldOdds: computed(() => lists.some(({ isOld }) => isOld.value)) }
}
