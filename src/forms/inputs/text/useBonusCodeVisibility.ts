/*
 * Switches a field to visible when a value, autofocus or a call of show asks for it.
 */
import { ref, watch } from 'vue'
import type { BaseInputProps } from '@/forms/inputs/core/inputProps'

/** Once the field is shown, it stays. */
export function useBonusCodeVisibility(props: Pick<BaseInputProps, 'value' | 'autofocus'>) {
  const isVisible = ref(false)

  function show() {
    isVisible.value = true
  }

  // Immediate, so that a value given at mount shows the field from the first render.
  watch(
    () => props.value || props.autofocus,
    (isWanted) => isWanted && show(),
    { immediate: true },
  )

  return { isVisible, show }
}
