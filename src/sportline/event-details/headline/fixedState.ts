import { ref } from 'vue'

export interface FixedState {
  state: boolean
}

export type FixedStateEvents = {
  /** The slide's compact form was pinned under the top bar, or let go. */
  'change-fixed-state': [change: FixedState]
}

export function useFloatingStreamBoxState() {
  const isStreamFixed = ref(false)
  return { isStreamFixed, onStreamFixedStateChanged: ({ state }: FixedState) => void (isStreamFixed.value = state) }
}
