export interface SlideBox {
  offsetLeft: number
  offsetWidth: number
}

export interface RowBox {
  scrollLeft: number
  offsetWidth: number
  scrollWidth: number
}

// Widths are rounded and the scroll position is not, so on a dense screen a row may stop just short of its end.
const END_TOLERANCE = 1

/** Only the left edge is rated: a slide counts as soon as it enters on the right. */
export function isSlideVisibleInContainer(
  slide: SlideBox | undefined,
  scrollLeft: number,
  containerWidth: number,
  rate = 1,
): boolean {
  return (
    !!slide &&
    slide.offsetLeft < scrollLeft + containerWidth &&
    slide.offsetLeft + slide.offsetWidth * rate > scrollLeft
  )
}

export function getVisibleIndexes(slides: readonly SlideBox[], row: RowBox, rate?: number): number[] {
  const scrollLeft = Math.round(row.scrollLeft)
  const { offsetWidth } = row
  return slides.flatMap((slide, index) =>
    isSlideVisibleInContainer(slide, scrollLeft, offsetWidth, rate) ? index : [],
  )
}

export function isAtEnd({ scrollLeft, scrollWidth, offsetWidth }: RowBox): boolean {
  return scrollWidth - offsetWidth - scrollLeft < END_TOLERANCE
}

export function getScrollTarget(slide: SlideBox, row: RowBox, isCentered = false): number {
  const margin = isCentered ? Math.max(row.offsetWidth - slide.offsetWidth, 0) / 2 : 0
  return Math.max(slide.offsetLeft - margin, 0)
}

/** The first slide that reaches the right edge of the view, or begins after it when the edge lies in a gap. */
export function findNextPageIndex(slides: readonly SlideBox[], row: RowBox): number {
  const viewEnd = Math.round(row.scrollLeft) + row.offsetWidth
  return slides.findIndex((slide) => slide.offsetLeft + slide.offsetWidth >= viewEnd)
}

/** The slide one view width back; the first one when the row has not come that far. */
export function findPreviousPageIndex(slides: readonly SlideBox[], row: RowBox): number {
  const point = Math.round(row.scrollLeft) - row.offsetWidth
  return slides.findIndex((slide) => point < slide.offsetLeft + slide.offsetWidth)
}
