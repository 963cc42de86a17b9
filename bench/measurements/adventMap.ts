/*
 * Measures how smoothly the bonus map scrolls while a target is in flight. One phone first records
 * frames at rest, then again during swipes, and the share of slow frames is judged against the
 * resting ones.
 */
import { type Measurement, repeat } from '../support/bench'
import { recordFrames, slowFramesRow, slowShareOf } from '../support/frameTimes'
import { type Phone, withPhone } from '../support/openPhone'

const REST_TIME = 1000
/** Well within a flight. */
const MOTION_TIME = 5000
const SWIPE = 600
const SWIPES_A_WAY = 2

async function scrollUnderTarget({ page, devtools, logIn, settle }: Phone): Promise<number> {
  await logIn()
  await page.goto('/#/bonus-calendar')
  const target = page.locator('.game-target__hit')
  await page.getByRole('button', { name: 'Get the gift', exact: true }).waitFor()
  await settle()
  // The resting frames need a moment without a target; the later wait for it to show starts the
  // loaded half.
  await target.waitFor({ state: 'hidden' })
  const atRest = await recordFrames(page, REST_TIME)

  const readPlace = () => page.locator('.map-canvas__scroll').evaluate((map) => map.scrollTop)
  const places = new Set([await readPlace()])
  await target.waitFor()
  // Not awaited here, so that the frames are recorded while the swipes below run.
  const recording = recordFrames(page, MOTION_TIME)
  // Along the screen's edge, where no target flies.
  for (let swipe = 0, end = Date.now() + MOTION_TIME; Date.now() < end; swipe++) {
    // Two swipes down, then two up: swipes 0 and 1 give 0, swipes 2 and 3 give 1, and swipe 4
    // gives 2, which is down again.
    const isDown = Math.floor(swipe / SWIPES_A_WAY) % 2 === 0
    await devtools.send('Input.synthesizeScrollGesture', { x: 4, y: 400, yDistance: isDown ? -SWIPE : SWIPE })
    places.add(await readPlace())
  }
  // Frames of a map that stood still would pass as smooth.
  if (places.size < 2) throw new Error('The map did not scroll')
  return slowShareOf(atRest, await recording)
}

export const measureAdventMap: Measurement = async (bench) => [
  slowFramesRow('map scrolling under a target', await repeat(bench.runs, () => withPhone(bench, scrollUnderTarget))),
]
