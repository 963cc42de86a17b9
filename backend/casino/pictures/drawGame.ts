/*
 * Draws the SVG pictures of games and banners from a motif and a look number, without any image
 * files. The look selects the palette and, for a game, also the companions, font and slant, so the
 * same game is drawn the same way each time. Layers are joined in painting order: the backdrop,
 * the small motifs, the large motif and then the title, each covering what came before.
 */
import { EgsGameType } from '@/api/enums/casino'
import type { Game } from '@backend/casino/catalogue/game'
import { itemAt } from '@backend/line/itemAt'
import type { MotifName } from './motifs'
import { type Palette, paletteOf } from './palettes'
import { defineMotif, drawBackdrop, fittedText, type Font, placeMotif, round, type Size, type Spot, svg } from './scene'

interface Shape extends Size {
  motif: Spot
  /** The baseline of the title's last line, and the size of its letters. */
  title?: { y: number; size: number }
}

/** Limits and jackpots lie over the foot of a picture, so the title keeps above them. */
export const SHAPES = new Map<string, Shape>(
  Object.entries({
    preview: { width: 320, height: 240, motif: { x: 160, y: 78, size: 124 }, title: { y: 196, size: 50 } },
    square: { width: 240, height: 240, motif: { x: 120, y: 82, size: 122 }, title: { y: 202, size: 44 } },
    jackpot: { width: 240, height: 320, motif: { x: 120, y: 96, size: 136 }, title: { y: 226, size: 44 } },
    wide: { width: 480, height: 270, motif: { x: 240, y: 84, size: 134 }, title: { y: 212, size: 56 } },
    background: { width: 800, height: 450, motif: { x: 400, y: 225, size: 300, opacity: 0.35 } },
  }),
)

const SANS = 'font-family="Arial Black,Roboto,Arial,sans-serif" font-weight="900"'
const SERIF = 'font-family="Georgia,Noto Serif,serif" font-weight="700"'
const FONTS: Font[] = [
  { attributes: SANS, letterWidth: 0.7 },
  { attributes: SERIF, letterWidth: 0.72 },
  { attributes: `${SANS} font-style="italic"`, letterWidth: 0.68 },
]

/** What keeps the large motif company: a pair at its sides, four that float, or a pair of large, faint ones. */
function companionsOf({ x, y, size }: Spot, width: number, look: number): Spot[] {
  // Limits how far companions stand from the centre, by the motif's size or the picture's width,
  // whichever is tighter. The preview uses 124 * 0.86, about 107; the narrower square uses 240 *
  // 0.37, about 89.
  const reach = Math.min(size * 0.86, width * 0.37)
  // Mirrors one spot to both sides, turning each the opposite way. The distance is in picture
  // units, while drop and share are fractions of the large motif's size.
  const pair = (distance: number, drop: number, share: number, turn: number, opacity: number) =>
    [-1, 1].map((side) => ({
      x: x + side * distance,
      y: y + drop * size,
      size: size * share,
      turn: side * turn,
      opacity,
    }))
  // Two looks in a row share an arrangement: 0 and 1 take the first, 2 and 3 the second, 4 and 5
  // the third, and 6 starts again.
  return itemAt(
    [
      pair(reach * 0.88, 0.14, 0.6, 18, 1),
      [...pair(reach * 1.05, -0.26, 0.3, -20, 0.9), ...pair(reach, 0.22, 0.42, 24, 1)],
      pair(reach * 1.25, 0.1, 0.95, 26, 0.3),
    ],
    Math.floor(look / 2) % 3,
  )
}

function drawTitle(name: string, { width, title }: Shape, { ink }: Palette, look: number): string {
  // The background shape has no title, so its picture carries no text.
  if (!title) return ''
  // The extra third shifts the order of the fonts with every three looks: looks 0 to 2 use fonts
  // 0, 1, 2 and looks 3 to 5 use 1, 2, 0. Font and palette thus do not simply advance in step.
  const font = itemAt(FONTS, (look + Math.floor(look / 3)) % FONTS.length)
  // The first word becomes a smaller line above the rest: 'Book of Sun' gives BOOK over OF SUN.
  const [first = '', ...rest] = name.toUpperCase().split(' ')
  const main = fittedText(rest.join(' '), font, title.size, width * 0.84)
  const lead = fittedText(first, font, title.size * 0.62, width * 0.7)

  // Draws the text twice, first as a shadow in ink set slightly lower, then in its fill on top.
  // With paint-order the outline lies beneath the letters and does not eat into them.
  function line(text: typeof main, y: number, fill: string): string {
    const x = (width - text.width) / 2
    const outline = `stroke="${ink}" stroke-width="${round(text.size * 0.2 + 2)}"`
    return (
      text.draw(x, y + text.size * 0.07, `fill="${ink}" ${outline}`) +
      text.draw(x, y, `fill="${fill}" ${outline} paint-order="stroke"`)
    )
  }
  // In degrees: of every five looks, the second leans by -4, the fifth by 3, and the others stay
  // level.
  const slant = itemAt([0, -4, 0, 0, 3], look % 5)
  // The upper line sits by the size the main line really got, so the gap holds when a long name is
  // shrunk. At size 50 and y 196 its baseline is 196 - 38 - 7 = 151.
  return `<g transform="rotate(${slant} ${width / 2} ${title.y})">${line(lead, title.y - main.size * 0.76 - 7, '#fff')}${line(main, title.y, 'url(#gold)')}</g>`
}

export function drawGame({ name, motif, look, jackpotSeed, typeId }: Game, shape: Shape): string {
  const palette = paletteOf(look)
  // The large motif goes last so that it covers its companions where they overlap.
  const motifs = [...companionsOf(shape.motif, shape.width, look), shape.motif].map(placeMotif)
  // On the smallest tiles a jackpot or a table's limits take a fifth of the picture.
  const lift = jackpotSeed || typeId === EgsGameType.LIVE ? round(shape.height * 0.05) : 0
  // The lift moves the motifs and the title but not the backdrop, which still fills the whole
  // picture. On a preview 240 high it is 12.
  return svg(
    shape,
    defineMotif(motif, palette) +
      drawBackdrop(shape, palette, shape.motif, look) +
      `<g transform="translate(0 ${-lift})">${motifs.join('')}${drawTitle(name, shape, palette, look)}</g>`,
  )
}

/** Its left half is kept free for the banner's texts, unless it brings a heading of its own. */
export function drawBanner(motif: MotifName, look: number, heading?: string): string {
  const size = { width: 750, height: 416 }
  const palette = paletteOf(look)
  // The large motif has to stay last: it is painted over the other two, and the backdrop takes the
  // last spot as its centre.
  const spots = [
    { x: 700, y: 84, size: 84, turn: 18, opacity: 0.8 },
    { x: 470, y: 336, size: 70, turn: -20, opacity: 0.6 },
    { x: 588, y: 208, size: 230, turn: -6 },
  ]
  // The heading starts at x 38 and is fitted to a width of 410, which keeps it left of the large
  // motif. Without one no text is drawn.
  const title = heading
    ? fittedText(heading, { attributes: SANS, letterWidth: 0.52 }, 64, 410).draw(38, 190, 'fill="#fff"')
    : ''
  return svg(
    size,
    defineMotif(motif, palette) +
      drawBackdrop(size, palette, itemAt(spots, -1), 0, 490) +
      spots.map(placeMotif).join('') +
      title,
  )
}
