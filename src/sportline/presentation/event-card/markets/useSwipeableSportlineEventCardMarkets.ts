/*
 * Derives from a card's layout and expansion whether it may have a swiper and whether the
 * navigation shows, and joins this with the slide position. The position's index is the shared
 * state: a scroll changes it, and the active market is looked up by it.
 */
import { type MaybeRefOrGetter, toRef, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { Market } from '@/sportline/data/model/market'
import {
  type SportlineEventCardLayout,
  sportlineEventBetSwipeCardLayoutSwipeable,
} from '@/sportline/presentation/event-card/cardLayouts'
import { useActiveMarketByIndex } from '@/sportline/presentation/market-columns/mainMarkets'
import { type SwiperSource, useSportlineEventCardMarketsSwiper } from './useSportlineEventCardMarketsSwiper'

export function useSwipeableSportlineEventCardMarkets({
  swiper,
  cardLayout,
  isOpenExpandable,
  markets,
}: {
  swiper: SwiperSource
  cardLayout: OptionalSource<SportlineEventCardLayout>
  /** The card is an expandable one, and expanded. */
  isOpenExpandable: MaybeRefOrGetter<boolean>
  markets: MaybeRefOrGetter<readonly Market[]>
}) {
  // No initial slide is passed, so a card starts at slide 0.
  const position = useSportlineEventCardMarketsSwiper({ swiper })
  const isSwipeable = toRef(() => toValue(cardLayout) === sportlineEventBetSwipeCardLayoutSwipeable)

  // An open expandable card with one market is allowed a swiper but shows no navigation, whereas a
  // swipeable card shows it whatever the number of markets.
  return {
    ...position,
    isSwipeable,
    isSwiperAllowed: toRef(() => isSwipeable.value || toValue(isOpenExpandable)),
    isSwiperNavigationShown: toRef(
      () => isSwipeable.value || (toValue(isOpenExpandable) && toValue(markets).length > 1),
    ),
    activeMarket: useActiveMarketByIndex({ markets, activeSlideIndex: position.activeSlideIndex }),
  }
}
