/*
 * Checks the pick rules directly and the flight through a mounted host, with timers, animation
 * frames and the performance clock faked. The launch helper fixes both delays at 500 ms and the
 * arena at 270 by 630 pixels, so positions and moments can be worked out by hand. Each test then
 * advances the clock and reads the flight's refs.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { buildMirkMapAssets } from '@/gamification/games/advent/assets/mapAssets'
import {
  type AdventMapGameAssets,
  AdventMapGameCatchEffect,
  AdventMapGameFlightPath,
  AdventMapGameTargetPick,
  AdventMapGameTiming,
} from './gameSettings'
import { pickAdventMapGameTarget } from './targetRules'
import { useAdventMapGameFlight } from './useAdventMapGameFlight'

const { SHUFFLE, VARIANT } = AdventMapGameTargetPick
const PAUSE = AdventMapGameTiming.FAST

/** Returns with the first target just launched. */
function launch(changes: Partial<AdventMapGameAssets> = {}) {
  vi.useFakeTimers({
    toFake: ['setTimeout', 'clearTimeout', 'requestAnimationFrame', 'cancelAnimationFrame', 'performance'],
  })
  onTestFinished(() => void vi.useRealTimers())
  const { game } = buildMirkMapAssets()
  if (!game) throw new Error('The asset set has no game')
  const onCatch = vi.fn()
  let flight!: ReturnType<typeof useAdventMapGameFlight>
  // The flight registers an unmount hook, so it has to be created within a component's setup.
  const host = mount({
    setup() {
      flight = useAdventMapGameFlight({
        assets: { ...game, ...changes },
        timings: { firstLaunchDelayMs: PAUSE, launchDelayMs: PAUSE },
        isHalted: false,
        getArena: () => ({ xMin: 60, xMax: 330, yMin: 70, yMax: 700, isDesktop: false }),
        onCatch,
      })
      return () => null
    },
  })
  flight.scheduleLaunch()
  // The delay's bounds are equal, so the launch fires exactly now, and its first frame is drawn in
  // the same call.
  vi.advanceTimersByTime(PAUSE.min)
  return { ...flight, onCatch, host }
}

test.each([
  { pick: VARIANT, count: 1, previous: 0, draw: 0.9, index: 0 },
  { pick: VARIANT, count: 2, previous: 1, draw: 0.9, index: 1 },
  { pick: VARIANT, count: 3, previous: 0, draw: 0.1, index: 1 },
  { pick: VARIANT, count: 3, previous: 1, draw: 0.1, index: 0 },
  { pick: SHUFFLE, count: 3, previous: 1, draw: 0.5, index: 2 },
  { pick: SHUFFLE, count: 3, previous: -1, draw: 0.5, index: 1 },
])('$pick of $count after $previous, drawing $draw, picks $index', ({ pick, count, previous, draw, index }) => {
  expect(pickAdventMapGameTarget(pick, count, previous, () => draw)).toBe(index)
})

test('flights alternate, face their way, and leave no timer after a halt or an unmount', () => {
  const { frame, isFlying, halt, scheduleLaunch, host } = launch()
  // The steps suit flights of about 10,000 ms. The first lands in the 500 ms pause after the first
  // flight, the second in the pause after the next one.
  const ends = [10_100, 10_500].map((time) => {
    vi.advanceTimersByTime(time)
    expect(isFlying.value).toBe(false)
    return [frame.value?.x, frame.value?.flip]
  })
  // The first direction is random, so the two ends may come in either order. They are the arena's
  // side edges, 60 and 330, with no overshoot.
  expect(ends).toEqual(
    expect.arrayContaining([
      [60, 1],
      [330, -1],
    ]),
  )

  halt()
  expect(vi.getTimerCount()).toBe(0)
  scheduleLaunch()
  // The launch comes after 500 ms, so the unmount hits a target in mid-flight and must cancel its
  // animation frame.
  vi.advanceTimersByTime(1000)
  host.unmount()
  expect(vi.getTimerCount()).toBe(0)
})

test('a vertical flight falls from above the screen to below it', () => {
  const { frame } = launch({ flightPath: AdventMapGameFlightPath.VERTICAL })
  expect(frame.value?.y).toBe(-130)
  vi.advanceTimersByTime(10_100)
  // The arena is 630 high, and the flight ends 130 pixels below it.
  expect(frame.value).toMatchObject({ y: 630 + 130, scale: 1.3 })
})

test.each([
  { catchEffect: AdventMapGameCatchEffect.POOF, lingers: false },
  { catchEffect: AdventMapGameCatchEffect.GROW_FADE, lingers: true },
  { catchEffect: AdventMapGameCatchEffect.EXPLODE, lingers: true },
])('$catchEffect: a target is caught once, and not while it fades in', ({ catchEffect, lingers }) => {
  const targets = [{ image: 'cow.svg', explosion: { image: 'bang.svg', durationMs: 1000 } }]
  const { catchTarget, onCatch, isFlying } = launch({ catchEffect, targets, fadeMs: 1000 })
  // At progress 0 the opacity is still 0 and the target lies outside the hit window.
  catchTarget()
  expect(onCatch).not.toHaveBeenCalled()

  vi.advanceTimersByTime(2000)
  // Over a flight of 10,000 ms the fade takes a tenth, so progress 0.2 is inside the window.
  catchTarget()
  catchTarget()
  expect(onCatch).toHaveBeenCalledOnce()
  expect(isFlying.value).toBe(lingers)
  vi.advanceTimersByTime(1100)
  // The states have swapped. A poof ended its flight at once, and the next began 500 ms later; the
  // other effects took 1000 ms, so their next launch is still 400 ms away.
  expect(isFlying.value).toBe(!lingers)
})
