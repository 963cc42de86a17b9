import { type Component, markRaw } from 'vue'
import type { DialogHandle } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { DialogComponent, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function queueWalletModal(customComponent: Component, props?: object): DialogHandle {
  return useDialogs().showDialog({
    presetName: PresetName.CUSTOM,
    options: {
      modalComponent: DialogComponent.CustomModal,
      width: ModalWidth.SMALL,
      customComponent: markRaw(customComponent),
      props,
    },
  })
}

export function leaveFullscreen(): void {
  const fullscreen = useAppFullscreenStore()
  if (fullscreen.isAppInFullscreenMode) void fullscreen.exitFromFullscreen()
}

export function openDeposits() {
  return useAppRouter().push({ name: RouteName.DEPOSITS })
}
