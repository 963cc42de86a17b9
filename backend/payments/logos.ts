/*
 * Draws the logos of the payment methods as SVG and serves each at a fixed address. LOGOS is the
 * one source for both sides: its keys become the routes and also the LogoName type, so logoUrl
 * cannot be given a name that has no route.
 */
import type { Routes } from '@backend/core/defineSubject'
import type { Call } from '@backend/core/sessions'

const LOGOS_PATH = '/payment-logos'

/** A colour, and a white line drawing on a grid of 48. */
const LOGOS = {
  card: ['#3b6fe0', '<rect x="11" y="15" width="26" height="18" rx="3"/><path d="M11 21.5h26M16 28h5"/>'],
  wallet: [
    '#7c55d9',
    '<rect x="12" y="16" width="24" height="18" rx="3"/><path d="M36 22h-6a3 3 0 0 0 0 6h6M15 16l14-4 1 4"/>',
  ],
  bank: ['#159a80', '<path d="M12 20l12-8 12 8zM16 24v7M24 24v7M32 24v7M12 35h24"/>'],
  transfer: ['#56657f', '<path d="M13 19h21l-5-5M35 29H14l5 5"/>'],
  coin: ['#e08a12', '<circle cx="24" cy="24" r="12"/><path d="M19 19.5h10M24 19.5V30"/>'],
  token: ['#1b93b8', '<path d="M24 11l11 6.5v13L24 37l-11-6.5v-13z"/><path d="M21 30V19h4a3 3 0 0 1 0 6.5h-4"/>'],
} as const

export type LogoName = keyof typeof LOGOS

/**
 * Absolute, with the origin of the call.
 */
export const logoUrl = ({ origin }: Call, name: LogoName) => `${origin}${LOGOS_PATH}/${name}.svg`

export function addLogoRoutes(app: Routes): void {
  for (const [name, [colour, drawing]] of Object.entries(LOGOS)) {
    // Built once, when the routes are added. The group sets the white stroke and no fill, so a
    // drawing needs nothing but its shapes.
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="48" height="48" viewBox="0 0 48 48">
      <rect width="48" height="48" rx="12" fill="${colour}"/>
      <g fill="none" stroke="#fff" stroke-width="2.4" stroke-linecap="round" stroke-linejoin="round">${drawing}</g>
    </svg>`
    app.get(`${LOGOS_PATH}/${name}.svg`, (c) =>
      c.body(svg, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' }),
    )
  }
}
