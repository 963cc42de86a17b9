/*
 * Draws a hexagonal SVG badge for each achievement and serves it over HTTP. `badgeOf` gives out
 * the address that the route from `badgeRoutes` answers, and the two agree because they share
 * `PATH` and the file name made from the goal's id.
 */
import { motifGradients } from '@backend/casino/pictures/motifs'
import { paletteOf } from '@backend/casino/pictures/palettes'
import { svg } from '@backend/casino/pictures/scene'
import type { Routes } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'
import { place } from '@backend/promotions/pictures'
import { type Goal, GOALS } from './catalogue'

const PATH = '/cdn/achievements'
/**
 * Spans 16 to 104 across and 9 to 111 down, leaving room in the 120 square for the stroke.
 */
const HEXAGON = 'M60 9l44 25.500v51L60 111 16 85.500v-51z'

function drawBadge({ id, drawing }: Goal): string {
  const palette = paletteOf(id)
  const field = `<radialGradient id="field"><stop stop-color="${palette.light}"/><stop offset="1" stop-color="${palette.deep}"/></radialGradient>`
  return svg(
    { width: 120, height: 120 },
    `<defs>${motifGradients(palette)}${field}</defs>` +
      `<path d="${HEXAGON}" fill="url(#field)" stroke="url(#gold)" stroke-width="7" stroke-linejoin="round"/>` +
      place(drawing, palette.ink, { x: 60, y: 60, size: 60 }),
  )
}

export const badgeOf = ({ origins }: World, { id }: Goal) => ({ src: `${origins.first}${PATH}/${id}.svg` })

export function badgeRoutes(app: Routes): void {
  app.get(`${PATH}/:file`, (c) => {
    // Compares the whole file name: "7.svg" finds goal 7, "07.svg" nothing.
    const goal = GOALS.find(({ id }) => c.req.param('file') === `${id}.svg`)
    if (!goal) return c.text('No such picture', 404)
    return c.body(drawBadge(goal), 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
  })
}
