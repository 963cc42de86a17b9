import { isBoolean, isOptionalString, isOptionalNumber, isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { Json } from '@/kernel/json/Json'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import type { LevelProgressProps } from './loyaltyLevels'

export const CASINO_LOYALTY_PROGRAM_LEVEL_KEY = 'casino-loyalty-program-level'

/** The last progress on this device, which a guest is shown. */
export interface CachedProgress {
  progressProps: LevelProgressProps
  background: string
  nextLevelTitle: string
  secondaryText: string
}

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

export function readCachedProgress(): CachedProgress | undefined {
  const stored: unknown = Json.parse(useLocalStorageManager().getItem(CASINO_LOYALTY_PROGRAM_LEVEL_KEY) ?? 'null')
  return isCachedProgress(stored) ? stored : undefined
}

export function writeCachedProgress(progress: CachedProgress): void {
  useLocalStorageManager().setItem(CASINO_LOYALTY_PROGRAM_LEVEL_KEY, JSON.stringify(progress))
}
