import { createRequire } from 'node:module'

interface IconSet {
  icons: Record<string, { body: string } | undefined>
}

const require = createRequire(import.meta.url)

/** Flags that the set holds under another name, and territories that fly their state's flag. */
const SET_NAMES: Record<string, string | undefined> = {
  eu: 'european-union',
  un: 'united-nations',
  sj: 'no',
  ...Object.fromEntries(['gp', 'mf', 'wf', 'bl', 'nc', 'pm', 're', 'yt'].map((code) => [code, 'fr'])),
}

/** What is no country gets a glyph on a coloured disc. */
const EMBLEMS: Record<string, [glyph: string, colour: string] | undefined> = {
  default: ['flag', '#566480'],
  world: ['world', '#2e6fd0'],
  olympiad: ['medal', '#b87708'],
  'electronic-leagues': ['device-gamepad-2', '#7c52e0'],
  'atp-leagues': ['ball-tennis', '#1f4fa8'],
  'atp-challenger-leagues': ['ball-tennis', '#12804c'],
  'itf-leagues': ['ball-tennis', '#0d7f8c'],
  'utr-leagues': ['ball-tennis', '#c2571a'],
  'wta-leagues': ['ball-tennis', '#8a3bb5'],
  'wta-125k-leagues': ['ball-tennis', '#c0367d'],
}

function readIcon(set: string, name: string): string {
  const { icons }: IconSet = require(`@iconify-json/${set}/icons.json`)
  const body = icons[name]?.body
  if (!body) throw new Error(`The set '${set}' has no drawing named '${name}'`)
  return body
}

function drawEmblem(glyph: string, colour: string): string {
  const disc = `<circle cx="256" cy="256" r="256" fill="${colour}"/>`
  return `${disc}<g color="#fff" transform="translate(76 76) scale(15)">${readIcon('tabler', glyph)}</g>`
}

/** The SVG file of a flag code. Throws for a code without a drawing. */
export function drawFlag(code: string): string {
  const emblem = EMBLEMS[code]
  const body = emblem ? drawEmblem(...emblem) : readIcon('circle-flags', SET_NAMES[code] ?? code)
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 512 512">${body}</svg>`
}
