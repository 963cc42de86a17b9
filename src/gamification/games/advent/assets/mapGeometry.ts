// Everything here is in map units, the coordinates of the map's picture.

export interface Point {
  x: number
  y: number
}

export interface Rect extends Point {
  width: number
  height: number
}

export interface GiftBox {
  width: number
  height: number
  /** The share of the height that lies above the gift's point. */
  anchorY: number
}

/** A drawn path that can be measured. */
export interface MeasuredRoad {
  getTotalLength(): number
  getPointAtLength(length: number): Point
}

export const MOBILE_MAP_WIDTH = 1500
export const MOBILE_MAP_HEIGHT = 9700
export const MOBILE_STRIP_HEIGHT = 1617
export const MOBILE_STRIP_SEAM_OVERLAP = 6
export const DEFAULT_MOBILE_GIFT_BOX: GiftBox = { width: 300, height: 210, anchorY: 1 / 2 }

/** How far the picture reaches beyond the map's outer edges. */
export const MAP_BLEED = 3

/** `npm run draw:advent` paints the road of the strips from it. */
export const mapMobileRoadPath = [
  'M732.63 1146.64',
  'C732.63 1146.64 804.11 1231.36 815.05 1422.39',
  'C826.59 1623.89 639.02 1916.12 557.45 2178.01',
  'C475.88 2439.9 505.93 2641.69 651.9 2800.54',
  'C797.87 2959.39 1072.64 3212.7 1098.4 3418.77',
  'C1124.16 3624.84 829.36 3916.67 581.82 4064.88',
  'C332.78 4213.99 173.41 4450.3 544.56 4659.53',
  'C942.98 4884.14 1131.11 4961.88 1248.66 5303.52',
  'C1363.27 5636.61 1124.59 5972.53 944.26 6167.01',
  'C770.83 6354.07 340.02 6677.39 317.79 6969.33',
  'C295.56 7261.27 746.36 7480.23 1029.72 7626.2',
  'C1313.08 7772.17 1309.31 8054.05 1205.75 8244.43',
  'C1112.16 8416.48 1130.47 8376.19 1130.47 8376.19',
].join('')

export function getMobileStripRects(): Rect[] {
  return Array.from({ length: Math.ceil(MOBILE_MAP_HEIGHT / MOBILE_STRIP_HEIGHT) }, (_, index) => {
    const y = index * MOBILE_STRIP_HEIGHT
    return { x: 0, y, width: MOBILE_MAP_WIDTH, height: Math.min(MOBILE_STRIP_HEIGHT, MOBILE_MAP_HEIGHT - y) }
  })
}

/** Grown over the next strip and the map's edges, so that no hairline shows at any scale. */
export function getStripRenderRect(strip: Rect, strips: readonly Rect[], seamOverlap: number): Rect {
  const left = strip.x === 0 ? MAP_BLEED : 0
  const top = strip.y === 0 ? MAP_BLEED : 0
  const right = strips.some(({ x }) => x > strip.x) ? seamOverlap : MAP_BLEED
  const bottom = strips.some(({ y }) => y > strip.y) ? seamOverlap : MAP_BLEED
  return { x: strip.x - left, y: strip.y - top, width: strip.width + left + right, height: strip.height + top + bottom }
}

/** The first day at the road's start, the last at its end, and the others evenly between them. */
export function getAdventMapGiftPoints(
  totalDays: number,
  fixedPoints?: readonly Point[],
  road?: MeasuredRoad | null,
): Point[] {
  if (totalDays < 1) return []
  if (fixedPoints) return fixedPoints.slice(0, totalDays)
  if (!road) return []
  const step = totalDays > 1 ? road.getTotalLength() / (totalDays - 1) : 0
  return Array.from({ length: totalDays }, (_, index) => {
    const { x, y } = road.getPointAtLength(index * step)
    return { x, y }
  })
}

export function getAdventMapGiftRect({ x, y }: Point, { width, height, anchorY }: GiftBox): Rect {
  return { x: x - width / 2, y: y - height * anchorY, width, height }
}

export function intersects(a: Rect, b: Rect): boolean {
  return a.x < b.x + b.width && a.x + a.width > b.x && a.y < b.y + b.height && a.y + a.height > b.y
}
