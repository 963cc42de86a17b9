/**
 * Exports a hidden SVG sprite as text, with three symbols whose ids join `vpn-loader-` to a name,
 * so that `use` elements can draw them by id.
 */
const symbol = (id: string, fill: string, d: string) =>
  `<symbol id="vpn-loader-${id}" viewBox="-50 -50 100 100"><path fill="${fill}" d="${d}"/></symbol>`

export default {
  TOVU_VPN_LOADER_SVG_SPRITE: `
    <svg id="vpn-loader-svg-sprite" width="0" height="0" aria-hidden="true"><defs>
      ${symbol('star', '#ffd84d', 'M0-46 14-16l33 4-24 23 6 33L0 28l-29 16 6-33-24-23 33-4z')}
      ${symbol('gem', '#5ddbc4', 'M-28-36h56l21 25L0 45l-49-56z')}
      ${symbol('moon', '#ffb224', 'M-8-44a45 45 0 1 0 52 52A38 38 0 0 1-8-44z')}
    </defs></svg>`,
}
