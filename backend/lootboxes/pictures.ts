/*
 * Draws the pictures of lootboxes and their prizes as SVG text at the moment they are asked for.
 * The route hands the file name to one function, which tries it as a box and then as a gem, and
 * answers 404 if neither fits. Pictures are put together from constant shapes on a canvas of 320
 * by 320; the shapes name their fills by id, so each picture has to begin with the definitions.
 */
import { motifGradients } from '@backend/casino/pictures/motifs'
import { type Palette, paletteOf } from '@backend/casino/pictures/palettes'
import { svg } from '@backend/casino/pictures/scene'
import type { Routes } from '@backend/core/defineSubject'
import { type Drawing, place } from '@backend/promotions/pictures'

/** The client asks for PNG and WebP in three densities, and one drawing serves them all. */
const PATH = '/cdn/KQTNVRDC/images'
const NAME = /^lbox-v2-([a-z]+)(-open)?(?:@x\d)?\.(?:png|webp)$/
/**
 * Only the last word is captured: "lbox-gem-v2-gold-loyalty_points.webp" gives "loyalty_points".
 */
const GEM_NAME = /^lbox-gem-v2-[a-z]+-([a-z_]+)(?:@x\d)?\.(?:png|webp)$/

/**
 * The numbers choose a palette; a type that is not listed here is still drawn, with palette 0.
 */
const LOOKS = new Map([
  ['gold', 5],
  ['silver', 4],
])
const UNKNOWN = 'unknown'

const GEMS = new Map<string, Drawing>([
  ['freespin', 'seven'],
  ['freebet', 'ticket'],
  ['bonus', 'gem'],
  ['reload', 'coins'],
  ['loyalty_points', 'star'],
])

const SIZE = { width: 320, height: 320 }

const band = (d: string) => `<path fill="url(#gold)" d="${d}"/>`

/**
 * The ids "wood", "ray" and "light" are referred to by the shapes below, so renaming one here
 * leaves those shapes without their fill.
 */
function defineFills(palette: Palette): string {
  return `<defs>${motifGradients(palette)}
<linearGradient id="wood" x2="0" y2="1"><stop stop-color="${palette.light}"/><stop offset="1" stop-color="${palette.deep}"/></linearGradient>
<linearGradient id="ray" x2="0" y2="1"><stop stop-color="#ffe08a" stop-opacity="0"/><stop offset="1" stop-color="#ffe08a" stop-opacity=".6"/></linearGradient>
<radialGradient id="light"><stop stop-color="#fff6cf"/><stop offset=".35" stop-color="#ffd75e" stop-opacity=".75"/><stop offset="1" stop-color="#ffb224" stop-opacity="0"/></radialGradient></defs>`
}

const BODY =
  '<path fill="url(#wood)" d="M52 164h216v92a16 16 0 0 1-16 16H68a16 16 0 0 1-16-16z"/>' +
  '<path fill="#000" opacity=".18" stroke="none" d="M52 226h216v30a16 16 0 0 1-16 16H68a16 16 0 0 1-16-16z"/>' +
  band('M78 164h26v108H78zM216 164h26v108h-26z') +
  band('M46 156h228v20H46z')

const LID =
  '<path fill="url(#wood)" d="M50 152v-22q0-62 62-62h96q62 0 62 62v22z"/>' +
  '<path fill="#fff" opacity=".2" stroke="none" d="M62 124q2-44 50-44h96q48 0 50 44-10-24-50-24h-96q-40 0-50 24z"/>' +
  band('M78 152v-36q0-30 20-46l24-2q-18 20-18 48v36zM242 152v-36q0-30-20-46l-24-2q18 20 18 48v36z') +
  band('M46 138h228v18H46z')

const LOCK = `${band('M136 138h48v44l-24 16-24-16z')}<path fill="none" stroke-width="8" d="M160 158v14"/>`

const QUESTION_MARK =
  '<circle fill="url(#gold)" cx="160" cy="178" r="42"/>' +
  '<path fill="none" stroke-width="10" d="M146 168c0-20 30-20 30 0 0 13-16 12-16 24m0 14v.1"/>'

/** The lid stands up behind the light. */
const OPEN_LID =
  '<path fill="url(#wood)" d="M58 150 40 70q-4-22 20-22h200q24 0 20 22l-18 80z"/>' +
  '<path fill="#000" opacity=".45" d="M72 146 58 78q-2-14 12-14h180q14 0 12 14l-14 68z"/>'
const LIGHT =
  '<g stroke="none"><path fill="url(#ray)" d="M110 160 30 0h62l42 160zM146 160 128 0h64l-18 160zM186 160 228 0h62l-80 160z"/>' +
  '<ellipse fill="url(#light)" cx="160" cy="146" rx="150" ry="112"/></g>'

function drawBox(type: string, isOpen: boolean): string {
  const palette = paletteOf(LOOKS.get(type) ?? 0)
  const lock = type === UNKNOWN ? QUESTION_MARK : LOCK
  // SVG paints later shapes over earlier ones: in an open box the light rises in front of the lid
  // but behind the body, and in a closed one lid and lock cover the body. The lock or question
  // mark appears only on a closed box.
  const parts = isOpen ? OPEN_LID + LIGHT + BODY : BODY + LID + lock
  const shadow = '<ellipse cx="160" cy="278" rx="124" ry="16" opacity=".3"/>'
  // The outline is set once on the group and inherited; shading and light opt out with their own
  // stroke="none".
  return svg(SIZE, `${defineFills(palette)}${shadow}<g stroke="${palette.ink}" stroke-width="5">${parts}</g>`)
}

function drawGem(drawing: Drawing): string {
  const palette = paletteOf(4)
  const spot = { x: 160, y: 160, size: 250 }
  return svg(SIZE, defineFills(palette) + place(drawing, palette.ink, spot))
}

function draw(file: string): string | undefined {
  const [, type, open] = NAME.exec(file) ?? []
  if (type) return drawBox(type, !!open)
  // A name that does not match is looked up as an empty string, which is no key of the map, so the
  // result is undefined.
  const gem = GEMS.get(GEM_NAME.exec(file)?.[1] ?? '')
  return gem && drawGem(gem)
}

export function lootboxPictureRoutes(app: Routes): void {
  app.get(`${PATH}/:file`, (c) => {
    const picture = draw(c.req.param('file'))
    if (!picture) return c.text('No such picture', 404)
    // The type is SVG although the name ends in png or webp; browsers go by this header and not by
    // the ending.
    return c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
  })
}
