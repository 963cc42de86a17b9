import { onBeforeUnmount } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { DialogAction, PresetName } from './dialogEnums'
import type { DialogOptions } from './dialogRecord'
import { useDialogs } from './useDialogs'

/** For a page that thanks in a dialog, and is left when that has been read. */
export function useLeavingDialog() {
  const router = useAppRouter()
  const { showDialog, closeDialog } = useDialogs()
  let dialogId: string | undefined
  let isMounted = true

  onBeforeUnmount(() => {
    isMounted = false
    if (dialogId) closeDialog(dialogId)
  })

  /** Ends when the dialog has gone. */
  return function thankAndLeave(options: DialogOptions): Promise<void> {
    const dialog = showDialog({ presetName: PresetName.ALERT_SUCCESS, options })
    dialogId = dialog.id
    // The thanks may come after the customer has left.
    if (isMounted) dialog.subscribe({ [DialogAction.MODAL_CLOSE]: () => router.back() })
    return dialog.promise
  }
}
