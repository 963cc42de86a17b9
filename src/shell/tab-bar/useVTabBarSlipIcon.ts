import { computed, ref, watch } from 'vue'
import { getSlipEventCountLabel } from '@/slip/core/entries/getSlipEventCountLabel'

export interface VTabBarSlipIconProps {
  /** The number of open bets, shown while the slip is empty. */
  pendingBetsCount?: number
  /** The number of selections in the slip. */
  slipSize?: number
}

export function useVTabBarSlipIcon(props: VTabBarSlipIconProps) {
  const count = computed(() => props.slipSize || props.pendingBetsCount || 0)
  const isAnimating = ref(false)
  watch(count, (value) => (isAnimating.value = value > 0))

  return {
    label: computed(() => getSlipEventCountLabel(count.value)),
    isAnimating,
    clearAnimationState: () => void (isAnimating.value = false),
  }
}
