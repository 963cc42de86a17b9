/*
 * Draws the prize of a wheel sector as an SVG and serves it. `sectorPictureOf` gives the address
 * and `sectorPictureRoutes` answers there, and both count sectors by their place in `PRIZES`. A
 * picture may be cached for an hour, so a changed prize can show late.
 */
import type { BonusGameRewardType } from '@/api/enums/bonusGames'
import { motifGradients } from '@backend/casino/pictures/motifs'
import { paletteOf } from '@backend/casino/pictures/palettes'
import { svg } from '@backend/casino/pictures/scene'
import type { Routes } from '@backend/core/defineSubject'
import type { World } from '@backend/core/world'
import { place } from '@backend/promotions/pictures'
import { type Prize, PRIZES } from './campaign'

const PATH = '/cdn/wheel'
const WORDS: Record<BonusGameRewardType, [sign: string, name: string]> = {
  BONUS: ['$ ', 'Bonus'],
  FREEBET: ['$ ', 'Free bet'],
  FREESPIN: ['', 'Spins'],
  MULTIPLIER: ['×', 'Points'],
}

function drawPrize({ type, quantity, drawing }: Prize): string {
  const palette = paletteOf(7)
  const [sign, name] = WORDS[type]
  const caption = `<g fill="#fff" font-family="sans-serif" font-weight="700" text-anchor="middle">
    <text x="48" y="28" font-size="30">${sign}${quantity}</text><text x="48" y="47" font-size="17">${name}</text></g>`
  const picture = place(drawing, palette.ink, { x: 48, y: 80, size: 50 })
  return svg({ width: 96, height: 112 }, `<defs>${motifGradients(palette)}</defs>${caption}${picture}`)
}

export const sectorPictureOf = ({ origins }: World, sector: number) => ({
  src: `${origins.first}${PATH}/${sector}.svg`,
})

export function sectorPictureRoutes(app: Routes): void {
  app.get(`${PATH}/:file`, (c) => {
    // `parseInt` stops at the first character that is no digit: `3.svg` gives 3, while `x.svg`
    // gives `NaN`, which finds no prize and ends in the 404.
    const prize = PRIZES[Number.parseInt(c.req.param('file'), 10)]
    if (!prize) return c.text('No such picture', 404)
    return c.body(drawPrize(prize), 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
  })
}
