/*
 * Brings the server's loyalty answers into one shape, in which numbers are numbers and texts are
 * texts. `readStatus` reads the full answer and leaves to `readPoints` the part that it shares
 * with an event. `LoyaltyStatus` is derived from the result, so a field added there appears in the
 * type as well.
 */
import type { CasinoLoyaltyLevel, CasinoLoyaltyStatusResult } from '@/api/types/casino/loyalty'
import { isString } from '@/kernel/guards/guards'
import { keepReadable } from '@/kernel/guards/readAnswer'

// A field that cannot be shown counts as absent. The socket sends a level's id as text.
const toNumber = (value: unknown) => Number(value) || 0
const toText = (value: unknown) => (isString(value) ? value : undefined)

/**
 * The spread comes first, so that the fields read below replace the raw ones, while others, such
 * as `order`, pass through as they came.
 */
const readLevel = (level: CasinoLoyaltyLevel): CasinoLoyaltyLevel => ({
  ...level,
  id: toNumber(level.id),
  name: toText(level.name),
  imageUrl: toText(level.imageUrl),
  settingsBackground: toText(level.settingsBackground),
  requiredPoints: toNumber(level.requiredPoints),
  multiplier: toNumber(level.multiplier),
  bonusAmount: toNumber(level.bonusAmount),
  bonusPointsCount: toNumber(level.bonusPointsCount),
  freespinCount: toNumber(level.freespinCount),
})

/** What an event tells too. */
export const readPoints = (source: { currentLevelId?: unknown; currentPoints?: unknown; multiplier?: unknown }) => ({
  currentLevelId: toNumber(source.currentLevelId),
  currentPoints: toNumber(source.currentPoints),
  multiplier: toNumber(source.multiplier),
})

/**
 * The full answer holds the current level's id as `id`, so it is handed on under the name that
 * `readPoints` expects.
 */
export const readStatus = (answer: CasinoLoyaltyStatusResult) => ({
  ...readPoints({ ...answer, currentLevelId: answer.id }),
  name: toText(answer.name) ?? '',
  levelSettings: keepReadable(answer.levelSettings).map(readLevel),
})

export type LoyaltyStatus = ReturnType<typeof readStatus>
