/**
 * Draws the places where matches are played as animated SVG strings. venue sets the common frame,
 * 320 by 180 units, and stacks ground, lines and movers in that order, so the moving parts lie on
 * top. floor and mover make the smallest pieces, while court and hall combine them for sports with
 * similar grounds. A caller looks up VENUES by sport family and has PITCH for families that aren't
 * listed.
 */
const BALL_PATH = 'M160 90 210 40 270 84 190 140 110 120 52 76 120 44z'
/**
 * Crosses the net at x = 160 three times, from 50 to 270, back to 60 and over to 262. The path
 * isn't closed, so the ball jumps to its start when the animation repeats.
 */
const RALLY_PATH = 'M50 60 270 120 60 126 262 56z'

/**
 * Lines are white, unfilled and partly transparent by default, which they inherit from the group;
 * a shape can override this with its own attributes, as the rink does. The arguments go into the
 * markup unescaped, so they must be valid there.
 */
function venue(label: string, ground: string, lines: string, movers: string): string {
  return `
    <svg viewBox="0 0 320 180" role="img" aria-label="${label}">
      ${ground}<g fill="none" stroke="#fff" stroke-opacity=".6">${lines}</g>${movers}
    </svg>`
}

const floor = (color: string) => `<rect width="320" height="180" fill="${color}" />`
/**
 * The circle has no centre of its own and so sits at 0,0, which makes the path's coordinates its
 * actual positions in the frame. A full run takes the given seconds, so a longer path at the same
 * duration moves faster.
 */
const mover = (color: string, seconds: number, path: string, radius = 3.5) =>
  `<circle r="${radius}" fill="${color}"><animateMotion dur="${seconds}s" repeatCount="indefinite" path="${path}" /></circle>`

/**
 * The outline differs by sport, but the thick net at half the width is shared, so the outlines
 * have to be centred on x = 160.
 */
const court = (color: string, lines: string, ball: string) =>
  venue(
    'The court',
    floor(color),
    `<path d="${lines}" /><path d="M160 10v160" stroke-width="3" />`,
    mover(ball, 5, RALLY_PATH),
  )

/**
 * The goal areas are appended to the same path data as the outline, so they must begin with a move
 * command such as M20 38; otherwise they would be drawn on from the end of the centre line.
 */
const hall = (color: string, goalAreas: string, ball: string) =>
  venue(
    'The court',
    floor(color),
    `<path d="M20 14h280v152H20zM160 14v152${goalAreas}" /><circle cx="160" cy="90" r="20" />`,
    mover(ball, 9, BALL_PATH, 4.5),
  )

/** Stands for every sport that has no drawing of its own. */
export const PITCH = venue(
  'The pitch',
  `${floor('#17603f')}<path d="M20 90h280" stroke="#1b6c47" stroke-width="180" stroke-dasharray="28" />`,
  '<path d="M20 14h280v152H20zM160 14v152M20 52h40v76H20M300 52h-40v76h40" /><circle cx="160" cy="90" r="24" />',
  mover('#fff', 14, BALL_PATH),
)

/** Where a match is played, by the family of its sport. */
export const VENUES: Record<string, string> = {
  Tennis: court('#24589c', 'M30 24h260v132H30zM30 40h260M30 140h260M92 40v100M228 40v100M92 90h136', '#e3f24a'),
  TableTennis: court('#1b3f7a', 'M40 28h240v124H40zM40 90h240', '#fff'),
  Volleyball: court('#b8622c', 'M36 26h248v128H36zM119 26v128M201 26v128', '#ffe28a'),
  Basketball: hall(
    '#9c6430',
    'M20 30h20a60 60 0 0 1 0 120H20M300 30h-20a60 60 0 0 0 0 120h20M20 70h52v40H20M300 70h-52v40h52',
    '#ff8a2a',
  ),
  Handball: hall('#2a6b9c', 'M20 38a52 52 0 0 1 0 104M300 38a52 52 0 0 0 0 104', '#fff'),
  IceHockey: venue(
    'The rink',
    `${floor('#143a6c')}<rect x="16" y="12" width="288" height="156" rx="40" fill="#dcebf7" />`,
    `<g stroke-opacity="1"><path d="M160 12v156M40 16v148M280 16v148" stroke="#d1453b" />
      <path d="M116 12v156M204 12v156M140 90a20 20 0 1 0 40 0 20 20 0 1 0-40 0" stroke="#2f6fd0" /></g>`,
    mover('#10131a', 7, BALL_PATH, 3),
  ),
  ESport: venue(
    'The map',
    `${floor('#1d1a45')}<path d="M60 14 270 166" stroke="#27406e" stroke-width="22" />
      <rect x="28" y="132" width="30" height="30" rx="8" fill="#35bfa6" /><rect x="262" y="18" width="30" height="30" rx="8" fill="#f0566a" />`,
    '<path d="M43 132V33h219M58 147h219V48M58 136 262 44" stroke-width="7" stroke-opacity=".2" stroke-linejoin="round" />',
    mover('#35bfa6', 8, 'M58 136 170 86z', 5) +
      mover('#35bfa6', 13, 'M58 147h190z', 5) +
      mover('#f0566a', 9, 'M262 44 150 95z', 5) +
      mover('#f0566a', 12, 'M262 33H90z', 5),
  ),
}
