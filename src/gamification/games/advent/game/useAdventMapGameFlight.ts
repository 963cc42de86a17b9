/*
 * Runs the cycle of a single target: wait, launch, fly, and either reach the end or be caught,
 * after which the next wait begins. The caller starts it with scheduleLaunch and stops it with
 * halt; from then on finish keeps the cycle going. Flight and catch effect share one animation
 * loop and one frame ref, so the first must be stopped before the second starts. The refs returned
 * are all that a view needs to draw the target.
 */
import { type MaybeRefOrGetter, onBeforeUnmount, ref, shallowRef, toValue } from 'vue'
import type { Point } from '@/gamification/games/advent/assets/mapGeometry'
import { Timer } from '@/kernel/time/Timer'
import {
  type AdventMapGameAssets,
  AdventMapGameCatchEffect,
  AdventMapGameDirection,
  AdventMapGameFlight,
  AdventMapGameFlightPath,
  AdventMapGameFlip,
} from './gameSettings'
import {
  buildFrameResetSrc,
  getAdventMapGameFlip,
  getAdventMapGameWarmUpImages,
  getFadeOpacity,
  isInHitWindow,
  pickAdventMapGameTarget,
} from './targetRules'
import {
  type Arena,
  getAdventMapGameHorizontalTrajectory,
  getAdventMapGameVerticalTrajectory,
  getTrajectoryPoint,
  randomBetween,
} from './trajectories'

/** Where the target's centre is now, and how it looks. */
export interface GameFrame extends Point {
  scale: number
  flip: AdventMapGameFlip
  opacity: number
}

interface FlightOptions {
  assets: AdventMapGameAssets
  timings: MaybeRefOrGetter<Pick<AdventMapGameAssets, 'firstLaunchDelayMs' | 'launchDelayMs'>>
  isHalted: MaybeRefOrGetter<boolean>
  getArena(): Arena
  onCatch(position: Point): void
}

const { RTL, LTR } = AdventMapGameDirection

/** Flies one target at a time. Between two flights it asks for no animation frame. */
export function useAdventMapGameFlight({ assets, timings, isHalted, getArena, onCatch }: FlightOptions) {
  const isFlying = ref(false)
  const isHittable = ref(false)
  const isDesktopLayer = ref(false)
  // Replaced as a whole at each step, which is what a shallowRef reacts to. It keeps its last
  // value after a flight.
  const frame = shallowRef<GameFrame>()
  const targetSrc = ref<string>()

  let launchTimer = 0
  let explosionTimer = 0
  let frameHandle = 0
  // Remembered between flights so that horizontal ones alternate; undefined before the first.
  let direction: AdventMapGameDirection | undefined
  // Below zero means that nothing has been launched yet, which selects the delay for the first
  // launch.
  let targetIndex = -1
  let isWarmedUp = false

  function stopAnimation() {
    cancelAnimationFrame(frameHandle)
    Timer.clearTimeout(explosionTimer)
  }

  function endFlight() {
    stopAnimation()
    isFlying.value = false
    isHittable.value = false
    // The remaining pictures are requested once, after the first flight has ended.
    if (isWarmedUp) return
    isWarmedUp = true
    for (const image of getAdventMapGameWarmUpImages(assets.targets, targetIndex)) new Image().src = image
  }

  function scheduleLaunch() {
    // Drops a launch that is already waiting, so repeated calls leave a single timer.
    Timer.clearTimeout(launchTimer)
    if (toValue(isHalted)) return
    const { firstLaunchDelayMs, launchDelayMs } = toValue(timings)
    launchTimer = Timer.setTimeout(launch, randomBetween(targetIndex < 0 ? firstLaunchDelayMs : launchDelayMs))
  }

  function finish() {
    endFlight()
    scheduleLaunch()
  }

  /** Draws the progress from 0 to 1, and then finishes the flight. */
  function animate(duration: number, draw: (progress: number) => void) {
    const startedAt = performance.now()
    function step(time: number) {
      // A frame's time can lie before the moment at which it was requested.
      const progress = Math.min(Math.max((time - startedAt) / duration, 0), 1)
      draw(progress)
      // The handle is renewed at each step, so a cancel hits the frame that is pending now.
      // Progress 1 is drawn before the flight finishes.
      if (progress < 1) frameHandle = requestAnimationFrame(step)
      else finish()
    }
    // Draws at once, so the new position is set before the first animation frame arrives.
    draw(0)
    frameHandle = requestAnimationFrame(step)
  }

  function planRoute(arena: Arena, exitsOffscreen: boolean) {
    if (assets.flightPath === AdventMapGameFlightPath.VERTICAL) {
      const trajectory = getAdventMapGameVerticalTrajectory(arena.xMax - arena.xMin, arena.yMax - arena.yMin)
      return { trajectory, flip: AdventMapGameFlip.NONE }
    }
    // The opposite of the last direction: after LTR comes RTL. Only the first flight is left to
    // chance.
    const isRtl = direction ? direction === LTR : Math.random() < AdventMapGameFlight.FIRST_DIRECTION_CHANCE
    direction = isRtl ? RTL : LTR
    // With a target of 100 pixels this is 150. The arena's left edge then lies at 50, so the
    // centre ends at -100, with the picture wholly off the screen.
    const overshoot = exitsOffscreen ? assets.mobileTargetSize * AdventMapGameFlight.OFFSCREEN_EXIT_RATIO : 0
    return {
      trajectory: getAdventMapGameHorizontalTrajectory(arena, direction, overshoot),
      flip: getAdventMapGameFlip(isRtl, assets.targetFacing),
    }
  }

  function launch() {
    // Checked again because the halted state may have changed during the delay.
    if (isFlying.value || toValue(isHalted)) return
    targetIndex = pickAdventMapGameTarget(assets.targetPick, assets.targets.length, targetIndex)
    const target = assets.targets[targetIndex]
    // An empty list gives index 0 and no target. Nothing flies then, and no further launch is
    // scheduled from here.
    if (!target) return

    const arena = getArena()
    const exitsOffscreen = assets.isMobileExitOffscreen && !arena.isDesktop
    const { trajectory, flip } = planRoute(arena, exitsOffscreen)
    const duration = randomBetween(assets.flightDurationMs)
    // A fade of 500 ms in a flight of 10,000 gives 0.05. Above one half, the fade-in would end
    // after the fade-out begins, and the target could not be hit at all when it has both.
    const fadeInRatio = assets.fadeMs / duration
    const fade = { fadeInRatio, fadeOutRatio: exitsOffscreen ? 0 : fadeInRatio }

    isDesktopLayer.value = arena.isDesktop
    targetSrc.value = buildFrameResetSrc(target.image)
    isFlying.value = true
    animate(duration, (t) => {
      const scale = 1 + assets.scaleGrowth * t
      frame.value = { ...getTrajectoryPoint(trajectory, t), scale, flip, opacity: getFadeOpacity(t, fade) }
      isHittable.value = isInHitWindow(t, fade)
    })
  }

  function halt() {
    Timer.clearTimeout(launchTimer)
    // Called between flights, endFlight would use up the one-time loading of pictures, even before
    // a first target is chosen.
    if (isFlying.value) endFlight()
  }

  function catchTarget() {
    const caught = frame.value
    // A second tap on the same target ends here, as do taps during a fade.
    if (!isHittable.value || !caught) return
    // Otherwise the flight's next step would draw over the catch effect and make the target
    // hittable again.
    stopAnimation()
    isHittable.value = false
    onCatch({ x: caught.x, y: caught.y })

    const explosion = assets.targets[targetIndex]?.explosion
    if (assets.catchEffect === AdventMapGameCatchEffect.EXPLODE && explosion) {
      // The explosion stays where the target was caught, at the same scale, and is fully opaque.
      frame.value = { ...caught, opacity: 1 }
      targetSrc.value = buildFrameResetSrc(explosion.image)
      explosionTimer = Timer.setTimeout(finish, explosion.durationMs)
    } else if (assets.catchEffect === AdventMapGameCatchEffect.GROW_FADE && assets.fadeMs > 0) {
      animate(assets.fadeMs, (progress) => {
        // Grows from the scale at the catch to 2. From 1.2, the halfway point is 1.6, at half of
        // the opacity it had.
        const scale = caught.scale + (AdventMapGameFlight.CATCH_SCALE - caught.scale) * progress
        frame.value = { ...caught, scale, opacity: caught.opacity * (1 - progress) }
      })
    } else {
      finish()
    }
  }

  onBeforeUnmount(() => {
    // Nothing is reset or loaded here, as it would be at the end of a flight; only the pending
    // work is cancelled.
    Timer.clearTimeout(launchTimer)
    stopAnimation()
  })

  return { isFlying, isHittable, frame, targetSrc, isDesktopLayer, scheduleLaunch, halt, catchTarget }
}
