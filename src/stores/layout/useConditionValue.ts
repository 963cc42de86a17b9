import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isInFrame } from '@/kernel/device/embedding'
import { getBuiltinConfig } from '@/kernel/environment/environment'
import { useRootStore } from '@/stores/root/useRootStore'

const CONDITIONS = {
  product: () => 'qx',
  rendering: () => 'csr',
  version: () => getNativeAppConfig().wwwVersion,
  platform: () => 'cordova',
  modernity: () => 'legacy',
  env: () => 'prod',
  skin: () => 'mirk',
  style: () => 'mirk',
  os: () => 'android',
  layout: () => 'phone',
  browser: () => 'chrome',
  theme: () => getBuiltinConfig().theme.default,
  directLink: () => (useRootStore().isDirectLink ? 'true' : undefined),
  inFrame: () => (isInFrame() ? '1' : undefined),
}

export type ConditionName = keyof typeof CONDITIONS

/** A fact about this build, or about how the page was opened. */
export function useConditionValue(name: ConditionName): string | undefined {
  if (!Object.hasOwn(CONDITIONS, name)) throw new Error(`Undefined env variable: ${name}`)
  return CONDITIONS[name]()
}
