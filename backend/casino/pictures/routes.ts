/*
 * Serves the casino's pictures as SVG, drawn on request from what the address says. The handler
 * splits the path into a kind, an optional folder and a file name, and `draw` hands them to the
 * drawing function for that kind. Where nothing matches, `draw` gives undefined and the handler
 * answers 404.
 */
import { findGame } from '@backend/casino/catalogue/catalogue'
import { findProvider } from '@backend/casino/catalogue/providers'
import { LOYALTY_LEVELS } from '@backend/casino/loyaltyLevels'
import type { Routes } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'
import { PICTURES_PATH } from './addresses'
import { drawBanner, drawGame, SHAPES } from './drawGame'
import { drawIcon, drawLevelBadge, drawWordmark } from './drawMarks'
import { isMotifName, type MotifName } from './motifs'

/** A lobby shows a banner as one picture, so these hold their headings. */
const POSTERS = new Map<string, { motif: MotifName; look: number; heading: string }>([
  ['live', { motif: 'roulette', look: 2, heading: 'Take a seat' }],
  ['quick', { motif: 'rocket', look: 4, heading: 'Got a minute?' }],
])

/** `name` is the file's, and `variant` the folder that it lies in. */
function draw(world: World, kind: string, variant: string, name: string): string | undefined {
  switch (kind) {
    case 'games': {
      const game = findGame(world, name)
      const shape = SHAPES.get(variant)
      return game && shape && drawGame(game, shape)
    }
    case 'providers': {
      const provider = findProvider(name)
      return provider && drawWordmark(provider, variant === 'light')
    }
    case 'levels': {
      // Ids are compared as text, so '3' finds level 3 but '03' finds none.
      const level = LOYALTY_LEVELS.find(({ id }) => String(id) === name)
      return level && drawLevelBadge(level)
    }
    case 'banners':
      // The folder is the banner's look and must be all digits, since `Number` would turn a word
      // into NaN, which picks no palette or pattern.
      return isMotifName(name) && /^\d+$/.test(variant) ? drawBanner(name, Number(variant)) : undefined
    case 'posters': {
      const poster = POSTERS.get(name)
      return poster && drawBanner(poster.motif, poster.look, poster.heading)
    }
    default:
      return kind === 'icons' && isMotifName(name) ? drawIcon(name) : undefined
  }
}

export function addPictureRoutes(app: Routes): void {
  app.get(`${PICTURES_PATH}/*`, (c) => {
    // '/icons/gem.svg' gives the kind 'icons', no variant and the name 'gem'. A path that does not
    // fit falls back to the empty list, so its kind matches no case.
    const [, kind = '', variant = '', name = ''] =
      /^\/(\w+)\/(?:(\w+)\/)?([\w-]+)\.svg$/.exec(c.req.path.slice(PICTURES_PATH.length)) ?? []
    const picture = draw(c.var.call, kind, variant, name)
    if (!picture) return c.text('No such picture', 404)
    // A client may reuse a picture for an hour, so a change to a game can take that long to show.
    return c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
  })
}
