// Each fills a box of 100 around the origin. It inherits its outline, and may use the gradients of `motifGradients`.

import type { Palette } from './palettes'

/**
 * These five refer to ids that `motifGradients` writes, so a fill resolves only when that markup
 * is in the same document. An id has to be renamed in both places.
 */
const GOLD = 'url(#gold)'
/**
 * The only one of the five whose colours come from the palette; the others look the same in each
 * picture.
 */
const ACCENT = 'url(#accent)'
const RED = 'url(#red)'
const GREEN = 'url(#green)'
const PEARL = 'url(#pearl)'

/**
 * No stroke is set here, so the outline comes from the group that `defineMotif` puts around the
 * motif: the palette's ink, 2.5 wide.
 */
const shape = (fill: string, d: string) => `<path fill="${fill}" d="${d}"/>`
/**
 * The radius comes before the centre, which lets a disc at the origin leave the centre out.
 */
const disc = (fill: string, r: number, x = 0, y = 0) => `<circle fill="${fill}" cx="${x}" cy="${y}" r="${r}"/>`
/**
 * Turning the stroke off keeps the inherited outline away from highlights and shadows, which would
 * otherwise get edges of their own.
 */
const tint = (fill: string, opacity: number, d: string) =>
  `<path fill="${fill}" opacity="${opacity}" stroke="none" d="${d}"/>`
/**
 * Lightens what is already painted, so it has to come after the shape that it lies on, and its
 * path has to stay within that shape's edge. The same holds for `shade`.
 */
const shine = (d: string) => tint('#fff', 0.5, d)
const shade = (d: string) => tint('#000', 0.2, d)
/**
 * The fill must be switched off, as SVG fills an open path with black by default. Colours with
 * four digits carry their opacity in the last one: '#fff9' is white at 60 %, and '#0004' black at
 * 27 %.
 */
const stroke = (color: string, width: number, d: string) =>
  `<path fill="none" stroke="${color}" stroke-width="${width}" d="${d}"/>`
/** A thick line with an outline. */
const rod = (color: string, width: number, d: string) =>
  `<path fill="none" stroke-width="${width + 5}" d="${d}"/>${stroke(color, width, d)}`
/**
 * A transform list works from right to left: 'translate(0 -23) scale(.52)' shrinks the content and
 * then lifts it by a full 23. Outlines shrink too, which is why scaled shapes sit in a group with
 * a wider stroke: 5 at .52 comes out as 2.6.
 */
const moved = (transform: string, content: string) => `<g transform="${transform}">${content}</g>`
/**
 * Copies turn about the origin and the first stays upright, so `draw` should paint the one at the
 * top. A count of 5 gives turns of 0, 72, 144, 216 and 288 degrees.
 */
const around = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => moved(`rotate(${(360 / count) * index})`, draw(index))).join('')
/** A ring of even dashes. */
const dashes = (color: string, r: number, width: number, count: number, share = 0.5) =>
  `<circle fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="butt" r="${r}" pathLength="${count}" stroke-dasharray="${share} ${1 - share}"/>`

/**
 * The tip at the bottom matters to the clover, which uses this path for its leaves. Scaled by .52
 * and lifted by 23, the tip at 42 lands at about -1, so the four leaves meet in the middle.
 */
const HEART = 'M0 42C-62 2-48-40-23-40c11 0 19 7 23 16 4-9 12-16 23-16C48-40 62 2 0 42z'
/**
 * It is 84 units high, from -42 to 42. At the .42 that the cards give it, that makes about 35 on a
 * card of 76.
 */
const SPADE = 'M0-42C-56-4-42 26-20 26c7 0 12-3 16-8-1 11-4 18-10 24h28c-6-6-9-13-10-24 4 5 9 8 16 8C42 26 56-4 0-42z'
/**
 * The star motif shades the right half of each arm with a triangle from near the top tip, 0 -46,
 * to near the inner corner, 14 -16. Moving those points here means moving the triangle as well.
 */
const STAR = 'M0-46 14-16l33 4-24 23 6 33L0 28l-29 16 6-33-24-23 33-4z'
/**
 * Centred on the origin, so a rotation turns a card about its own middle before the translation
 * puts it in place.
 */
const CARD = `<rect fill="${PEARL}" x="-27" y="-38" width="54" height="76" rx="7"/>`
/**
 * A pip is a line only 0.1 long with a stroke of 9. It shows as a round dot because the root
 * element sets round line caps; with other caps it would be a sliver.
 */
const die = (fill: string, pip: string, pips: string) =>
  `<rect fill="${fill}" x="-24" y="-24" width="48" height="48" rx="10"/>${stroke(pip, 9, pips)}`

/**
 * Within a motif, later parts cover earlier ones. The planet shows it: the far half of its ring,
 * then the disc, then the near half. In the wheel, four colours of three dashes each make twelve
 * sectors: a dash is .24 of 120 degrees, or 28.8, and each colour is turned 30 further, so a gap
 * of 1.2 stays between neighbours. Its dashes are 38 wide at a radius of 19, so they reach from
 * the centre to 38. The chest puts its first four coins at -2 and the other three higher, at -14.
 * The keys double as names in picture addresses.
 */
export const MOTIFS = {
  gem:
    shape(ACCENT, 'M-28-36h56l21 25L0 45l-49-56z') +
    shine('M-28-36h28l-18 25h-31zM0-36l18 25h-36z') +
    tint('#fff', 0.25, 'M-18-11h36L0 45z') +
    shade('M18-11h31L0 45zM28-36l21 25H18z'),
  cherries:
    rod('#6fcf3f', 4, 'M-22 6C-18-16-6-32 8-42c2 20 8 36 16 52') +
    shape(GREEN, 'M8-42c14-10 32-4 38 10-16 6-30 2-38-10z') +
    disc(RED, 23, -24, 20) +
    disc(RED, 23, 24, 25) +
    stroke('#fff9', 5, 'M-38 16q2-9 11-11M10 21q2-9 11-11'),
  crown:
    shape(GOLD, 'M-38 26l-8-48 25 19L0-36 21-3l25-19-8 48z') +
    shade('M0-36 21-3l25-19-8 48H0z') +
    shape(GOLD, 'M-40 26h80v14h-80z') +
    disc(PEARL, 6, -45, -25) +
    disc(PEARL, 7, 0, -39) +
    disc(PEARL, 6, 45, -25) +
    shape(ACCENT, 'M0-5l10 13L0 21-10 8z') +
    disc(RED, 5, -25, 13) +
    disc(RED, 5, 25, 13),
  planet:
    moved('rotate(-20)', rod('#ffd54a', 6, 'M-50 0a50 14 0 0 1 100 0')) +
    disc(ACCENT, 33) +
    shade('M27-19A33 33 0 0 1-20 26 42 42 0 0 0 27-19z') +
    stroke('#fff8', 5, 'M-22-10q4-12 16-14') +
    moved('rotate(-20)', rod('#ffd54a', 6, 'M-50 0a50 14 0 0 0 100 0')),
  seven:
    `<path fill="${RED}" stroke-width="11" d="M-35-41h72v17C18-6 10 14 9 43h-32c2-26 14-46 30-62h-24v9h-18z"/>` +
    stroke('#ffd54a', 5, 'M-35-41h72v17C18-6 10 14 9 43h-32c2-26 14-46 30-62h-24v9h-18z') +
    shine('M-29-35h58v5h-58z'),
  anchor:
    rod('#ffd54a', 8, 'M0-24v64M-20-12h40M-36 12Q-32 38 0 41q32-3 36-29M0-25a10 10 0 1 1 .1 0') +
    shape(GOLD, 'M-47 22l8-24 19 16zM47 22 39-2 20 14z') +
    disc(ACCENT, 7, 0, -12),
  flame:
    shape(RED, 'M-2-49C22-36 24-18 20-8q8-3 11-13c19 30 6 68-31 68-40 0-48-40-26-65 1 7 4 11 8 13-3-18 18-24 16-44z') +
    tint('#ff9f1c', 1, 'M2-22c6 18 24 24 24 44C26 36 14 44 0 44S-26 36-26 20c0-6 3-11 5-14l8 8C-14 0-2-8 2-22z') +
    tint('#fff0a0', 1, 'M0 10c5 9 13 13 13 22A13 12 0 0 1-13 32C-13 23-4 19 0 10z'),
  clover:
    rod('#3aa935', 5, 'M0 0q0 32 12 46') +
    moved(
      'rotate(45)',
      around(4, () =>
        moved(
          'translate(0 -23) scale(.52)',
          `<g stroke-width="5">${shape(GREEN, HEART)}</g>${stroke('#fff7', 7, 'M-32-14q0-13 11-14')}`,
        ),
      ),
    ) +
    disc(GOLD, 6),
  pyramid:
    disc(ACCENT, 21, 24, -24) +
    shape(GOLD, 'M-4-38 50 38H-50z') +
    shade('M-4-38 50 38H14z') +
    stroke('#0004', 2, 'M-19-13H13M-34 12h65M-12 12V-13M-20 38V12') +
    shine('M-4-36l5 22h-19z'),
  candy: moved(
    'rotate(-24)',
    shape(GOLD, 'M-22 0-50-21q6 10 0 21 6 11 0 21zM22 0l28-21q-6 10 0 21-6 11 0 21z') +
      disc(ACCENT, 29) +
      around(5, () => tint('#fff', 0.85, 'M0 0C-2-12 4-22 11-25.5A28 28 0 0 1 22-17C12-16 4-10 0 0z')),
  ),
  moon:
    shape(GOLD, 'M-4-45A45 45 0 1 0 44 11 35 35 0 0 1-4-45z') +
    shade('M44 11A45 45 0 0 1-34 30C-6 46 26 34 44 11z') +
    stroke('#fff8', 5, 'M-35 2q-2-18 11-30') +
    moved('translate(27 -22) scale(.4)', `<g stroke-width="6">${shape(PEARL, STAR)}</g>`),
  chest:
    shape('#8a4418', 'M-41-2v-16q0-22 22-22h38q22 0 22 22v16z') +
    [-26, -9, 9, 26, -17, 17, 0].map((x, index) => disc(GOLD, 11, x, index < 4 ? -2 : -14)).join('') +
    shape('#b25e22', 'M-44 0h88v40h-88z') +
    shade('M-44 26h88v14h-88z') +
    shape(GOLD, 'M-46-2h92v9h-92zM-46 7h12v34h-12zM34 7h12v34H34zM-10 2h20v18L0 27l-10-7z') +
    disc(ACCENT, 5, 0, 12),
  snowflake:
    around(6, () => `<path fill="none" stroke-width="12" d="M0 0v-44M-12-38 0-27l12-11"/>`) +
    around(6, () => stroke('#e4faff', 7, 'M0 0v-44M-12-38 0-27l12-11')) +
    shape(ACCENT, 'M0-16 14-8V8L0 16-14 8V-8z'),
  bell: moved(
    'rotate(12)',
    disc(RED, 11, 0, 35) +
      disc(GOLD, 8, 0, -40) +
      shape(GOLD, 'M-42 32c0-12 13-12 13-36 0-20 12-32 29-32s29 12 29 32c0 24 13 24 13 36z') +
      shade('M8-35C22-31 29-20 29-4c0 24 13 24 13 36H20C16 10 22-20 8-35z') +
      shape(ACCENT, 'M-32 12h64l5 9h-74z') +
      stroke('#fff9', 5, 'M-19 0q-1-20 11-25'),
  ),
  lantern:
    rod('#ffd54a', 3, 'M0-49v12M0 32v17M-8 34l-2 12M8 34l2 12') +
    `<ellipse fill="${RED}" cy="-2" rx="41" ry="31"/>` +
    tint('#ffd54a', 0.55, 'M0-32C18-22 18 18 0 28-18 18-18-22 0-32z') +
    stroke('#ffd54a', 2, 'M-10-31C-36-20-36 16-10 27M10-31C36-20 36 16 10 27') +
    shape(GOLD, 'M-18-39h36v10h-36zM-18 25h36v10h-36z'),
  roulette:
    disc(GOLD, 48) +
    disc('#17181f', 41) +
    dashes('#e5283c', 33, 14, 10) +
    dashes('#12b35f', 33, 14, 1, 0.05) +
    disc('#9a4c1c', 25) +
    moved('rotate(20)', rod('#ffd54a', 3, 'M-15 0h30M0-15v30')) +
    disc(GOLD, 7) +
    disc('#fff', 5, 19, -27),
  cards:
    moved('translate(-17 -2) rotate(-16)', CARD + moved('translate(-4 0) scale(.36)', tint('#e5283c', 1, HEART))) +
    moved(
      'translate(17 3) rotate(13)',
      CARD +
        moved('translate(0 4) scale(.42)', tint('#1c1e27', 1, SPADE)) +
        stroke('#1c1e27', 2.5, 'M-21-20l4-12 4 12m-6-4h4'),
    ),
  wheel:
    disc(GOLD, 47) +
    disc('#fff', 39) +
    ['#e5283c', '#1a9df0', '#ffc21a', '#12b35f']
      .map((color, index) => moved(`rotate(${index * 30})`, dashes(color, 19, 38, 3, 0.24)))
      .join('') +
    dashes('#fff', 43, 3, 16, 0.18) +
    disc(GOLD, 10) +
    shape(RED, 'M-9-51H9L0-33z'),
  chip:
    disc(ACCENT, 45) +
    dashes('#fff', 37.5, 12, 8, 0.4) +
    disc(PEARL, 27) +
    moved('scale(.4)', `<g stroke-width="5">${shape(GOLD, STAR)}</g>`),
  dice:
    moved('translate(20 -15) rotate(18)', die(RED, '#fff', 'M-11-11h.1M0 0h.1M11 11h.1')) +
    moved('translate(-18 15) rotate(-16)', die(PEARL, '#1c1e27', 'M-12-12h.1M12-12h.1M0 0h.1M-12 12h.1M12 12h.1')),
  rocket: moved(
    'rotate(38)',
    shape(GOLD, 'M-11 26Q-12 44 0 58q12-14 11-32z') +
      shape(RED, 'M-16 0-33 22v14l21-11zM16 0l17 22v14L12 25z') +
      shape(PEARL, 'M0-56C22-36 23 0 14 28h-28C-23 0-22-36 0-56z') +
      shape(RED, 'M0-56q11 10 15 24h-30q4-14 15-24z') +
      disc(ACCENT, 10, 0, -11),
  ),
  ball:
    disc(PEARL, 44) +
    shape('#1c1e27', 'M0-17 16-5 10 14h-20L-16-5z') +
    around(5, () => stroke('#1c1e27', 2.5, 'M0-17v-12') + shape('#1c1e27', 'M0-30l-14-10a43 43 0 0 1 28 0z')),
  star: shape(GOLD, STAR) + around(5, () => tint('#a04a00', 0.28, 'M0 2V-44l13 29z')),
  cup:
    rod('#ffd54a', 5, 'M-26-30h-17q0 28 24 30M26-30h17q0 28-24 30') +
    shape(GOLD, 'M-29-42h58v18C29-2 18 8 6 12v14l12 6h-36l12-6V12C-18 8-29-2-29-24z') +
    shade('M14-42h15v18C29-2 18 8 6 12c10-14 10-34 8-54z') +
    shape(ACCENT, 'M-25 32h50v13h-50z') +
    moved('translate(-2 -19) scale(.28)', tint('#fff', 0.9, STAR)),
  heart: shape(RED, HEART) + stroke('#fff9', 6, 'M-33-12q-1-15 11-17'),
  clock: disc(ACCENT, 44) + disc(PEARL, 33) + stroke('#1c1e27', 6, 'M0-20V0l14 10'),
}

/**
 * Derived from the keys, so a new entry in `MOTIFS` extends the type and the check below without
 * further edits.
 */
export type MotifName = keyof typeof MOTIFS

/**
 * Looks at own keys only. With `in`, an inherited name such as 'toString' would pass, and a
 * function would end up in the markup instead of a drawing.
 */
export const isMotifName = (name: string): name is MotifName => Object.hasOwn(MOTIFS, name)

/**
 * The gradient runs over the box of each shape that uses it, so a small disc gets the full range
 * as much as a large one. A straight horizontal or vertical line has a box without area, where
 * such a gradient is not painted, so those strokes need a plain colour.
 */
const gradient = (id: string, from: string, to: string) =>
  `<linearGradient id="${id}" x2=".3" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`

/**
 * Writes all five gradients whether or not the motif uses them. The ids are fixed, so a document
 * should hold this markup once: a second palette in it would compete for the same 'accent'.
 */
export function motifGradients({ accent }: Palette): string {
  return [
    gradient('gold', '#fff09a', '#ffa212'),
    gradient('accent', ...accent),
    gradient('red', '#ff6b5e', '#d10f35'),
    gradient('green', '#9cf060', '#16a044'),
    gradient('pearl', '#fff', '#d5def0'),
  ].join('')
}
