/*
 * Draws the promotions' pictures as SVG on request. The file name carries the whole description of
 * a picture: bannerOf and cutOutOf write the drawings and the palette number into it, and
 * pictureRoutes reads them back and draws. Nothing is stored in between, so a change to the format
 * of the name has to be made on both sides.
 */
import { motifGradients, MOTIFS } from '@backend/casino/pictures/motifs'
import { paletteOf } from '@backend/casino/pictures/palettes'
import { drawBackdrop, type Size, type Spot, svg } from '@backend/casino/pictures/scene'
import type { Routes } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'

const PATH = '/cdn/promotions'
const BANNER: Size = { width: 750, height: 376 }
const AVATAR: Size = { width: 96, height: 96 }

const coin = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})"><path fill="#d9820a" d="M-28 0v9c0 15 56 15 56 0V0z"/><ellipse fill="url(#gold)" rx="28" ry="11"/></g>`

/**
 * Each drawing is a fragment around the point 0,0, which place then moves and scales. The fills
 * refer to gradients by id, so the finished picture must also carry the definitions from
 * motifGradients. Coins are listed from the bottom up because later shapes cover earlier ones.
 */
const DRAWINGS = {
  ...MOTIFS,
  ticket:
    '<path fill="url(#gold)" d="M-42-28h84a6 6 0 0 1 6 6v12a10 10 0 0 0 0 20v12a6 6 0 0 1-6 6h-84a6 6 0 0 1-6-6V10a10 10 0 0 0 0-20v-12a6 6 0 0 1 6-6z"/><path fill="none" stroke-dasharray="3 7" d="M-20-22v46"/><path fill="url(#pearl)" d="m10-16 5 10 11 2-8 8 2 11-10-5-10 5 2-11-8-8 11-2z"/>',
  gift: '<path fill="url(#gold)" d="M0-22C-10-52-42-42-26-24zM0-22C10-52 42-42 26-24z"/><rect fill="url(#accent)" x="-34" y="-6" width="68" height="50" rx="5"/><rect fill="url(#accent)" x="-40" y="-23" width="80" height="20" rx="5"/><path fill="url(#gold)" d="M-8-23H8v67H-8z"/>',
  coins: [14, 2, -10, -22].map((y) => coin(-16, y)).join('') + [28, 16].map((y) => coin(20, y)).join(''),
}

export type Drawing = keyof typeof DRAWINGS

/** A large drawing, a small one that flies around it, and the number of a palette. */
export type Art = [main: Drawing, side: Drawing, look: number]

/**
 * Checks own keys only, so an inherited name such as "constructor" in an address is not taken for
 * a drawing.
 */
const isDrawing = (name = ''): name is Drawing => Object.hasOwn(DRAWINGS, name)

/**
 * A size of 100 keeps the drawing's own scale, so 236 enlarges it 2.36 times, stroke included. SVG
 * applies the transform from right to left: scale, turn, then move.
 */
export function place(drawing: Drawing, ink: string, { x, y, size, turn = 0, opacity = 1 }: Spot): string {
  const transform = `translate(${x} ${y}) rotate(${turn}) scale(${size / 100})`
  return `<g stroke="${ink}" stroke-width="2.5" opacity="${opacity}" transform="${transform}">${DRAWINGS[drawing]}</g>`
}

/** The lower corners stay free for a countdown and the buttons. */
function drawBanner([main, side, look]: Art): string {
  const palette = paletteOf(look)
  const focus = { x: 520, y: 176, size: 236, turn: -7 }
  const around = [
    { x: 318, y: 104, size: 104, turn: -18 },
    { x: 676, y: 70, size: 72, turn: 16, opacity: 0.85 },
    { x: 180, y: 132, size: 56, turn: 12, opacity: 0.45 },
  ]
  // The main drawing comes last so that it lies on top of the small ones.
  const drawings = around.map((spot) => place(side, palette.ink, spot)).join('') + place(main, palette.ink, focus)
  return svg(BANNER, `<defs>${motifGradients(palette)}</defs>${drawBackdrop(BANNER, palette, focus, look)}${drawings}`)
}

function drawCutOut(drawing: Drawing, look: number): string {
  const palette = paletteOf(look)
  return svg(
    AVATAR,
    `<defs>${motifGradients(palette)}</defs>${place(drawing, palette.ink, { x: 48, y: 48, size: 66 })}`,
  )
}

export const bannerOf = ({ origins }: World, art: Art) => ({ src: `${origins.first}${PATH}/${art.join('-')}.svg` })

/** One drawing without a background: an avatar, or a prize. */
export const cutOutOf = ({ origins }: World, drawing: Drawing, look: number) => ({
  src: `${origins.first}${PATH}/${drawing}-${look}.svg`,
})

export function pictureRoutes(app: Routes): void {
  app.get(`${PATH}/:file`, (c) => {
    // "star-star-0.svg" yields two drawings and look 0, which makes a banner; "chest-3.svg" has no
    // side and makes a cut-out. A name that does not match leaves everything undefined and ends in
    // the 404.
    const [, main, side, look] = /^([a-z]+)(?:-([a-z]+))?-(\d{1,4})\.svg$/.exec(c.req.param('file')) ?? []
    if (!isDrawing(main)) return c.text('No such picture', 404)
    const picture = isDrawing(side) ? drawBanner([main, side, Number(look)]) : drawCutOut(main, Number(look))
    return c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
  })
}
