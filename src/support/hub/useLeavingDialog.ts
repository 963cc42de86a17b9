import { useAppRouter } from '@/routing/useAppRouter'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { onBeforeUnmount } from 'vue'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { PresetName } from '@/stores/dialogs/dialogEnums'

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
  return async function thankAndLeave(options: DialogOptions): Promise<void> {
    const dialog = showDialog({ presetName: PresetName.ALERT_SUCCESS, options })
    dialogId = dialog.id
    await dialog.promise
    // Leaving the page closes the dialog too, and must not cost a second step.
    if (isMounted) router.back()
  }
}
