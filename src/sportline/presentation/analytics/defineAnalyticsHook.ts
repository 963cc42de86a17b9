import { inject, type InjectionKey, provide } from 'vue'
import { logger } from '@/kernel/logging/logger'
import type { EventData } from './gtmFields'

/**
 * A handler that a page provides and the components below it call. Outside a provider a call only warns that `subject`
 * is not provided; without a `subject` it is silent.
 */
/* @__NO_SIDE_EFFECTS__ */
export function defineAnalyticsHook<Args extends unknown[]>(name: string, subject?: string) {
  type Handler = (...args: Args) => void
  const key: InjectionKey<Handler> = Symbol(name)
  const unprovided: Handler = () => {
    if (subject) logger.warn(`${subject} analytics is not provided`)
  }

  return { provide: (handler: Handler) => provide(key, handler), inject: (): Handler => inject(key, unprovided) }
}

/** A handler that warns, instead of sending, when it is called without an event. */
export function requiringEvent(subject: string, send: (data: EventData) => void) {
  return (data: EventData) => {
    if (data) send(data)
    else logger.warn(`Empty payload for ${subject} analytics`)
  }
}
