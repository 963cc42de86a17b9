import { defineStore } from 'pinia'
import { ref, type Ref, toRef } from 'vue'
import { useLifecycleResizeObserver } from '@/kernel/observers/resizeObservers'

/** What the top bar and the headline under it need to know of each other. */
export const useSportlineEventDetailsTopBarStore = defineStore('sportline-event-details-top-bar', () => {
  /** Pixels, with the phone's own inset. */
  const currentHeight = ref<number>()
  /** The headline has pinned its compact form under the bar. */
  const isFixedContent = ref(false)

  return {
    currentHeight,
    isFixedContent,
    setCurrentHeight: (height?: number) => void (currentHeight.value = height),
    setFixedContentState: (state: boolean) => void (isFixedContent.value = state),
  }
})

export function useSportlineEventDetailsTopBarHeight() {
  const store = useSportlineEventDetailsTopBarStore()
  return toRef(() => store.currentHeight)
}

export function useIsContentFixedState() {
  const store = useSportlineEventDetailsTopBarStore()
  return toRef(() => store.isFixedContent)
}

export function useSaveSportlineEventDetailsTopBarFixedState() {
  return useSportlineEventDetailsTopBarStore().setFixedContentState
}

export function useSaveCurrentTopBarHeight(element: Readonly<Ref<HTMLElement | null>>): void {
  const store = useSportlineEventDetailsTopBarStore()
  useLifecycleResizeObserver(element, () => store.setCurrentHeight(element.value?.offsetHeight), { box: 'border-box' })
}
