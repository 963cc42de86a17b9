/*
 * Shows the dialogs about a customer's wallets and holds two small helpers for their buttons, one
 * leaving fullscreen and one opening the deposits page. A dialog is tied to the login by a watcher
 * that lives exactly as long as the dialog's promise is pending.
 */
import { type Component, markRaw, watch } from 'vue'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import type { DialogHandle } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { DialogComponent, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** It outlives the game's page, but not the login: a countdown would end the bonus in the next customer's name. */
export function queueWalletModal(customComponent: Component, props?: object): DialogHandle {
  const { showDialog, closeDialog } = useDialogs()
  const dialog = showDialog({
    presetName: PresetName.CUSTOM,
    options: {
      modalComponent: DialogComponent.CustomModal,
      width: ModalWidth.SMALL,
      customComponent: markRaw(customComponent),
      props,
    },
  })
  // Runs synchronously, so the dialog is closed within the logout itself and not in a later flush,
  // when another customer's state might already be in place.
  const stopLogoutWatch = watch(useIsLoggedIn().isLoggedIn, (isLoggedIn) => isLoggedIn || closeDialog(dialog.id), {
    flush: 'sync',
  })
  // Without this each dialog shown would leave a watcher behind whenever it was called outside a
  // component's setup.
  void dialog.promise.then(stopLogoutWatch)
  return dialog
}

export function leaveFullscreen(): void {
  const fullscreen = useAppFullscreenStore()
  if (fullscreen.isAppInFullscreenMode) void fullscreen.exitFromFullscreen()
}

export function openDeposits() {
  return useAppRouter().push({ name: RouteName.DEPOSITS })
}
