import { onBeforeUnmount } from 'vue'
import type { PresetName } from './dialogEnums'
import type { DialogOptions } from './dialogRecord'
import { useDialogs } from './useDialogs'

/** For a page's own dialogs. Each replaces the one before, so a double tap queues none twice; the last goes with the page. */
export function usePageDialog() {
  const { showDialog, closeDialog } = useDialogs()
  let lastId = ''
  const closePageDialog = () => closeDialog(lastId)

  function showPageDialog(presetName: PresetName, options: DialogOptions) {
    closePageDialog()
    const dialog = showDialog({ presetName, options })
    lastId = dialog.id
    return dialog
  }

  onBeforeUnmount(closePageDialog)

  return { showPageDialog, closePageDialog }
}
