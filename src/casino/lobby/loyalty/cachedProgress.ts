/*
 * Keeps the last loyalty progress in the device's storage under one key. Writing takes a complete
 * record, while reading passes a guard along, since what lies in storage may be broken or have
 * another shape.
 */
import { isBoolean, isOptionalString, isOptionalNumber, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import type { LevelProgressProps } from './loyaltyLevels'

export const CASINO_LOYALTY_PROGRAM_LEVEL_KEY = 'casino-loyalty-program-level'

/** The last progress on this device, which a guest is shown. */
export interface CachedProgress {
  progressProps: LevelProgressProps
  background: string
  nextLevelTitle: string
  secondaryText: string
}

/**
 * The nested record has a guard of its own, so a null in the place of `progressProps` is refused
 * too.
 */
const isCachedProgress = bindIsValidInterface<CachedProgress>({
  progressProps: bindIsValidInterface<LevelProgressProps>({
    progress: isOptionalNumber,
    imageSrc: isOptionalString,
    isInactive: isBoolean,
  }),
  background: isString,
  nextLevelTitle: isString,
  secondaryText: isString,
})

export const readCachedProgress = () => readStored(CASINO_LOYALTY_PROGRAM_LEVEL_KEY, isCachedProgress)
export const writeCachedProgress = (progress: CachedProgress) => writeStored(CASINO_LOYALTY_PROGRAM_LEVEL_KEY, progress)
