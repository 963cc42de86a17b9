/*
 * Push counts as supported exactly when the shell offers the `pushMessaging` plugin.
 */
import { findPlugin } from '@/platform/shellPlugins'

export function isPushSupported(): boolean {
  return !!findPlugin('pushMessaging')
}
