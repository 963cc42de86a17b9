/*
 * Holds the decisions of a flight that need no component: which target comes next, whether its
 * picture is mirrored, how opaque it is and when it can be hit. The flight calls these with its
 * own state, such as the previous index, and keeps the results itself. Random draws can be passed
 * in, which makes the pick testable.
 */
import {
  AdventMapGameFlight,
  AdventMapGameFlip,
  AdventMapGameTargetFacing,
  AdventMapGameTargetPick,
  type GameTarget,
} from './gameSettings'

/** Shares of a flight's progress. */
export interface Fade {
  fadeInRatio: number
  fadeOutRatio: number
}

export function pickAdventMapGameTarget(
  pick: AdventMapGameTargetPick,
  count: number,
  previous: number,
  random = Math.random,
): number {
  const { FULL_RANDOM_MAX_TARGETS, VARIANT_CHANCE, VARIANT_INDEX } = AdventMapGameFlight
  const anyOf = (size: number) => Math.floor(random() * size)
  if (count < 2) return 0
  if (count <= FULL_RANDOM_MAX_TARGETS) return anyOf(count)
  if (pick === AdventMapGameTargetPick.VARIANT) {
    // After the variant comes target 0, so the variant does not fly twice in a row. After target
    // 0, a draw of 0.1 is below 0.3 and gives index 1.
    return previous !== VARIANT_INDEX && random() < VARIANT_CHANCE ? VARIANT_INDEX : 0
  }
  if (previous < 0 || previous >= count) return anyOf(count)
  // Draws among the others and steps over the previous index, so no target repeats at once. With 3
  // targets, previous 1 and a draw of 0.5, the draw gives 1, which moves up to 2.
  const other = anyOf(count - 1)
  return other >= previous ? other + 1 : other
}

export function getAdventMapGameFlip(isRtl: boolean, facing: AdventMapGameTargetFacing): AdventMapGameFlip {
  // A picture facing left is kept when flying right to left and mirrored when flying left to
  // right; for one facing right it is the reverse.
  return isRtl === (facing === AdventMapGameTargetFacing.LEFT) ? AdventMapGameFlip.NONE : AdventMapGameFlip.MIRRORED
}

/** The pictures that the first flight has not loaded. */
export function getAdventMapGameWarmUpImages(targets: readonly GameTarget[], current: number): string[] {
  const images = targets.flatMap(({ image, explosion }, index) => [
    ...(index === current ? [] : [image]),
    ...(explosion ? [explosion.image] : []),
  ])
  return [...new Set(images)]
}

/** A new address, so that an animated picture starts from its first frame. */
export function buildFrameResetSrc(url: string): string {
  return `${url}${url.includes('?') ? '&' : '?'}${AdventMapGameFlight.FRAME_RESET_QUERY_KEY}=${Date.now()}`
}

export function getFadeOpacity(t: number, { fadeInRatio, fadeOutRatio }: Fade): number {
  // A ratio of 0 means no fade on that side and also avoids a division by zero. With a fade-in of
  // 0.1, progress 0.05 gives an opacity of 0.5.
  return Math.max(0, Math.min(1, fadeInRatio ? t / fadeInRatio : 1, fadeOutRatio ? (1 - t) / fadeOutRatio : 1))
}

export const isInHitWindow = (t: number, fade: Fade) => t >= fade.fadeInRatio && t <= 1 - fade.fadeOutRatio

let reducedMotion: MediaQueryList | undefined

export function isReducedMotionPreferred(): boolean {
  if (typeof window === 'undefined') return false
  return (reducedMotion ??= matchMedia('(prefers-reduced-motion: reduce)')).matches
}
