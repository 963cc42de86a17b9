import { ref } from 'vue'

/** Whether the element that is given `v-visibility="sight"` is off screen. */
export function useSight() {
  const isHidden = ref(true)
  return { isHidden, sight: { callback: (isVisible: boolean) => (isHidden.value = !isVisible) } }
}
