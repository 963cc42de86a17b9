import { ref } from 'vue'

export function useVFavoriteToggle(emit: (event: 'click', payload: MouseEvent) => void) {
  /** Tapped since the pointer last came in. */
  const isToggled = ref(false)

  return {
    isToggled,
    onClick(event: MouseEvent) {
      isToggled.value = true
      emit('click', event)
    },
    onMouseLeave() {
      isToggled.value = false
    },
  }
}
