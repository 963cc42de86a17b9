import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'

export enum StreamRequestedMode {
  ENTER = 'enter',
  LEAVE = 'leave',
}

/**
 * The quick slip over a full-screen stream. The stream only asks for the mode; the slip's root store switches it,
 * once it has put the customer's own slip aside.
 */
export const useSlipStreamModeStore = defineStore('slip-stream-mode', () => {
  const requestedMode = ref(StreamRequestedMode.LEAVE)
  const isStreamMode = ref(false)
  /** Where the quick slip is drawn. Another stream may bring another place while a bet is still being placed. */
  const place = shallowRef<HTMLElement | null>(null)

  return {
    requestedMode,
    isStreamMode,
    place,
    requestEnterStreamMode: () => void (requestedMode.value = StreamRequestedMode.ENTER),
    requestLeaveStreamMode: () => void (requestedMode.value = StreamRequestedMode.LEAVE),
    setIsStreamMode: (value: boolean) => void (isStreamMode.value = value),
    setPlace: (element: HTMLElement | null) => void (place.value = element),
  }
})

export function useSlipStreamModeSwitcher() {
  const store = useSlipStreamModeStore()

  function setSlipStreamMode(isWanted: boolean) {
    if (isWanted) store.requestEnterStreamMode()
    else store.requestLeaveStreamMode()
  }

  return { isStreamMode: computed(() => store.isStreamMode), setSlipStreamMode }
}
