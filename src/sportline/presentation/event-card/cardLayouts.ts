/** Compact, with one market. */
export const sportlineEventBetSwipeCardLayoutShort = 'short'
/** Always expanded, with one market. */
export const sportlineEventBetSwipeCardLayoutHigh = 'high'
/** Compact, with a swiper over all markets. */
export const sportlineEventBetSwipeCardLayoutSwipeable = 'swipeable'
/** Short until it is tapped, then expanded with a swiper over all markets. */
export const sportlineEventBetSwipeCardLayoutExpandable = 'expandable'

export type SportlineEventCardLayout =
  | typeof sportlineEventBetSwipeCardLayoutShort
  | typeof sportlineEventBetSwipeCardLayoutHigh
  | typeof sportlineEventBetSwipeCardLayoutSwipeable
  | typeof sportlineEventBetSwipeCardLayoutExpandable
