import { MINUTE_MS } from './durations'

/**
 * For what a press sends after a wait: a phone that fell asleep in it must not go on by itself when it wakes. Awake, hardly
 * any wait is that long, and the customer is better asked then, too. `time` is by the device's clock.
 */
export const hasSleptSince = (time: number) => Date.now() - time > 2 * MINUTE_MS
