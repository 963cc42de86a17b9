/** The bar, and a little air below it. */
const TOP_BAR_HEIGHT = 60

/** How far a scroll target must stay from the top of the screen. */
export function getVTopBarHeight(): number {
  const inset = getComputedStyle(document.body).getPropertyValue('--SafeAreaInsetTop')
  return TOP_BAR_HEIGHT + (Number.parseFloat(inset) || 0)
}
