/*
 * Drives one group of markets that shows its rows either in a swiper or all at once. The rows come
 * from the group's markets, and the most even of them is where the swiper starts. A group with a
 * single row gets neither swiper nor toggle.
 */
import { computed, ref, watch } from 'vue'
import {
  type SwiperSource,
  useSportlineEventCardMarketsSwiper,
} from '@/sportline/presentation/event-card/markets/useSportlineEventCardMarketsSwiper'
import type { MarketRowsProps } from './marketRowsProps'
import { useMarketsListMarket, useMarketsListMarketsDistance } from './useMarketsListMarket'

export interface MarketGroupMarketProps extends MarketRowsProps {
  /** Its group is open. */
  isShown?: boolean
  /** "plain" is for a cell inside a subtype group. */
  variant?: 'plain'
  /** All rows and no button. Read once. */
  isPermanentExpanded?: boolean
}

export function useMarketGroupMarket(props: MarketGroupMarketProps, swiper: SwiperSource) {
  const { flatRows, runnerProps } = useMarketsListMarket(props)
  const { activeRowIndex } = useMarketsListMarketsDistance(flatRows)
  const { onScroll, slideToInitial } = useSportlineEventCardMarketsSwiper({
    swiper,
    initialActiveSlide: activeRowIndex,
  })

  const isExpanded = ref(!!props.isPermanentExpanded)
  const isSmoothSlideDisabled = ref(false)
  const hasManyRows = computed(() => flatRows.value.length > 1)

  // Runs on opening and on closing, but not at setup; `onSwiperMounted` covers the first
  // positioning. The flag has to be raised before the slide and lowered only after it has
  // finished, so that it covers the whole jump back to the initial row.
  watch(
    () => props.isShown,
    async () => {
      isSmoothSlideDisabled.value = true
      await slideToInitial()
      isSmoothSlideDisabled.value = false
    },
  )

  return {
    flatRows,
    cardRunnerProps: computed(() => ({ ...runnerProps.value, isMultilineEnabled: true })),
    isExpanded,
    isSwiperShown: computed(() => hasManyRows.value && !isExpanded.value),
    hasToggle: computed(() => hasManyRows.value && !(props.isPermanentExpanded && isExpanded.value)),
    isSmoothSlideDisabled,
    onScroll,
    onSwiperMounted: () => void slideToInitial(),
  }
}
