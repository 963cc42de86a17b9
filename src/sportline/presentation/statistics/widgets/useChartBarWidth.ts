import { computed } from 'vue'
import { getSafePercentage, roundToPrecision } from '@/kernel/values/numbers'

/** The three values are weights: they need not add up to 100. */
export interface ChartBarWeights {
  /** The decimals of the labels. */
  toFixed?: number
  /** The host's weight. */
  homePercentage?: number | null
  /** The weight of the draws. */
  drawPercentage?: number | null
  /** The guest's weight. */
  awayPercentage?: number | null
}

const toFixedPercentage = (weight: number, decimals?: number) => `${roundToPrecision(weight, decimals)}%`

export function useChartBarWidth(weights: Readonly<ChartBarWeights>) {
  const home = () => weights.homePercentage || 0
  const draw = () => weights.drawPercentage || 0
  const away = () => weights.awayPercentage || 0
  const isEmpty = computed(() => !home() && !draw() && !away())

  const widthOf = (weight: () => number, ofEmptyBar: number) =>
    computed(() => (isEmpty.value ? ofEmptyBar : getSafePercentage(weight(), home() + draw() + away())))
  const labelOf = (weight: () => number) =>
    computed(() => (weight() > 0 ? toFixedPercentage(weight(), weights.toFixed) : undefined))

  return {
    isEmpty,
    homeChartWidth: widthOf(home, 50),
    drawsChartWidth: widthOf(draw, 0),
    awayChartWidth: widthOf(away, 50),
    homePercentageLabel: labelOf(home),
    drawPercentageLabel: labelOf(draw),
    awayPercentageLabel: labelOf(away),
  }
}
