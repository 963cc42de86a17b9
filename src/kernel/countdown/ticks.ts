import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { MINUTE_MS } from '@/kernel/time/durations'
import { createSharedTick } from '@/kernel/time/sharedTick'

const secondKey = defineScoped('countdown/second-tick', () => createSharedTick())
const minuteKey = defineScoped('countdown/minute-tick', () => createSharedTick(MINUTE_MS))

/** The one tick of all countdowns. Gives a function that ends the subscription. */
export function onEverySecond(callback: () => void): () => void {
  return useScoped(secondKey).addSubscription(callback)
}

/** For texts that change once a minute or less. */
export function onEveryMinute(callback: () => void): () => void {
  return useScoped(minuteKey).addSubscription(callback)
}
