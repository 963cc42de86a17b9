/*
 * Gives a pair of swiper arrows their icon, test attributes, enabled flags and step length. The
 * flags come from the swiper's state; without a state both are false. The step functions take the
 * active index and the slide count, read the window width at the time of the call and return 1 or
 * 2.
 */
import type { VSwiperState } from '@/ui-kit/swiper/swiperContext'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

export type ArrowColorScheme = 'default' | 'light'

const WIDE_VIEWPORT = 1280
const MEDIUM_VIEWPORT = 1024

export function getArrowIconName(isNext: boolean) {
  return isNext ? CommonIconName.EXPAND_RIGHT : CommonIconName.EXPAND_LEFT
}

export function getSwiperNavigationButtonTestAttrs(isNext: boolean) {
  return { el: 'swiper-navigation-button', direction: isNext ? 'next' : 'prev' }
}

export function getNavigationProperties(state: VSwiperState | undefined) {
  return {
    isRounded: true,
    isPreviousAllowed: state?.isPreviousButtonAllowed.value ?? false,
    isNextAllowed: state?.isNextButtonAllowed.value ?? false,
  }
}

/** A wide window shows several banners at once, so near an end one step would not move the row. */
function getStep(active: number, doubleAt: { wide: number; medium: number }): number {
  const width = window.innerWidth || document.documentElement.clientWidth
  if (width < MEDIUM_VIEWPORT) return 1
  return active === (width >= WIDE_VIEWPORT ? doubleAt.wide : doubleAt.medium) ? 2 : 1
}

/**
 * Of eight slides, index 5 gives 2 from 1280 pixels up, and index 6 gives 2 from 1024 to 1279.
 */
export function getNextSlideIndexOffset(active: number, count: number): number {
  return getStep(active, { wide: count - 3, medium: count - 2 })
}

export function getPreviousSlideIndexOffset(active: number, count: number): number {
  return getStep(active, { wide: count - 1, medium: 0 })
}
