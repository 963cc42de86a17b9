import { computed } from 'vue'
import type { IconName } from '@/vocabulary/icons/IconName'
import type { IconSize } from '@/vocabulary/icons/IconSize'
import { CircleColor, CircleSize, type CircleBackground } from './progressOptions'

export interface VCircularProgressProps {
  /** The progress in per cent. */
  percentage?: number
  circleSize?: CircleSize
  /** The colour of the arc. */
  circleColor?: CircleColor
  /** Tints the track. */
  circleBackground?: CircleBackground
  /** Only the ring, with nothing inside. */
  isSimpleProgress?: boolean
  /** Fills the middle. */
  isIconBackground?: boolean
  /** An icon in place of the percentage. */
  iconName?: IconName
  /** The size of that icon, or of the tick. */
  iconSize?: IconSize
  /** Shows the per-cent sign smaller and quieter. */
  hasPercentStyle?: boolean
  /** The look of the loyalty programme. */
  inLoyaltyProgram?: boolean
}

const NAMED_DIAMETERS: Partial<Record<CircleSize, number>> = {
  [CircleSize.MINI]: 36,
  [CircleSize.DEFAULT]: 56,
  [CircleSize.MEDIUM]: 72,
  [CircleSize.BIG]: 128,
  [CircleSize.SIZE_S]: 48,
  [CircleSize.SIZE_M]: 64,
  [CircleSize.SIZE_L]: 104,
}

/** The red, green and blue of the arc's glow, from 0 to 1. */
const GLOW_COLORS: Record<CircleColor, [number, number, number]> = {
  [CircleColor.DEFAULT]: [1, 0.7, 0.14],
  [CircleColor.WHITE]: [1, 1, 1],
  [CircleColor.YELLOW]: [1, 0.85, 0.3],
  [CircleColor.PURPLE]: [0.49, 0.32, 0.88],
}

function getRing(size: CircleSize) {
  const diameter = NAMED_DIAMETERS[size] ?? Number(size.slice('size-'.length))
  const strokeWidth = Math.max(3, Math.round(diameter / 14))
  const radius = (diameter - strokeWidth) / 2
  return { diameter, strokeWidth, radius, center: diameter / 2, length: 2 * Math.PI * radius }
}

export function useVCircularProgress(props: VCircularProgressProps) {
  const ring = computed(() => getRing(props.circleSize ?? CircleSize.DEFAULT))
  const percentage = computed(() => Math.min(Math.max(props.percentage || 0, 0), 100))
  const relativeProgress = computed(() => percentage.value / 100)

  const shadowMatrix = computed(() => {
    const [red, green, blue] = GLOW_COLORS[props.circleColor ?? CircleColor.DEFAULT]
    return `0 0 0 0 ${red} 0 0 0 0 ${green} 0 0 0 0 ${blue} 0 0 0 0.25 0`
  })

  return {
    ring,
    relativeProgress,
    // Rounded down, so that the tick never shows before the goal is reached.
    shownPercentage: computed(() => Math.floor(percentage.value)),
    dashPattern: computed(() => `${ring.value.length * relativeProgress.value} ${ring.value.length}`),
    shadowMatrix,
  }
}
