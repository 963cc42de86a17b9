/*
 * Gives each team a crest without storing pictures: the address carries a colour index and up to
 * two initials, and the route draws the SVG from those two alone. Both sides rely on COLOURS
 * having eight entries, since the route accepts only the digits 0 to 7.
 */
import { sumBy } from 'lodash-es'
import type { Routes } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'

// White letters stay readable on each of these.
const COLOURS = ['#2f6fd0', '#a8324a', '#1f7a5c', '#7a4fc0', '#b4531a', '#176f87', '#4a5578', '#96347f']
const CLUB_COLOURS: Record<string, number> = { HC: 0, AR: 1 }

/**
 * "Harbour City" gives HC, the single word "Valmora" gives VA, and a name without Latin letters or
 * digits gives X.
 */
function initialsOf(name: string): string {
  const [first = 'X', second] = name.toUpperCase().match(/[A-Z0-9]+/g) ?? []
  return second ? first.charAt(0) + second.charAt(0) : first.slice(0, 2)
}

export function crestUrlOf({ origins }: World, name: string): string {
  const initials = initialsOf(name)
  // The sum depends on the name alone, so a team keeps its colour.
  const colour = CLUB_COLOURS[initials] ?? sumBy([...name], (letter) => letter.charCodeAt(0)) % COLOURS.length
  return `${origins.first}/cdn/crests/${colour}/${initials}.svg`
}

export function serveCrests(app: Routes): void {
  app.get('/cdn/crests/:colour{[0-7]}/:file{[A-Z0-9][A-Z0-9]?\\.svg}', (c) => {
    const { colour, file } = c.req.param()
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 96 96">
      <circle cx="48" cy="48" r="48" fill="${COLOURS[Number(colour)]}"/>
      <text x="48" y="60" text-anchor="middle" font-family="Inter, Arial, sans-serif" font-size="34" font-weight="700" fill="#fff">${file.split('.')[0]}</text>
    </svg>`
    return c.body(picture, 200, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' })
  })
}
