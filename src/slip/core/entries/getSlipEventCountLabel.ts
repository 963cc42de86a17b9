const LARGEST_SHOWN_COUNT = 99

/** The text of the slip's count badge. */
export function getSlipEventCountLabel(count = 0, hideZero = false): string {
  if (count === 0 && hideZero) return ''
  return count > LARGEST_SHOWN_COUNT ? `${LARGEST_SHOWN_COUNT}+` : String(count)
}
