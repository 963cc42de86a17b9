/*
 * Draws the casino's small marks as complete SVG strings: provider wordmarks, motif icons and
 * loyalty badges. A wordmark takes its font, emblem and colour from the provider's place in the
 * catalogue, modulo the length of each table. Icons and badges define a motif first and then place
 * it, because the placed copy refers to the definition by id within the same document.
 */
import { ALL_PROVIDERS, type Provider } from '@backend/casino/catalogue/providers'
import type { LoyaltyLevel } from '@backend/casino/loyaltyLevels'
import { itemAt } from '@backend/line/itemAt'
import type { MotifName } from './motifs'
import { paletteOf } from './palettes'
import { defineMotif, drawBackdrop, fittedText, type Font, placeMotif, round, svg } from './scene'

/** Each in a box of 28 around the origin. */
const EMBLEMS = [
  'M0-14 12-7V7L0 14-12 7V-7zM0-6l-5 3v6l5 3 5-3v-6z',
  'M0-13a13 13 0 1 0 .1 0zM3-8a6 6 0 1 1-.1 0z',
  'M0-14Q2-2 14 0 2 2 0 14-2 2-14 0-2-2 0-14z',
  'M-13 12-5-12l8 24zM1-2l4-10 9 24H6z',
  'M-12 12C-14-6-2-13 13-13 13 2 6 14-12 12z',
  'M-13-2h7v14h-7zM-3.5-12h7v24h-7zM6-7h7v19H6z',
  'M4-14-11 3h9l-2 11L11-3H2z',
]

const FONTS: (Font & { toCase(name: string): string })[] = [
  {
    attributes: 'font-family="Roboto,Arial,sans-serif" font-weight="800"',
    letterWidth: 0.7,
    toCase: (name) => name.toUpperCase(),
  },
  { attributes: 'font-family="Georgia,Noto Serif,serif" font-weight="700"', letterWidth: 0.54, toCase: (name) => name },
  {
    attributes: 'font-family="Roboto,Arial,sans-serif" font-weight="700"',
    letterWidth: 0.53,
    toCase: (name) => name.toLowerCase(),
  },
  {
    attributes: 'font-family="Roboto,Arial,sans-serif" font-weight="800" font-style="italic"',
    letterWidth: 0.56,
    toCase: (name) => name,
  },
]

/** An emblem and the name, on one line or two. */
export function drawWordmark(provider: Provider, isLight: boolean): string {
  const size = { width: 160, height: 56 }
  // The place in the list fixes the look: place 9 gets font 1, emblem 2 and palette 9, so
  // reordering the list changes the marks. The search is by identity, and a copy of a provider
  // would give -1.
  const look = ALL_PROVIDERS.indexOf(provider)
  const font = itemAt(FONTS, look % FONTS.length)
  const [first = '', ...rest] = font.toCase(provider.name).split(' ')
  const words = rest.length > 0 ? [first, rest.join(' ')] : [first]
  // Both lines share the smaller of their fitted sizes. With a letter width of 0.7, a word of 10
  // letters fits at 16.9, so a short word beside it is also drawn at 16.9 and not at 18.
  const fontSize = Math.min(...words.map((word) => fittedText(word, font, words.length > 1 ? 18 : 25, 118).size))
  const lines = words.map((word) => fittedText(word, font, fontSize, 118))
  // The emblem's column of 36 and the widest line are centred together. A line at the full 118
  // leaves a margin of 3.
  const left = (size.width - 36 - Math.max(...lines.map(({ width }) => width))) / 2
  // This is the baseline of the first line: 36.75 for one line at size 25, and 25.3 for the first
  // of two at size 18, with the second at 43.3.
  const top = size.height / 2 + fontSize * (0.35 - (lines.length - 1) / 2)
  const text = lines.map(({ draw }, index) =>
    draw(left + 36, top + index * fontSize, `fill="${isLight ? '#1c1e27' : '#f3f6f9'}"`),
  )
  const emblem = `<path fill="${paletteOf(look).light}" fill-rule="evenodd" transform="translate(${round(left + 14)} 28)" d="${itemAt(EMBLEMS, look % EMBLEMS.length)}"/>`
  return svg(size, emblem + text.join(''))
}

export function drawIcon(motif: MotifName): string {
  return svg({ width: 48, height: 48 }, defineMotif(motif, paletteOf(0)) + placeMotif({ x: 24, y: 24, size: 44 }))
}

/** The client cuts it to a circle. */
export function drawLevelBadge({ id, motif, palette: look }: LoyaltyLevel): string {
  const size = { width: 180, height: 180 }
  const palette = paletteOf(look)
  const spot = { x: 90, y: 90, size: 104 }
  const rim = '<circle cx="90" cy="90" r="86" fill="none" stroke="url(#gold)" stroke-width="9"/>'
  // The rim comes after the backdrop, which would otherwise cover it, and takes its gold from the
  // motif's definitions. There are four patterns, so a whole `id` times 4 gives each badge the
  // first one and varies only the sparkles.
  return svg(
    size,
    defineMotif(motif, palette) + drawBackdrop(size, palette, { ...spot, size: 64 }, id * 4) + rim + placeMotif(spot),
  )
}
