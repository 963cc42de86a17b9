// The things that stand in the winter landscape. Each has its foot at 0 0, and all are flat: no filter, no mask.

const SNOW = '#f4f8ff'
const SHADE = '#d3defb'
/**
 * Shared by window panes, the round gable window and a third of the bauble colours.
 */
const LIGHT = '#ffd36b'

/**
 * Centred on 0 0, so it lies around the foot. A radius of 78 gives a height of about 17 either
 * way, which reads as flat ground.
 */
const shadow = (radius: number) => `<ellipse rx="${radius}" ry="${radius / 4.5}" fill="#3a3f9e" opacity=".22"/>`

/**
 * One layer of a tree, with its base at y and its tip above, as y grows downwards: base -32 and
 * height 104 put the tip at -136. The pair of colours is for the whole layer and for its right
 * half.
 */
function tier(y: number, half: number, height: number, [lit, dark]: string[]): string {
  const top = y - height
  // The same 0.62 is used for the height of the snow, so the cap keeps the slope of the branches.
  // Its three scallops are two thirds of this wide each, and together lead from the right edge to
  // the left.
  const cap = half * 0.62
  // The base curve passes its middle at y + 11, and the dark half uses exactly the right part of
  // that curve, so their edges meet. Rounding is done once on the joined text: 47.12 becomes 47.1.
  return (
    `<path fill="${lit}" d="M0 ${top}L${half} ${y}Q0 ${y + 22} ${-half} ${y}z"/>` +
    `<path fill="${dark}" d="M0 ${top}L${half} ${y}Q${half / 2} ${y + 11} 0 ${y + 11}z"/>` +
    `<path fill="${SNOW}" d="M0 ${top - 3}l${cap} ${height * 0.62}q${-cap / 3} 14 ${-cap / 1.5} 0q${-cap / 3} 20 ${-cap / 1.5} 0q${-cap / 3} 14 ${-cap / 1.5} 0z"/>`
  ).replace(/\d+\.\d{2,}/g, (number) => Number(number).toFixed(1))
}

/**
 * The layers go from the bottom up, so each upper one overlaps the tip of the one below: the
 * second starts at -88, the first ends at -136. The highest branches reach -216.
 */
const pine = (...greens: string[]) =>
  `${shadow(78)}<path fill="#4a3560" d="M-10 2v-40h20V2z"/>${tier(-32, 76, 104, greens)}${tier(-88, 60, 90, greens)}${tier(-140, 42, 76, greens)}`

/**
 * Needs the gradient of GLOW in the same SVG, since the fill refers to it by its id.
 */
const glow = (y: number, radius: number) => `<circle cy="${y}" r="${radius}" fill="url(#glow)"/>`

/**
 * The bars are drawn in one path: down the middle at x + 20, then back to the left edge at half
 * height, 21, and across.
 */
const pane = (x: number, y: number) =>
  `<rect x="${x}" y="${y}" width="40" height="42" rx="5" fill="${LIGHT}"/><path stroke="#a3561f" stroke-width="4" d="M${x + 20} ${y}v42m-20-21h40"/>`

/**
 * Painted from back to front: the wall hides the foot of the chimney, and the roof hides the upper
 * ends of the wall. The snow on the roof lies 16 to 18 higher than the dark beam, which leaves the
 * beam visible below it. The panes at -94 and 54 are 40 wide, so they mirror each other.
 */
const cabin = (wall: string, logs: string) =>
  `${shadow(160)}<ellipse cy="26" rx="190" ry="62" fill="url(#glow)"/><g fill="#fff" opacity=".55"><circle cx="76" cy="-278" r="15"/><circle cx="96" cy="-312" r="21"/><circle cx="130" cy="-346" r="27"/></g>` +
  `<path fill="#54406e" d="M52-244h38v80H52z"/><rect x="46" y="-256" width="50" height="18" rx="9" fill="${SNOW}"/>` +
  `<path fill="${wall}" d="M-116 0v-126L0-226l116 100V0z"/><path stroke="${logs}" stroke-width="5" d="M-116-24h232m-232-28h232m-232-28h232m-232-28h232m-214-28h196m-164-28h132"/>` +
  `<g fill="none" stroke-linecap="round" stroke-linejoin="round"><path stroke="#3b2a55" stroke-width="26" d="M-134-108 0-224l134 116"/><path stroke="${SNOW}" stroke-width="34" d="M-136-124 0-242l136 118"/></g>` +
  `${pane(-94, -88)}${pane(54, -88)}<circle cy="-150" r="17" fill="${LIGHT}"/><path fill="#3b2a55" d="M-26 0v-66a26 26 0 0 1 52 0V0z"/><circle cy="-62" r="11" fill="none" stroke="#37b58a" stroke-width="7"/>` +
  `<path fill="${SNOW}" d="M-140 8q20-34 60-18t46 18zm176 0q24-24 54-20t52 20z"/>`

/**
 * Points on the pine at size 1, in three rows that match its three layers. A change to the layers
 * in pine calls for new points here.
 */
const BAUBLES = [
  [-44, -40],
  [-8, -30],
  [34, -40],
  [-32, -94],
  [4, -86],
  [36, -98],
  [-18, -144],
  [18, -146],
]
/**
 * The three colours take turns, so baubles 0, 3 and 6 share the first one.
 */
const baubles = BAUBLES.map(
  ([x, y], index) => `<circle cx="${x}" cy="${y}" r="6.5" fill="${['#ff5f6d', LIGHT, '#8fe3ff'][index % 3]}"/>`,
)

/**
 * Each key is also the id that a placed thing refers to, and the drawing becomes a group under
 * that id. Drawings may use the glow but not each other: the search for used things reads the
 * content of a picture, not the drawings, so a nested one would stay undefined.
 */
export const SCENERY = {
  pine: pine('#23808c', '#175a78'),
  fir: pine('#3a62b0', '#2a4590'),
  cabin: cabin('#c2504f', '#9c3a48'),
  lodge: cabin('#a8683f', '#824b38'),
  festive: `${glow(-110, 190)}${pine('#1f9a7a', '#14706c')}${baubles.join('')}${glow(-226, 56)}<path fill="#ffc233" d="m0-250 7 15 17 2-13 12 4 17-15-9-15 9 4-17-13-12 17-2z"/>`,
  lantern: `<ellipse rx="96" ry="34" fill="url(#glow)"/>${glow(-138, 92)}<path fill="#2b2a66" d="M-5 0v-116H5V0zm-10 4v-14h30V4zm-11-160 26-22 26 22z"/><path fill="#fff0b8" stroke="#2b2a66" stroke-width="5" d="M-18-156h36l-6 40h-24z"/>`,
  snowman: `${shadow(62)}<path stroke="#4a3560" stroke-width="6" stroke-linecap="round" d="m-30-96-44-26m104 26 42-32"/><circle cy="-42" r="48" fill="${SHADE}"/><circle cx="-5" cy="-46" r="42" fill="#fff"/><circle cy="-116" r="33" fill="#fff"/><path fill="#e8455a" d="M-32-98q32 16 64 0l2 14-10 4 6 38H14l-4-34q-24 2-44-8z"/><path fill="#2b2a66" d="M-36-138v-10h14v-34h44v34h14v10z"/><g fill="#2b2a66"><circle cx="-13" cy="-123" r="4"/><circle cx="9" cy="-123" r="4"/><circle cx="-6" cy="-56" r="4.5"/><circle cx="-6" cy="-34" r="4.5"/></g><path fill="#ff8a2a" d="m-2-118-28 9 28 3z"/>`,
  deer: `${shadow(66)}<g fill="none" stroke-linecap="round" stroke-linejoin="round"><path stroke="#7a4a3c" stroke-width="11" d="M-34-60V0m20-60 4 58m38-58-4 58m20-58 6 60"/><path stroke="#a8683f" stroke-width="46" d="M-24-76h56"/><path stroke="#a8683f" stroke-width="26" d="m-32-84-14-44-24 8"/><path stroke="#fff3dc" stroke-width="6" d="m-46-142-12-44m6 22-20-8m34 30 16-44m-8 22 22-6"/><path stroke="#fff" stroke-width="12" d="m54-88 8-8"/></g><circle cx="-82" cy="-118" r="7" fill="#e8455a"/><circle cx="-54" cy="-130" r="3.5" fill="#2b2a66"/>`,
  pond: `<path fill="${SNOW}" d="M-250-10c0-90 130-120 250-106s250 20 250 110S110 120-20 114-250 80-250-10z"/><path fill="#4f8fdc" d="M-226-6c0-74 116-100 226-88s226 16 226 90S100 98-18 94-226 66-226-6z"/><path fill="#7cc4f2" d="M-222 8c10-66 116-84 222-72s212 10 222 72C200 76 100 98-18 94S-210 66-222 8z"/><g fill="none" stroke="#e6f7ff" stroke-linecap="round"><path stroke-width="9" d="m-150 20 60-46m-30 66 110-80" opacity=".7"/><path stroke-width="4" d="M0 56c70-20 170-30 150-62S60 0 90 36s60 20 80 4"/></g>`,
  rocks: `${shadow(62)}<path fill="#5a5fa8" d="m-56 0 10-44 36-18 30 22L28 0zM18 2l8-28 22-6L62 2z"/><path fill="${SNOW}" d="m-50-38 4-10 36-19 34 24q-12 12-24 2-16 16-28 2-12 10-22 1z"/>`,
  fence: `<g stroke-linecap="round"><path stroke="#6d4a5e" stroke-width="12" d="M-90 0v-62M-30 4v-62M30 4v-62M90 0v-62M-104-20q104 12 208 0m-208-26q104 12 208 0"/><path stroke="${SNOW}" stroke-width="14" d="M-93-68h6m54 4h6m54 0h6m54-4h6"/></g>`,
  drift: `<path fill="#5560c0" opacity=".13" d="M-190 0q190 46 380 0z"/><path fill="#fff" opacity=".3" d="M-190 0c70-10 90-62 170-56S110-10 190 0Q0 18-190 0z"/>`,
}

/**
 * Follows the keys above, so a new drawing can be placed at once and a misspelt name fails the
 * type check.
 */
export type Thing = keyof typeof SCENERY

/**
 * Without units of its own the gradient fits the box of each shape, so the same one serves round
 * lamps and the flat light on the ground.
 */
export const GLOW = `<radialGradient id="glow"><stop stop-color="#ffe08a" stop-opacity=".8"/><stop offset="1" stop-color="#ffe08a" stop-opacity="0"/></radialGradient>`

/** The night above a horizon, 1500 wide, with the moon and two ranges of mountains. */
export function drawSky(horizon: number, moon: string, random: () => number): string {
  // The number grows with the height of the sky: a horizon of 900 gives 100 stars, one of 1560
  // gives 173. Each star takes three random numbers.
  const stars = Array.from({ length: Math.round(horizon / 9) }, () => {
    // The lowest 300 units above the horizon stay without stars.
    const [x, y] = [random() * 1500, random() * (horizon - 300)].map(Math.round)
    return `<circle cx="${x}" cy="${y}" r="${2 + Math.floor(random() * 4)}"/>`
  })
  // Drawn 100 high and 220 wide with its foot on the horizon, then scaled: a height of 400 gives a
  // mountain 880 wide.
  const peak = (x: number, height: number) =>
    `<g transform="translate(${x} ${horizon}) scale(${height / 100})"><path fill="#5559b8" d="M-110 0 0-100 110 0z"/><path fill="#3e4099" d="M0-100 110 0H26L4-40l10-22z"/><path fill="${SHADE}" d="m0-100 40 36-15-3-9 13-13-12-13 14-9-14-21 2z"/><path fill="#a3aee8" d="m0-100 40 36-15-3-9 13-7-14z"/></g>`
  // Later parts cover earlier ones, so the mountains hide the aurora and the moon where they meet.
  // The aurora is moved with the horizon, by 20 for 900 and by 680 for 1560. The ids allow one sky
  // in an SVG.
  return (
    `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="#12143a"/><stop offset=".6" stop-color="#33308a"/><stop offset="1" stop-color="#9a6fc8"/></linearGradient>` +
    `<linearGradient id="aurora" x2="0" y2="1"><stop stop-color="#5ff2c4" stop-opacity="0"/><stop offset="1" stop-color="#5ff2c4" stop-opacity=".42"/></linearGradient>` +
    `<path fill="url(#sky)" d="M-9-9h1518v${horizon + 9}H-9z"/><g fill="#fff" opacity=".75">${stars.join('')}</g>` +
    `<path fill="url(#aurora)" transform="translate(0 ${horizon - 880})" d="M-9 200C300 20 520 300 860 160s480-120 650-60v240c-200-90-380-20-620 70S320 260-9 470z"/>` +
    `<g transform="translate(${moon})"><circle r="230" fill="url(#glow)" opacity=".5"/><path fill="#ffc94d" d="M8-92a92 92 0 1 0 82 114A76 76 0 0 1 8-92z"/></g>` +
    [peak(1060, 330), peak(460, 400), peak(90, 310), peak(1400, 380), peak(790, 230)].join('')
  )
}
