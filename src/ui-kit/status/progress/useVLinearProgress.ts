import { computed } from 'vue'
import { ProgressHeight } from './progressOptions'

const ROUNDING_MARGIN = 1e-9

export function useVLinearProgress(props: { value?: number; of?: number; height?: ProgressHeight }) {
  // Multiplied first, as 29 / 100 * 100 falls just short of 29; the margin does the same for amounts like 4.35 of 4.35.
  const percentage = computed(() => Math.floor(((props.value || 0) * 100) / (props.of || 100) + ROUNDING_MARGIN))
  const hasTick = computed(() => percentage.value === 100 && props.height === ProgressHeight.DEFAULT)

  return { percentage, hasTick }
}
