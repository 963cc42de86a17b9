/*
 * Holds whether a password is readable, with the matching icon and a toggle.
 */
import { computed, ref, watch } from 'vue'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

export function usePasswordVisibility(props: { hideVisibilityToggle?: boolean }) {
  const isTextVisible = ref(false)
  const iconName = computed(() => (isTextVisible.value ? CommonIconName.VISIBILITY_ON : CommonIconName.VISIBILITY_OFF))

  function toggleTextVisibility() {
    isTextVisible.value = !isTextVisible.value
  }

  watch(
    () => props.hideVisibilityToggle,
    (isToggleHidden) => {
      // With the toggle gone nobody could hide the text again, so it is hidden here.
      if (isToggleHidden) isTextVisible.value = false
    },
  )

  return { isTextVisible, iconName, toggleTextVisibility }
}
