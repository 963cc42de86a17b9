import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import type { YandexService } from './YandexService'

/** A counter that is blocked, or not configured, never empties its queues. The oldest items give way. */
export const MAX_QUEUE_LENGTH = 100

export interface QueuedGoal {
  eventName: string
  parameters: Record<string, unknown>
}

export function pushBounded<Item>(queue: Item[], item: Item): void {
  if (queue.push(item) > MAX_QUEUE_LENGTH) queue.shift()
}

const counterKey = defineScoped('analytics/yandex-metrika', (): { goals: QueuedGoal[]; service?: YandexService } => ({
  goals: [],
}))

/** The goals wait here, because the service loads only when a counter is named. */
export function useCounterQueue() {
  return useScoped(counterKey)
}
