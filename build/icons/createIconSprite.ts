/*
 * Builds an SVG sprite from icon names and a table that maps them to drawings. Each drawing is
 * read from an installed icon set or from a folder of own files, then wrapped in a symbol whose id
 * carries a hash. Paint attributes are swapped for classes on the way, so the markup depends on
 * the style that is returned with it.
 */
import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'

interface IconSet {
  icons: Record<string, { body: string } | undefined>
}

const require = createRequire(import.meta.url)

/**
 * Compared as plain text, so spacing and attribute order must match the set's drawings exactly.
 */
const OUTLINE_ATTRIBUTES =
  ' fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" stroke-width="2"'

// Some drawings are strokes and some are fills; one variable paints both.
const SPRITE_STYLE =
  '.icon-line{fill:none;stroke:var(--IconPaint,currentColor);stroke-width:1.8;stroke-linecap:round;stroke-linejoin:round}' +
  '.icon-solid{fill:var(--IconPaint,currentColor)}'

function readDrawing(drawing: string, ownFolder: string): string | undefined {
  // 'mdi:rugby' reads `rugby` from the mdi set, while 'star' without a colon reads from tabler.
  const [set, name = ''] = drawing.includes(':') ? drawing.split(':') : ['tabler', drawing]
  if (set !== 'own') {
    const { icons }: IconSet = require(`@iconify-json/${set}/icons.json`)
    return icons[name]?.body
  }
  const file = join(ownFolder, `${name}.svg`)
  return existsSync(file) ? readFileSync(file, 'utf8').replace(/<\/?svg[^>]*>|\n/g, '') : undefined
}

function toSymbolBody(drawing: string): string {
  return drawing
    .replaceAll(OUTLINE_ATTRIBUTES, ' class="icon-line"')
    .replaceAll(' fill="currentColor"', ' class="icon-solid"')
}

/** Makes one symbol for each name. Throws for a name without a drawing. */
export function createIconSprite(names: string[], drawings: Record<string, string | undefined>, ownFolder: string) {
  // Sorting a copy leaves the caller's array alone and makes the markup independent of the order
  // of the names.
  const symbols = [...names].sort().map((name) => {
    const drawing = drawings[name]
    const body = drawing && readDrawing(drawing, ownFolder)
    if (!body) throw new Error(`The icon '${name}' has no drawing${drawing ? ` named '${drawing}'` : ''}`)

    // The hash covers the drawing as read, before classes are put in, so a changed drawing changes
    // the id.
    const id = `icon-${name}-${createHash('sha256').update(body).digest('hex').slice(0, 6)}`
    return `<symbol id="${id}" viewBox="0 0 24 24">${toSymbolBody(body)}</symbol>`
  })

  return { style: `<style>${SPRITE_STYLE}</style>`, markup: symbols.join('') }
}
