import { DAY_MS, HOUR_MS } from '@/kernel/time/durations'
import { defineState, type World } from '@backend/core/world'

const useEpoch = defineState((world) => Math.floor(world.now() / HOUR_MS) * HOUR_MS)

/** Counted from the hour in which the back end started, so that a date stays the same between two answers. */
export const dayAt = (world: World, days: number) => useEpoch(world) + Math.round(days * DAY_MS)
