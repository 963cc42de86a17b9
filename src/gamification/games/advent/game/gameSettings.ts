/*
 * Gathers the choices and numbers that the catching game runs on. An asset set describes one look
 * of the game: its targets, how they are picked and flown, and what a catch does. The constants
 * below it are shared by all asset sets and are read by the pick rules, the trajectories, the
 * flight and the catch effects.
 */
import type { DensityList } from '@/gamification/games/advent/assets/densityImages'

export enum AdventMapGameTargetPick {
  VARIANT = 'variant',
  SHUFFLE = 'shuffle',
}

export enum AdventMapGameCatchEffect {
  POOF = 'poof',
  GROW_FADE = 'grow-fade',
  EXPLODE = 'explode',
}

export enum AdventMapGameFlightPath {
  HORIZONTAL = 'horizontal',
  VERTICAL = 'vertical',
}

export enum AdventMapGameTargetFacing {
  LEFT = 'left',
  RIGHT = 'right',
}

export enum AdventMapGameDirection {
  RTL = 'rtl',
  LTR = 'ltr',
}

/** A factor on the horizontal scale. */
export enum AdventMapGameFlip {
  NONE = 1,
  MIRRORED = -1,
}

export interface Range {
  min: number
  max: number
}

export interface GameTarget {
  image: string
  /**
   * With null, an EXPLODE catch has nothing to show, and the flight ends at once.
   */
  explosion: { image: string; durationMs: number } | null
}

/** Sizes are in pixels. */
export interface AdventMapGameAssets {
  targets: GameTarget[]
  targetPick: AdventMapGameTargetPick
  /** The direction in which the pictures look as drawn. */
  targetFacing: AdventMapGameTargetFacing
  targetSize: number
  mobileTargetSize: number
  hitSize: number
  /** A horizontal flight ends beyond the screen's edge, and does not fade out. */
  isMobileExitOffscreen: boolean
  /**
   * Divided by a flight's duration to get the share spent fading. Zero keeps the target opaque
   * from the start and makes a GROW_FADE catch end at once.
   */
  fadeMs: number
  flightPath: AdventMapGameFlightPath
  flightDurationMs: Range
  firstLaunchDelayMs: Range
  launchDelayMs: Range
  /** Over a flight, the scale grows from 1 by this much. */
  scaleGrowth: number
  catchEffect: AdventMapGameCatchEffect
  /** The campaign counter that holds the score. */
  counter: string
  counterIcon: string
  achievementImages: DensityList
}

/**
 * The ratios are shares of the arena, and the chances are compared with a random draw from 0 up to
 * 1. VARIANT_INDEX points into the asset set's targets, so their order matters.
 */
export const AdventMapGameFlight = {
  DURATION_MS: 10_000,
  SCALE_GROWTH: 0.3,
  CATCH_SCALE: 2,
  VARIANT_INDEX: 1,
  VARIANT_CHANCE: 0.3,
  FULL_RANDOM_MAX_TARGETS: 2,
  FIRST_DIRECTION_CHANCE: 0.5,
  CONTROL_POINT_FIRST: 0.3,
  CONTROL_POINT_SECOND: 0.7,
  BEND_CENTER: 0.5,
  BEND_RATIO: 0.5,
  OFFSCREEN_EXIT_RATIO: 1.5,
  FRAME_RESET_QUERY_KEY: '_',
}

export const AdventMapGameVerticalFlight = {
  OFFSCREEN: 130,
  X_PADDING_RATIO: 0.15,
  END_X_SPREAD_RATIO: 0.4,
  BEND_RATIO: 0.5,
}

export const AdventMapGameArena = { GAP: 12, MIDDLE: 0.5, FALLBACK_TOP: 72, FALLBACK_BOTTOM: 100 }

/**
 * Equal bounds make a fixed delay: a random draw between 500 and 500 gives 500.
 */
export const AdventMapGameTiming = { DEFAULT: { min: 5000, max: 10_000 }, FAST: { min: 500, max: 500 } }

export const AdventMapGameEffect = {
  SCORE_STEP: 1,
  SCORE_BOUNCE_MS: 180,
  ACHIEVEMENT_DELAY_MS: 1000,
  POOF_MIN_SIZE: 110,
  POOF_SIZE_SPREAD: 30,
  PLUS_ONE_OFFSET_X: 16,
  PLUS_ONE_OFFSET_Y: 20,
}

/**
 * A score must be hit exactly to show its text, and the scores must differ because they become the
 * keys of a map.
 */
export const AdventMapGameAchievement = {
  SHARP_EYE: { score: 10, text: 'TOVU_LANDING_ADVENT_MAP_GAME_TOAST_10' },
  SNIPER: { score: 50, text: 'TOVU_LANDING_ADVENT_MAP_GAME_TOAST_50' },
  ANNIHILATOR: { score: 100, text: 'TOVU_LANDING_ADVENT_MAP_GAME_TOAST_100' },
}
