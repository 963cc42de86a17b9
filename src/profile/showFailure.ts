/*
 * Turns any thrown value into a warning dialog and hands back its handle.
 */
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogHandle, DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'

/** Opens a warning with the failure's message. */
export function showFailure(failure: unknown, options?: DialogOptions): DialogHandle {
  // The caller's options are spread last, so a confirmMessage among them replaces the failure's
  // own, while the preset stays fixed.
  return useDialogs().showDialog({
    presetName: PresetName.ALERT_WARNING,
    options: { confirmMessage: toAbstractError(failure).message, ...options },
  })
}
