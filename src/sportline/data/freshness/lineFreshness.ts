import { computed, type MaybeRefOrGetter, type Ref, shallowReactive, shallowRef } from 'vue'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { ServerDate } from '@/kernel/time/ServerDate'

export interface PolledList {
  /** Milliseconds. */
  period: MaybeRefOrGetter<number>
  /** Whoever does not ask cannot miss an answer, so a list that rests stays as it is. */
  isPolled: MaybeRefOrGetter<boolean>
  /** The events whose live odds it shows. */
  getEvents?: () => readonly { id: string | number }[] | null | undefined
}

interface WatchedList extends PolledList {
  /** Two periods, and at least half a minute, have passed without an answer. */
  isOld: Ref<boolean>
  /** By `ServerDate`; unset until the first answer. */
  answeredAt?: number
}

const NO_EVENTS: ReadonlySet<string> = new Set()

/** The polled lists, and what the silence of some has made old. `useFreshnessWatch` judges them. */
export const lineFreshness = defineScoped('sportline/freshness', () => {
  const lists = shallowReactive<WatchedList[]>([])

  // The same empty set for as long as all is fresh: thousands of odds depend on it.
  const oldEvents = computed(() => {
    const events = lists.flatMap(({ isOld, getEvents }) => (isOld.value && getEvents?.()) || [])
    return events.length > 0 ? new Set(events.map(({ id }) => String(id))) : NO_EVENTS
  })

  return { lists, oldEvents }
})

/** Has the list watched. Its owner reports each answer, also one that brings nothing new. */
export function useListFreshness(list: PolledList) {
  const watched: WatchedList = { ...list, isOld: shallowRef(false) }
  useScoped(lineFreshness).lists.push(watched)

  function noteAnswer(): void {
    watched.answeredAt = ServerDate.now()
    watched.isOld.value = false
  }

  return { isOld: watched.isOld, noteAnswer }
}

/** The events whose live odds and clocks nobody stands by at the moment. */
export function useOldEvents(): Readonly<Ref<ReadonlySet<string>>> {
  return useScoped(lineFreshness).oldEvents
}
