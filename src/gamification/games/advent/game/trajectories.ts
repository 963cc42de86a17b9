/*
 * Works out where targets may fly and along which curve. An arena is measured first, a trajectory
 * is then drawn at random inside it, and the animation asks for a point on that curve at each step
 * of its progress. Coordinates are viewport pixels and describe the target's centre, so edges have
 * to allow for half of its size.
 */
import type { Point } from '@/gamification/games/advent/assets/mapGeometry'
import { getViewportDimension } from '@/kernel/dom/measurements'
import {
  AdventMapGameArena,
  type AdventMapGameAssets,
  AdventMapGameDirection,
  AdventMapGameFlight,
  AdventMapGameFlightPath,
  AdventMapGameVerticalFlight,
  type Range,
} from './gameSettings'

/** Where a target's centre may go, in pixels of the viewport. */
export interface Arena {
  xMin: number
  xMax: number
  yMin: number
  yMax: number
  isDesktop: boolean
}

/** A cubic Bézier curve. */
export interface Trajectory {
  start: Point
  firstControl: Point
  secondControl: Point
  end: Point
}

const { BEND_CENTER, BEND_RATIO, CONTROL_POINT_FIRST, CONTROL_POINT_SECOND } = AdventMapGameFlight

export const randomBetween = ({ min, max }: Range, random = Math.random) => min + random() * (max - min)

/**
 * At t = 0 the result is exactly p0 and at t = 1 exactly p3, so a flight starts and ends on its
 * planned points. In between, the controls pull the curve without lying on it: at 0.5 the weights
 * are 0.125, 0.375, 0.375 and 0.125.
 */
export function getBezierPoint(t: number, p0: number, p1: number, p2: number, p3: number): number {
  const rest = 1 - t
  return rest ** 3 * p0 + 3 * rest ** 2 * t * p1 + 3 * rest * t ** 2 * p2 + t ** 3 * p3
}

export function getTrajectoryPoint({ start, firstControl, secondControl, end }: Trajectory, t: number): Point {
  return {
    x: getBezierPoint(t, start.x, firstControl.x, secondControl.x, end.x),
    y: getBezierPoint(t, start.y, firstControl.y, secondControl.y, end.y),
  }
}

export function getAdventMapGameArena(
  assets: AdventMapGameAssets,
  top?: Element | null,
  bottom?: Element | null,
): Arena {
  const { viewportWidth: width, viewportHeight: height } = getViewportDimension()
  // A vertical flight takes the whole viewport and ignores the boundaries, because it starts and
  // ends outside the screen.
  if (assets.flightPath === AdventMapGameFlightPath.VERTICAL) {
    return { xMin: 0, xMax: width, yMin: 0, yMax: height, isDesktop: false }
  }
  const { GAP, FALLBACK_TOP, FALLBACK_BOTTOM } = AdventMapGameArena
  // Keeps the picture inside the side edges. In a viewport 390 wide with a target of 120, the
  // centre may go from 60 to 330.
  const half = assets.mobileTargetSize / 2
  return {
    xMin: half,
    xMax: width - half,
    yMin: top ? top.getBoundingClientRect().bottom + GAP : FALLBACK_TOP,
    yMax: (bottom ? bottom.getBoundingClientRect().top - GAP : height - FALLBACK_BOTTOM) - half,
    isDesktop: false,
  }
}

/** From the near half of the arena to its far edge, and `overshoot` pixels beyond. */
export function getAdventMapGameHorizontalTrajectory(
  { xMin, xMax, yMin, yMax }: Arena,
  direction: AdventMapGameDirection,
  overshoot: number,
  random = Math.random,
): Trajectory {
  const width = xMax - xMin
  const middle = xMin + width * AdventMapGameArena.MIDDLE
  const isRtl = direction === AdventMapGameDirection.RTL
  // Starting in the half next to the edge it flies away from leaves at least half the arena to
  // cross. For an arena from 60 to 330 the middle is 195, so a right-to-left flight starts between
  // 195 and 330 and ends at 60 minus the overshoot.
  const startX = randomBetween(isRtl ? { min: middle, max: xMax } : { min: xMin, max: middle }, random)
  const startY = randomBetween({ min: yMin, max: yMax }, random)
  const endY = randomBetween({ min: yMin, max: yMax }, random)
  // Shifts a control point up or down by at most a quarter of the arena's height: for 630 pixels,
  // by up to 157.5. A control point may therefore lie outside the arena. Each call draws anew, so
  // the two bends are independent.
  const bend = () => (random() - BEND_CENTER) * (yMax - yMin) * BEND_RATIO
  return {
    start: { x: startX, y: startY },
    firstControl: { x: xMin + width * CONTROL_POINT_FIRST, y: startY + bend() },
    secondControl: { x: xMin + width * CONTROL_POINT_SECOND, y: endY + bend() },
    end: { x: isRtl ? xMin - overshoot : xMax + overshoot, y: endY },
  }
}

export function getAdventMapGameVerticalTrajectory(width: number, height: number, random = Math.random): Trajectory {
  const vertical = AdventMapGameVerticalFlight
  const margin = width * vertical.X_PADDING_RATIO
  // Gives a signed shift around zero, at most half of the ratio times the width.
  const spread = (ratio: number) => (random() - BEND_CENTER) * width * ratio
  const startX = randomBetween({ min: margin, max: width - margin }, random)
  // The end is not held within the padding. At a width of 400 the start lies between 60 and 340,
  // and the end up to 80 to either side of it.
  const endX = startX + spread(vertical.END_X_SPREAD_RATIO)
  return {
    start: { x: startX, y: -vertical.OFFSCREEN },
    firstControl: { x: startX + spread(vertical.BEND_RATIO), y: height * CONTROL_POINT_FIRST },
    secondControl: { x: endX + spread(vertical.BEND_RATIO), y: height * CONTROL_POINT_SECOND },
    end: { x: endX, y: height + vertical.OFFSCREEN },
  }
}
