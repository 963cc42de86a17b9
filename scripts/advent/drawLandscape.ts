// Paints the advent map's six strips and the intro's background into public/advent/: `npm run draw:advent`.
import { writeFileSync } from 'node:fs'
import {
  getMobileStripRects,
  getStripRenderRect,
  mapMobileRoadPath,
  MOBILE_MAP_HEIGHT,
  MOBILE_MAP_WIDTH,
  MOBILE_STRIP_SEAM_OVERLAP,
  type Point,
  type Rect,
} from '@/gamification/games/advent/assets/mapGeometry'
import { SNOW_COLOURS } from '@/gamification/games/advent/assets/previews'
import { drawSky, GLOW, SCENERY, type Thing } from './scenery'

/**
 * The position is that of the thing's foot. The size scales the drawing about that point, and a
 * missing one counts as 1.
 */
type Placed = [thing: Thing, x: number, y: number, size?: number]

const HORIZON = 900

/**
 * The fixed start makes each run repeat the same numbers. The whole script shares this state, so
 * one call of random more or less changes everything drawn after it.
 */
let seed = 24
/**
 * The remainder by the prime 2^31 - 1 cannot become 0 from a start of 24, so results lie between 0
 * and 1. The first is 24 × 48271 = 1158504, or about 0.00054.
 */
const random = () => (seed = (seed * 48_271) % 2_147_483_647) / 2_147_483_647

/** Points along the road, close enough together to keep the scenery off it. */
function sampleRoad(): Point[] {
  // The pattern drops minus signs and command letters, so the path must hold absolute, positive
  // coordinates: two for the start, then six for each cubic curve.
  const numbers = mapMobileRoadPath.match(/[\d.]+/g)?.map(Number) ?? []
  const along = (first: number, t: number) =>
    [(1 - t) ** 3, 3 * (1 - t) ** 2 * t, 3 * (1 - t) * t ** 2, t ** 3].reduce(
      (sum, weight, index) => sum + weight * (numbers[first + index * 2] ?? 0),
      0,
    )
  // Twenty points for each curve: step 25 is the second curve at t = 0.25, with x read from index
  // 6 and y from index 7. Neighbouring curves share an end point, so the index moves on by 6, not
  // 8.
  return Array.from({ length: ((numbers.length - 2) / 6) * 20 }, (_, step) => {
    const [first, t] = [Math.floor(step / 20) * 6, (step % 20) / 20]
    return { x: along(first, t), y: along(first + 1, t) }
  })
}

// oxfmt-ignore
const LANDMARKS: Placed[] = [
  ['lodge', 380, 1250], ['fence', 400, 1380], ['snowman', 1090, 1420], ['cabin', 1130, 2080, 1.1], ['deer', 900, 2420],
  ['pond', 330, 3250, 1.15], ['snowman', 640, 3480], ['lodge', 1200, 2850], ['festive', 1080, 4380, 1.6],
  ['cabin', 1330, 4500, 0.9], ['fence', 800, 4400], ['pond', 520, 5380, 1.5], ['deer', 330, 5800], ['deer', 500, 5860, 0.7],
  ['lodge', 230, 6330], ['cabin', 1000, 6950, 1.15], ['fence', 1010, 7090], ['snowman', 730, 7020], ['pond', 450, 7900, 1.2],
  ['festive', 740, 8950, 2.5], ['cabin', 280, 8700], ['lodge', 1220, 8960], ['lodge', 300, 9180, 1.1], ['snowman', 1000, 9150],
  ['lantern', 540, 9020], ['lantern', 960, 8700],
]

function populate(): Placed[] {
  const road = sampleRoad()
  const isOffRoad = (x: number, y: number, gap: number) =>
    road.every((point) => Math.hypot(point.x - x, point.y - y) > gap)
  const placed = [...LANDMARKS]

  function isFree(x: number, y: number): boolean {
    // The landmarks keep the first places in the list, so the index tells them from lanterns,
    // trees and rocks, which need just 105 units around them.
    return placed.every(([thing, otherX, otherY, size = 1], index) => {
      if (index >= LANDMARKS.length) return Math.hypot(otherX - x, otherY - y) > 105
      const reach = thing === 'pond' ? 300 : 190
      // A lodge of size 1 at 380, 1250 blocks x from 190 to 570 and y from 1080 to 1520. More room
      // is kept below it, because a tree standing there rises in front of it.
      return Math.abs(otherX - x) > reach * size || y < otherY - 170 * size || y > otherY + 200 + 70 * size
    })
  }

  for (const [index, { x, y }] of road.entries()) {
    const side = x + (index % 24 < 12 ? 215 : -215)
    // Samples 5, 17, 29 and so on may get a lantern, on alternating sides. The second distance is
    // for the lamp, which hangs about 140 above the foot.
    if (index % 12 === 5 && isOffRoad(side, y, 165) && isOffRoad(side, y - 140, 150)) placed.push(['lantern', side, y])
  }
  for (let tries = 0; tries < 1500; tries++) {
    const [x, y] = [random() * MOBILE_MAP_WIDTH, HORIZON + 60 + random() * (MOBILE_MAP_HEIGHT - HORIZON)]
    // The forest thickens towards the edges.
    const isWooded = random() < (Math.abs(x - 750) / 750) ** 2 + 0.04
    // A tree is about 220 high at size 1, so its top is kept off the road as well as its foot. A
    // rejected try still uses up three random numbers.
    if (!isWooded || !isOffRoad(x, y, 220) || !isOffRoad(x, y - 220, 210) || !isFree(x, y)) continue
    const kind = random()
    placed.push([kind < 0.08 ? 'rocks' : kind < 0.62 ? 'pine' : 'fir', x, y, 0.75 + random() * 0.5])
  }
  return placed
}

function place(things: Placed[]): string {
  // Sorts a copy by the foot, so that nearer things, lower in the picture, are painted over those
  // behind them.
  return [...things]
    .sort((one, other) => one[2] - other[2])
    .map(
      ([thing, x, y, size = 1]) =>
        `<use href="#${thing}" transform="translate(${Math.round(x)} ${Math.round(y)}) scale(${size.toFixed(2)})"/>`,
    )
    .join('')
}

/**
 * Wide strokes lie under narrower ones: 80 over 104 leaves two tracks of 12 each. Round caps turn
 * the dashes of 1 into dots, 45 apart.
 */
const drawRoad = (path: string) =>
  `<g fill="none" stroke-linecap="round"><path d="${path}" stroke="#7482d6" stroke-opacity=".55" stroke-width="206"/>` +
  `<path d="${path}" stroke="#f4f8ff" stroke-width="180"/><path d="${path}" stroke="#dfe8fd" stroke-width="104"/><path d="${path}" stroke="#f4f8ff" stroke-width="80"/>` +
  `<path d="${path}" stroke="#b9c7f2" stroke-width="14" stroke-dasharray="1 44"/></g>`

function drawGround(horizon: number, bottom: number, colours: string[]): string {
  // Spreads the colours evenly, three of them at 0, 0.5 and 1. At least two are needed, since one
  // would divide by zero.
  const stops = colours.map(
    (colour, index) => `<stop offset="${(index / (colours.length - 1)).toFixed(3)}" stop-color="${colour}"/>`,
  )
  const treeLine = Array.from({ length: 26 }, (_, index): Placed => [
    'fir',
    index * 60,
    horizon - 20 + random() * 30,
    0.35 + random() * 0.25,
  ])
  return (
    `<linearGradient id="snow" gradientUnits="userSpaceOnUse" x2="0" y2="${bottom}">${stops.join('')}</linearGradient>` +
    `<path fill="#8590dc" d="M-9 ${horizon - 40}h1518v200H-9z"/>${place(treeLine)}` +
    `<path fill="url(#snow)" d="M-9 ${horizon + 20}q300-70 700-10t818-20V${bottom + 9}H-9z"/>`
  )
}

function save(name: string, { x, y, width, height }: Rect, content: string, fit: string): void {
  // Defines just the drawings that the content refers to, found by the quoted form that place
  // writes. The glow is added to each file, because drawings use it from within.
  const used = Object.entries(SCENERY).filter(([thing]) => content.includes(`"#${thing}"`))
  const defs = GLOW + used.map(([thing, drawing]) => `<g id="${thing}">${drawing}</g>`).join('')
  const frame = `xmlns="http://www.w3.org/2000/svg" viewBox="${x} ${y} ${width} ${height}" preserveAspectRatio="${fit}"`
  writeFileSync(`public/advent/${name}.svg`, `<svg ${frame}><defs>${defs}</defs>${content}</svg>\n`)
}

function drawMap(): void {
  const things = populate()
  const drifts = Array.from({ length: 70 }, (_, index): Placed => [
    'drift',
    random() * 1500,
    1100 + index * 124,
    0.7 + random() * 0.8,
  ])
  // Sky and ground are drawn once, before the loop. Their random parts would otherwise differ from
  // strip to strip and show at the seams.
  const sky = drawSky(HORIZON, '420 330', random)
  const ground = drawGround(HORIZON, MOBILE_MAP_HEIGHT, SNOW_COLOURS)
  const strips = getMobileStripRects()

  for (const [index, strip] of strips.entries()) {
    const rect = getStripRenderRect(strip, strips, MOBILE_STRIP_SEAM_OVERLAP)
    // Keeps what shows in this strip, so a thing on a seam goes into both. The margins follow the
    // drawings: a pond reaches up to 120 below its foot, the smoke of a cabin 373 above it.
    const reaching = (list: Placed[]) =>
      place(list.filter(([, , y, size = 1]) => y + 130 * size > rect.y && y - 380 * size < rect.y + rect.height))
    const content =
      (index === 0 ? sky : '') + ground + reaching(drifts) + drawRoad(mapMobileRoadPath) + reaching(things)
    save(`strip_${index + 1}`, rect, content, 'none')
  }
}

// oxfmt-ignore
const VILLAGE: Placed[] = [
  ['festive', 760, 1900, 2.3], ['cabin', 320, 1830, 1.1], ['lodge', 1200, 1860, 1.15], ['snowman', 1040, 2090, 1.1],
  ['lantern', 470, 2100, 1.2], ['deer', 290, 2090], ['pine', 60, 1760, 1.1], ['fir', 1450, 1740], ['pine', 1430, 2150, 1.6],
  ['fir', 50, 2260, 1.7], ['pine', 1290, 2400, 1.5], ['drift', 300, 2300], ['drift', 1150, 2200],
]

function drawIntro(): void {
  const content =
    drawSky(1560, '1270 230', random) +
    drawGround(1560, 3200, SNOW_COLOURS.slice(0, 2)) +
    drawRoad('M760 1960c-200 160 200 260 20 460s-200 500-60 900') +
    place(VILLAGE)
  save('bg-mob', { x: 0, y: 0, width: 1500, height: 3200 }, content, 'xMidYMid meet')
}

// The intro takes its random numbers from where the map left off, so swapping these two calls
// would change both pictures.
drawMap()
drawIntro()
