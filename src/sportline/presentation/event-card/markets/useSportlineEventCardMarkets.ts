/*
 * Turns a card's props and its swiper into what the markets part of the card draws: the line with
 * the market's name, the facts its runners need and the caption for further markets. The slide
 * position and the active market come from `useSwipeableSportlineEventCardMarkets`, and the name
 * line reads that market, so moving to another slide renames the line. The owner of the swiper has
 * to call `onSwiperMounted` once the swiper is there, as nothing here watches for it.
 */
import { computed, toRef } from 'vue'
import type { Sport } from '@/sportline/data/model/catalog'
import type { SportEvent } from '@/sportline/data/model/sportEvent'
import { useRunnersSettings } from '@/sportline/data/settings/settingAccessors'
import {
  type SportlineEventCardLayout,
  sportlineEventBetSwipeCardLayoutExpandable,
  sportlineEventBetSwipeCardLayoutHigh,
} from '@/sportline/presentation/event-card/cardLayouts'
import { useMoreCaptionCount, useMoreCaptionLabel } from '@/sportline/presentation/main-market/moreCaption'
import { useSlipCaption } from '@/sportline/presentation/runners/slipCaption'
import type { SwiperSource } from './useSportlineEventCardMarketsSwiper'
import { useSwipeableSportlineEventCardMarkets } from './useSwipeableSportlineEventCardMarkets'

export interface CardMarketsProps {
  sportlineEvent: SportEvent
  sport?: Sport
  /** The card is expanded. */
  isExpanded?: boolean
  /** The card's layout; the short one by default. */
  cardLayout?: SportlineEventCardLayout
}

export function useSportlineEventCardMarkets(props: CardMarketsProps, swiper: SwiperSource) {
  const sportlineEvent = () => props.sportlineEvent
  const markets = computed(() => props.sportlineEvent.markets)
  // Both conditions count: a folded expandable card is drawn like a short one, and `isExpanded` on
  // a card of another layout changes nothing here.
  const isOpenExpandable = () => props.cardLayout === sportlineEventBetSwipeCardLayoutExpandable && !!props.isExpanded
  const state = useSwipeableSportlineEventCardMarkets({
    swiper,
    cardLayout: () => props.cardLayout,
    isOpenExpandable,
    markets,
  })
  const { slipCaption } = useSlipCaption({ sportlineEvent })

  // An open expandable card with a single market gets the large, active line, yet `isFade` is true
  // and `doShowNavigation` false, because there is nothing to swipe to.
  const nameLine = toRef(() => {
    const isLarge = props.cardLayout === sportlineEventBetSwipeCardLayoutHigh || isOpenExpandable()
    return {
      marketName: state.activeMarket.value?.name,
      hasZeroMargin: state.activeMarket.value?.hasZeroMargin,
      size: isLarge ? ('max' as const) : ('min' as const),
      isActive: isLarge || state.isSwipeable.value,
      isFade: !state.isSwiperNavigationShown.value,
      doShowNavigation: state.isSwipeable.value,
    }
  })
  const runnersOwner = toRef(() => ({
    sport: props.sport,
    sportlineEventId: props.sportlineEvent.id,
    sportlineType: props.sportlineEvent.type,
    isOutrightEvent: props.sportlineEvent.isOutright,
    slipCaption: slipCaption.value,
  }))

  // A new swiper stands at its first slide, and moving it there would lay out the page once for each card.
  function onSwiperMounted() {
    // The index outlasts the swiper, so a swiper mounted again after the visitor had reached slide
    // 2 has to be moved back to slide 2.
    if (state.activeSlideIndex.value > 0) void state.slideToActive()
  }

  return {
    ...state,
    ...useMoreCaptionLabel(useMoreCaptionCount({ sportlineEvent, ...useRunnersSettings() })),
    markets,
    nameLine,
    runnersOwner,
    onSwiperMounted,
  }
}
