/*
 * Works out the share of the way to the next level as a percentage, and bundles it with the texts
 * and picture for the ring.
 */
import { getFormattedPoints } from '@/gamification/vip/path/store/getFormattedPoints'
import { CircleColor } from '@/ui-kit/status/progress/progressOptions'

/** What a level's progress ring shows. */
export function getStatusParams(
  text: string,
  currentPoints: number | null,
  pointsUntilNextLevel: number | null,
  title = '',
  imageSrc = '',
) {
  const points = currentPoints ?? 0
  // With 250 points and 250 still to go the total is 500, so the ring stands at 50. A total of 0
  // gives 0 instead of a division by zero.
  const total = points + getFormattedPoints(pointsUntilNextLevel)
  return {
    progress: { progress: total ? (points * 100) / total : 0, imageSrc, circleColor: CircleColor.YELLOW },
    title,
    text,
  }
}
