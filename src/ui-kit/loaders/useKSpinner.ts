/*
 * Derives a spinner's drawing sizes from its props: the large one has radius 52, so `0 0 104 104`
 * and `52px`; otherwise 24 gives `0 0 48 48`.
 */
import { computed } from 'vue'
import { VSpinnerSize } from './loaderOptions'
import type { VSpinnerProps } from './loaderProps'

export function useKSpinner(props: VSpinnerProps) {
  const radius = computed(() => (props.size === VSpinnerSize.LARGE ? 52 : 24))

  return {
    viewBox: computed(() => `0 0 ${radius.value * 2} ${radius.value * 2}`),
    circleSize: computed(() => `${radius.value}px`),
  }
}
