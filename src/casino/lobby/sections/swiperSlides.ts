import { isPrerendering } from '@/kernel/environment/environmentRecord'
import type { SwiperScrollEvent } from '@/ui-kit/swiper/swiperProps'
import type { LobbySwiperProps } from './sectionProps'

/** How many slides a swiper has, before it has come near the viewport and after. */
export function getSlidesLimit(wasNear: boolean): number {
  if (isPrerendering()) return 10_000
  return wasNear ? 1000 : 10
}

/** At most three widths are left to the right of what shows. */
export function isSwiperHasToGetNewItems({ scrollLeft, offsetWidth, scrollWidth }: SwiperScrollEvent): boolean {
  return scrollLeft + 4 * offsetWidth >= scrollWidth
}

/** The columns of one slide. */
export function getColumnCount(props: LobbySwiperProps, isSquare: boolean, width: number): number {
  if (!props.isSwiperBlock) return 1
  if (isSquare) return 2
  if (props.isModal) return 3
  if (width >= 1200) return props.isCustomBlock ? 7 : 8
  return 2 + [330, 440, 600, 800].filter((step) => width > step).length
}

export function toSlides<Tile>(tiles: readonly Tile[], size: number, limit: number): Tile[][] {
  const length = Math.min(Math.ceil(tiles.length / size), limit)
  return Array.from({ length }, (_, index) => tiles.slice(index * size, (index + 1) * size))
}
