import { isRecord } from '@/kernel/guards/guards'
import { createSharingStandIn } from '@/platform/browser/sharingStandIns'
import type { ShareOptions } from '@/platform/plugins/sharingPlugins'
import { findPlugin } from '@/platform/shellPlugins'

/** Opens the phone's share sheet. One of the callbacks is called; a dismissed sheet counts as an error. */
export function shareWithOptions(
  options: ShareOptions,
  onSuccess: () => void,
  onError: (error: unknown) => void,
): void {
  const sharing = findPlugin('sharing') ?? createSharingStandIn()
  sharing.shareWithOptions(options, onSuccess, onError)
}

/** Tells a sheet that the customer closed from one that could not open. */
export function isShareDismissed(error: unknown): boolean {
  return isRecord(error) && error.name === 'AbortError'
}
