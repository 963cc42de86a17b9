import { isRecord } from '@/kernel/guards/guards'
import { createSharingStandIn } from '@/platform/browser/sharingStandIns'
import type { ShareOptions } from '@/platform/plugins/sharingPlugins'
import { findPlugin } from '@/platform/shellPlugins'

const hasName = (error: unknown, name: string) => isRecord(error) && error.name === name

/** Opens the phone's share sheet. One of the callbacks is called; a dismissed sheet counts as an error. */
export function shareWithOptions(
  options: ShareOptions,
  onSuccess: () => void,
  onError: (error: unknown) => void,
): void {
  const sharing = findPlugin('sharing') ?? createSharingStandIn()
  sharing.shareWithOptions(options, onSuccess, (error) => {
    // The second of a double tap finds the sheet open, and the first will tell how it ends.
    if (!hasName(error, 'InvalidStateError')) onError(error)
  })
}

/** Tells a sheet that the customer closed from one that could not open. */
export function isShareDismissed(error: unknown): boolean {
  return hasName(error, 'AbortError')
}
