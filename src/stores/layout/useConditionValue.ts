/*
 * Looks up a named condition and gives its value as a string or undefined. Entries that are
 * functions are evaluated at each call, so they reflect the state of that moment.
 */
import { toValue } from 'vue'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isInFrame } from '@/kernel/device/embedding'
import { getBuiltinConfig } from '@/kernel/environment/environment'
import { useRootStore } from '@/stores/root/useRootStore'
import { BUILD_VALUES } from '@/vocabulary/buildValues'

const CONDITIONS = {
  ...BUILD_VALUES,
  version: () => getNativeAppConfig().wwwVersion,
  theme: () => getBuiltinConfig().theme.default,
  directLink: () => (useRootStore().isDirectLink ? 'true' : undefined),
  inFrame: () => (isInFrame() ? '1' : undefined),
}

export type ConditionName = keyof typeof CONDITIONS

/** A fact about this build, or about how the page was opened. */
export function useConditionValue(name: ConditionName): string | undefined {
  // Checking own properties also rejects inherited names such as "toString", which a plain lookup
  // would find.
  if (!Object.hasOwn(CONDITIONS, name)) throw new Error(`Undefined env variable: ${name}`)
  return toValue<string | undefined>(CONDITIONS[name])
}
