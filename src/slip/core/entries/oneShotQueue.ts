import { customRef, nextTick, type Ref } from 'vue'

export type OneShotQueue<Element> = Ref<readonly Element[]>

/** A list whose watchers run when it is filled, but not when it is emptied. */
export function createOneShotQueue<Element>(): OneShotQueue<Element> {
  let elements: readonly Element[] = []
  return customRef((track, trigger) => ({
    get() {
      track()
      return elements
    },
    set(next) {
      elements = next
      if (next.length > 0) trigger()
    },
  }))
}

/** Shows the element to the queue's watchers, once. A second one in the same tick replaces the first. */
export function addValueAndCleanRef<Element>(queue: OneShotQueue<Element>, element: Element): void {
  const handedOver = [element]
  queue.value = handedOver
  void nextTick(() => {
    // A later hand-over that the watchers have not seen yet must stay.
    if (queue.value === handedOver) queue.value = []
  })
}
