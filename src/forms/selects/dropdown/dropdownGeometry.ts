export enum DropDirection {
  AUTO = 'auto',
  TOP = 'top',
  DOWN = 'down',
}

/** Where the select's button is, in viewport pixels. */
export interface AppearZone {
  /** The button's left edge. */
  appearZonePositionX: number
  /** The button's top edge. */
  appearZonePositionY: number
  appearZoneMinWidth: number
  /** How wide the list may be. */
  appearZoneMaxWidth: number
  /** The button's height. */
  appearZoneOffsetY: number
}

export interface DropdownPlacement extends AppearZone {
  /** Takes the zone's greatest width, whatever the content. */
  matchParentWidth?: boolean
  /** The greatest height in pixels. */
  heightLimit?: number
  /** The pixels kept free at the far edge of the screen. */
  verticalOffset?: number
  /** The side to open to; by default the one that suits the room. */
  dropDirection?: DropDirection
}

export interface DropdownDirection {
  betterOpenToTop: boolean
  maxHeight?: number
}

export interface DropdownPosition {
  width: string
  minWidth?: string
  maxWidth?: string
  translateLeft: number
  translateTop: number
}

const RIGHT_MARGIN = 8
/** Opening downwards is the habit, so the room above counts for less. */
const ROOM_ABOVE_WEIGHT = 0.7

export function getAppearZone(anchor: HTMLElement, matchParentWidth?: boolean): AppearZone {
  const { left, top } = anchor.getBoundingClientRect()
  const { offsetWidth, offsetHeight } = anchor
  return {
    appearZonePositionX: left,
    appearZonePositionY: top,
    appearZoneMinWidth: offsetWidth,
    appearZoneMaxWidth: (matchParentWidth && offsetWidth) || window.innerWidth - left - RIGHT_MARGIN,
    appearZoneOffsetY: offsetHeight,
  }
}

export function getDropdownDirection(placement: DropdownPlacement, height: number): DropdownDirection {
  const { appearZonePositionY: above, appearZoneOffsetY, heightLimit, verticalOffset = 0 } = placement
  const { dropDirection = DropDirection.AUTO } = placement
  const below = window.innerHeight - above - appearZoneOffsetY
  const limit = (pixels: number) => Math.min(pixels, heightLimit || Infinity)

  if (below >= limit(height) && dropDirection !== DropDirection.TOP) {
    return { betterOpenToTop: false, maxHeight: heightLimit || below - verticalOffset }
  }
  const betterOpenToTop =
    dropDirection === DropDirection.AUTO ? above * ROOM_ABOVE_WEIGHT > below : dropDirection === DropDirection.TOP
  return { betterOpenToTop, maxHeight: limit((betterOpenToTop ? above : below) - verticalOffset) }
}

export function getDropdownPosition(
  placement: DropdownPlacement,
  { betterOpenToTop, maxHeight }: DropdownDirection,
  height: number,
): DropdownPosition {
  const { appearZonePositionY: top, appearZoneOffsetY, appearZoneMinWidth, appearZoneMaxWidth } = placement
  const maxWidth = appearZoneMaxWidth ? `${appearZoneMaxWidth}px` : undefined
  return {
    width: (placement.matchParentWidth && maxWidth) || 'auto',
    minWidth: appearZoneMinWidth ? `${appearZoneMinWidth}px` : undefined,
    maxWidth,
    translateLeft: placement.appearZonePositionX,
    translateTop: betterOpenToTop ? top - Math.min(maxHeight ?? height, height) : top + appearZoneOffsetY,
  }
}
