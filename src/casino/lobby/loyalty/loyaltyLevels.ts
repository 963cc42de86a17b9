import type { CasinoLoyaltyLevel } from '@/api/types/casino/loyalty'
import { bonusCurrency } from '@/stores/money/Currency'
import type { MoneyFormatter } from '@/stores/money/useFormatMoney'

export enum CasinoLoyaltyProgramLevelStatus {
  SUCCESS = 'success',
  PROCESS = 'process',
  LOCK = 'lock',
}

export interface CasinoLoyaltyLevelWithStatus extends CasinoLoyaltyLevel {
  status: CasinoLoyaltyProgramLevelStatus
  /** In per cent, on the level that is under way. */
  progress?: number
}

export interface LevelProgressProps {
  progress?: number
  imageSrc?: string
  isInactive: boolean
}

export function levelSettingsById<Level extends { id: number }>(id: number | undefined, levels: readonly Level[]) {
  return levels.find((level) => level.id === id)
}

export function getProgressProps(
  progress?: number,
  imageSrc?: string | null,
  status?: CasinoLoyaltyProgramLevelStatus,
): LevelProgressProps {
  return { progress, imageSrc: imageSrc ?? undefined, isInactive: status !== CasinoLoyaltyProgramLevelStatus.SUCCESS }
}

export function getCurrentPointsToString(points: number | null | undefined, formatMoney: MoneyFormatter): string {
  const digits = { minimumFractionDigits: 2, maximumFractionDigits: 2 }
  return formatMoney(points ?? 0, { currency: bonusCurrency, hideCurrency: true, ...digits })
}

export function getRemainingPoints(points: number | null | undefined, formatMoney: MoneyFormatter): string {
  return formatMoney(points ?? 0, { currency: bonusCurrency })
}

/** In per cent. At the last level it is measured from nothing, and passes 100. */
export function getLevelProgress(
  points: number,
  isFirstLevel: boolean,
  current?: Partial<CasinoLoyaltyLevel>,
  next?: CasinoLoyaltyLevel,
): number {
  const target = (next ?? current)?.requiredPoints ?? 0
  if (isFirstLevel && target) return (points * 100) / target
  const base = next ? (current?.requiredPoints ?? 0) : 0
  return ((points - base) * 100) / (target - base || 1)
}

/** The levels that can be earned, which the first cannot: those reached, the one under way, and the rest. */
export function getLevelsWithStatus(
  levels: readonly CasinoLoyaltyLevel[],
  currentOrder: number,
  points: number,
  progress: number,
): CasinoLoyaltyLevelWithStatus[] {
  const { SUCCESS, PROCESS, LOCK } = CasinoLoyaltyProgramLevelStatus
  const isReached = ({ requiredPoints }: CasinoLoyaltyLevel) => (requiredPoints ?? 0) <= points
  return [
    ...levels.filter((level) => level.order !== 1 && isReached(level)).map((level) => ({ ...level, status: SUCCESS })),
    ...levels
      .filter((level) => level.order === currentOrder + 1 && !isReached(level))
      .map((level) => ({ ...level, status: PROCESS, progress })),
    // Points that jump over a level reach it before the server has moved the customer up.
    ...levels
      .filter((level) => (level.order ?? 0) > currentOrder + 1 && !isReached(level))
      .map((level) => ({ ...level, status: LOCK })),
  ]
}
