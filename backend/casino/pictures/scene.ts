/*
 * Builds the pieces of SVG, as strings, from which the casino's pictures are joined. `defineMotif`
 * stores a motif and its gradients under fixed ids, `placeMotif` shows copies of it,
 * `drawBackdrop` paints what lies behind, and `svg` wraps the result. Because the ids are fixed, a
 * document has room for one motif and one backdrop. Pieces are painted in the order in which they
 * are joined, so the backdrop has to come before the motif.
 */
import { escape } from 'lodash-es'
import { itemAt } from '@backend/line/itemAt'
import { createRandom } from '@backend/line/random'
import { motifGradients, type MotifName, MOTIFS } from './motifs'
import type { Palette } from './palettes'

export interface Size {
  width: number
  height: number
}

/** The middle of a motif, and its width. */
export interface Spot {
  x: number
  y: number
  size: number
  turn?: number
  opacity?: number
}

export interface Font {
  /**
   * Goes into the tag as it stands, unlike the text itself, which is escaped.
   */
  attributes: string
  /** The mean width of a letter, in units of the font size. */
  letterWidth: number
}

export const round = (value: number) => Math.round(value * 10) / 10

/**
 * Round joins and caps are inherited by the whole picture. The pips of the dice and the dotted
 * pattern rely on them, as their dashes have almost no length.
 */
export function svg({ width, height }: Size, content: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" stroke-linejoin="round" stroke-linecap="round">${content}</svg>`
}

export function defineMotif(motif: MotifName, palette: Palette): string {
  return `<defs>${motifGradients(palette)}<g id="motif" stroke="${palette.ink}" stroke-width="2.5">${MOTIFS[motif]}</g></defs>`
}

/**
 * Motifs are drawn in a box of 100, so a size of 44 becomes a scale of 0.44, which also thins the
 * outline from 2.5 to 1.1. The copy is scaled, then turned, then moved.
 */
export function placeMotif({ x, y, size, turn = 0, opacity = 1 }: Spot): string {
  return `<use href="#motif" opacity="${opacity}" transform="translate(${round(x)} ${round(y)}) rotate(${turn}) scale(${(size / 100).toFixed(2)})"/>`
}

/** An image cannot load a font, and each device has others, so a text is given its width. */
export function fittedText(text: string, { attributes, letterWidth }: Font, maxSize: number, maxWidth: number) {
  // At a letter width of 0.7 and a limit of 118, ten letters shrink to 16.9 and fill the width,
  // while four letters keep a maximum of 25 and take 70.
  const size = Math.min(maxSize, maxWidth / (text.length * letterWidth))
  const width = text.length * letterWidth * size
  const draw = (x: number, y: number, paint: string) =>
    `<text x="${round(x)}" y="${round(y)}" font-size="${round(size)}" textLength="${round(width)}" lengthAdjust="spacingAndGlyphs" ${attributes} ${paint}>${escape(text)}</text>`
  return { size, width, draw }
}

/**
 * A ring of radius 200 with a stroke of 400 covers everything from the centre out to 400, so its
 * 14 dashes become rays.
 */
const REACH = 400
const ring = (r: number, width: number, more = '') => `<circle r="${r}" stroke-width="${width}" ${more}/>`

/** Drawn in white around the origin. */
const PATTERNS = [
  ring(REACH / 2, REACH, 'stroke-linecap="butt" pathLength="14" stroke-dasharray=".5"'),
  [62, 112, 162, 212, 262].map((r) => ring(r, 22)).join(''),
  [80, 112, 144, 176, 208, 240]
    .map((r, index) => ring(r, 7 + index * 2, 'pathLength="22" stroke-dasharray="0 1"'))
    .join(''),
  [60, 120, 180, 240, 300].map((r) => `<path stroke-width="18" d="M0-${r} ${r} 0 0 ${r}-${r} 0z"/>`).join(''),
]

/**
 * The sky of a picture: light that spreads from `focus`, a pattern and sparkles. `look` varies the last two.
 * Nothing sparkles to the left of `sparklesFrom`.
 */
export function drawBackdrop(
  { width, height }: Size,
  { light, deep }: Palette,
  focus: Spot,
  look: number,
  sparklesFrom = 0.3 * focus.x - 30,
): string {
  const random = createRandom(look)
  // The measures below are meant for a focus of 130. A badge passes 64, so its scale is 0.49 and
  // its sky reaches 116 instead of 235.
  const scale = focus.size / 130
  const centre = `gradientUnits="userSpaceOnUse" cx="${round(focus.x)}" cy="${round(focus.y)}"`
  const sparkles = Array.from({ length: 9 }, () => {
    // Radius, x and y are drawn in this order from one seeded sequence, so an extra draw in
    // between would move the sparkles that follow.
    const r = round(random.between(3, 9) * scale)
    // Centres stay in the upper four fifths: from 0 to 144 in a picture 180 high.
    const [x, y] = [random.between(sparklesFrom, width), random.between(0, height * 0.8)].map(Math.round)
    // Starts above the centre and goes round by the right, bottom and left tips. Each curve bends
    // towards the centre, which gives a star with four thin points.
    return `M${x} ${y}m0-${r}q0 ${r} ${r} ${r}q-${r} 0-${r} ${r}q0-${r}-${r}-${r}q${r} 0 ${r}-${r}`
  })
  // The order of painting matters: the fade lies over the pattern and hides it towards the edges,
  // while the glow and the sparkles stay on top.
  return `<radialGradient id="sky" ${centre} r="${round(235 * scale)}"><stop offset=".15" stop-color="${light}"/><stop offset="1" stop-color="${deep}"/></radialGradient>
<radialGradient id="fade" ${centre} r="${round(250 * scale)}"><stop offset=".3" stop-color="${deep}" stop-opacity="0"/><stop offset="1" stop-color="${deep}" stop-opacity=".9"/></radialGradient>
<radialGradient id="glow"><stop stop-color="#fff" stop-opacity=".75"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>
<path fill="url(#sky)" d="M0 0h${width}v${height}H0z"/>
<g fill="none" stroke="#fff" opacity=".13" transform="translate(${round(focus.x)} ${round(focus.y)}) scale(${scale.toFixed(2)})">${itemAt(PATTERNS, look % PATTERNS.length)}</g>
<path fill="url(#fade)" d="M0 0h${width}v${height}H0z"/>
<circle fill="url(#glow)" cx="${round(focus.x)}" cy="${round(focus.y)}" r="${round(focus.size * 0.72)}"/>
<path fill="#fff" opacity=".75" d="${sparkles.join('')}"/>`
}
