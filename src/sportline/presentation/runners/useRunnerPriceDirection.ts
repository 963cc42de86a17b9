import { onBeforeUpdate, onScopeDispose, shallowRef, toRef, toValue } from 'vue'
import { Timer } from '@/kernel/time/Timer'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'

/**
 * Marks a rise or a fall for `timeout` ms after the last move. The price is compared as the calling component redraws,
 * so it must be a prop or something that the component shows. A price at rest then costs no watcher and no timer.
 */
export function useRunnerPriceDirection({
  price,
  timeout = 3000,
}: {
  price: OptionalSource<number>
  timeout?: number
}) {
  const change = shallowRef(0)
  let lastPrice = toValue(price)
  let timer: number | undefined

  onBeforeUpdate(() => {
    const previous = lastPrice
    lastPrice = toValue(price)
    const difference = (lastPrice ?? 0) - (previous ?? lastPrice ?? 0)
    if (!difference) return
    change.value = Math.sign(difference)
    Timer.clearTimeout(timer)
    timer = Timer.setTimeout(() => (change.value = 0), timeout)
  })
  onScopeDispose(() => Timer.clearTimeout(timer))

  return { isBetUp: toRef(() => change.value > 0), isBetDown: toRef(() => change.value < 0) }
}
