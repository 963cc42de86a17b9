/*
 * Gives out the scoped events bus; calling `initialize` is left to others.
 */
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { EventsBus } from './EventsBus'

const busKey = defineScoped('event-bus/bus', () => new EventsBus())

export function useEventsBus(): EventsBus {
  return useScoped(busKey)
}
