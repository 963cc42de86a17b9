/*
 * Finds what share of a wheel's frames are slow while it turns, judged by the frames of the same
 * page at rest. Each run opens its own phone, logs in and records the rest before the tap.
 */
import { type Bench, type Measurement, repeat } from '../support/bench'
import { recordFrames, slowFramesRow, slowShareOf } from '../support/frameTimes'
import { withPhone } from '../support/openPhone'

const REST_TIME = 1000
/** Within a turn. */
const MOTION_TIME = 4500

function spin(bench: Bench, path: string, buttonName: string): Promise<number> {
  bench.backend.reset()
  return withPhone(bench, async ({ page, logIn, settle }) => {
    await logIn()
    await page.goto(`/#${path}`)
    const button = page.getByRole('button', { name: buttonName })
    await button.waitFor()
    await settle()
    const atRest = await recordFrames(page, REST_TIME)

    await button.tap()
    // Recording starts once the spinning class is there, so the wait for the turn to begin adds no
    // frames.
    await page.locator('[class*="__spinner--spinning"]').waitFor()
    return slowShareOf(atRest, await recordFrames(page, MOTION_TIME))
  })
}

export const measureWheels: Measurement = async (bench) => [
  slowFramesRow('six-wedge wheel', await repeat(bench.runs, () => spin(bench, '/wheel-of-fortune', 'Spin the wheel'))),
  slowFramesRow('campaign wheel', await repeat(bench.runs, () => spin(bench, '/fortune-wheel', 'Lucky spin'))),
]
