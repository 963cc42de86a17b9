import { computed } from 'vue'
import type { CouponMainPrize } from '@/api/types/promotions/coupons'
import { isValidColorString } from '@/kernel/text/isValidColorString'
import { useTheme } from '@/stores/theme/useTheme'

/** The prize's colour for the current theme. What is no colour leaves the card's own. */
export function usePrizeBackground(getPrize: () => Pick<CouponMainPrize, 'darkBackground' | 'lightBackground'>) {
  const { isLight } = useTheme()
  return computed(() => {
    const colour = isLight.value ? getPrize().lightBackground : getPrize().darkBackground
    return { backgroundColor: colour && isValidColorString(colour) ? colour : 'var(--Layer1)' }
  })
}
