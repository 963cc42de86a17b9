/*
 * Draws a round medal for each loyalty level as an SVG, in a dark and a light version, and serves
 * it over HTTP. medalsOf gives the addresses that the route of addMedalRoutes answers, so both
 * build on PATH and on the level's id as file name.
 */
import { LOYALTY_LEVELS, type LoyaltyLevel } from '@backend/casino/loyaltyLevels'
import { paletteOf } from '@backend/casino/pictures/palettes'
import { defineMotif, placeMotif, svg } from '@backend/casino/pictures/scene'
import type { Routes } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'

const PATH = '/cdn/vip'

/**
 * For level 3 the dark picture lies at /cdn/vip/dark/3.svg, below the first origin.
 */
export function medalsOf({ origins }: World, { id }: LoyaltyLevel) {
  const picture = (theme: string) => ({ src: `${origins.first}${PATH}/${theme}/${id}.svg` })
  return { darkImageData: picture('dark'), lightImageData: picture('light') }
}

function drawMedal({ motif, palette: look }: LoyaltyLevel, isDark: boolean): string {
  const palette = paletteOf(look)
  // The dark medal fades from the palette's light tone to its deep one, the light medal from white
  // to the light tone.
  const [middle, edge] = isDark ? [palette.light, palette.deep] : ['#fff', palette.light]
  return svg(
    { width: 180, height: 180 },
    defineMotif(motif, palette) +
      `<radialGradient id="face"><stop stop-color="${middle}"/><stop offset="1" stop-color="${edge}"/></radialGradient>` +
      '<circle cx="90" cy="90" r="85" fill="url(#face)" stroke="url(#gold)" stroke-width="10"/>' +
      '<circle cx="90" cy="90" r="72" fill="none" stroke="#fff" stroke-width="2.5" stroke-dasharray="0 9.4" opacity=".6"/>' +
      placeMotif({ x: 90, y: 90, size: 100 }),
  )
}

export function addMedalRoutes(app: Routes): void {
  app.get(`${PATH}/:theme/:file`, (c) => {
    // Comparing whole file names spares parsing an id: '3.svg' matches level 3, while '03.svg'
    // ends in the 404 below. Any theme other than 'dark' gets the light medal.
    const level = LOYALTY_LEVELS.find(({ id }) => `${id}.svg` === c.req.param('file'))
    if (!level) return c.text('No such picture', 404)
    return c.body(drawMedal(level, c.req.param('theme') === 'dark'), 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'max-age=3600',
    })
  })
}
