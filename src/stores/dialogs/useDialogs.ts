/*
 * Narrows the dialogs store to its functions for showing and closing.
 */
import { useDialogsStore } from './useDialogsStore'

export function useDialogs() {
  const { showDialog, closeDialog, closeAllDialogs } = useDialogsStore()
  return { showDialog, closeDialog, closeAllDialogs }
}
