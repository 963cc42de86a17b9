import { findPlugin } from '@/platform/shellPlugins'

/** Crashes the shell on purpose, to try out its crash reporting. False when the shell cannot do that. */
export function emulateNativeCrash(): boolean {
  const plugin = findPlugin('crashReporting')
  plugin?.nativeCrash()
  return plugin !== undefined
}
