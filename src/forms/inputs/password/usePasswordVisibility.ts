import { computed, ref, watch } from 'vue'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

export function usePasswordVisibility(props: { hideVisibilityToggle?: boolean }) {
  const isTextVisible = ref(false)
  const iconName = computed(() => (isTextVisible.value ? CommonIconName.VISIBILITY_ON : CommonIconName.VISIBILITY_OFF))

  function toggleTextVisibility() {
    isTextVisible.value = !isTextVisible.value
    const field = document.activeElement
    if (!(field instanceof HTMLInputElement)) return
    // As a field changes its type, some browsers move its caret to the front, where the rest of the password would go.
    const caret = field.selectionStart
    requestAnimationFrame(() => field.setSelectionRange(caret, caret))
  }

  watch(
    () => props.hideVisibilityToggle,
    (isToggleHidden) => {
      if (isToggleHidden) isTextVisible.value = false
    },
  )

  return { isTextVisible, iconName, toggleTextVisibility }
}
