import { onBeforeUnmount } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { DialogAction, PresetName } from './dialogEnums'
import type { DialogOptions } from './dialogRecord'
import { usePageDialog } from './usePageDialog'

/** For a page that thanks in a dialog, and is left when that has been read. */
export function useLeavingDialog() {
  const router = useAppRouter()
  const { showPageDialog } = usePageDialog()
  let isMounted = true
  onBeforeUnmount(() => void (isMounted = false))

  /** Ends when the dialog has gone. */
  return function thankAndLeave(options: DialogOptions): Promise<void> {
    const dialog = showPageDialog(PresetName.ALERT_SUCCESS, options)
    // The thanks may come after the customer has left.
    if (isMounted) dialog.subscribe({ [DialogAction.MODAL_CLOSE]: () => router.back() })
    return dialog.promise
  }
}
