import { storeToRefs } from 'pinia'
import { computed, markRaw, onErrorCaptured, ref } from 'vue'
import { BusEvent } from '@/kernel/bus/BusEvent'
import { useBusSafeSubscribe } from '@/kernel/bus/useBusSafeSubscribe'
import { ChunkLoadError } from '@/routing/lazy/ChunkLoadError'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import type { DialogRecord } from '@/stores/dialogs/dialogRecord'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { defaultModalSelector, desktopModalSelector } from '@/ui-kit/modals/modalOptions'
import { useTooltipStore } from '@/ui-kit/tooltip/useTooltipStore'
import type { ModalButtonClick } from './useBaseModalActions'

/** Whether a late component's placeholder holds the place of a whole window, not of something inside one. */
function standsForWindow(placeholder: unknown): boolean {
  return (
    placeholder instanceof Node && placeholder.isConnected && !placeholder.parentElement?.closest('[role="dialog"]')
  )
}

export function useTheModal() {
  const dialogs = useDialogsStore()
  const fullscreen = useAppFullscreenStore()
  const { tooltip } = storeToRefs(useTooltipStore())
  const { hasDesktopModal, isProfileLayout } = storeToRefs(useDesktopModalStore())

  const currentModal = computed((): DialogRecord | undefined => {
    const dialog = dialogs.currentDialog?.dialog
    return dialog && { ...dialog, customComponent: dialog.customComponent && markRaw(dialog.customComponent) }
  })

  function onButtonClick({ action, value }: ModalButtonClick) {
    if (currentModal.value) dialogs.callAction(currentModal.value.id, action, value)
  }

  useBusSafeSubscribe(BusEvent.MAKE_WAY, dialogs.closeNotice)

  /** A new value makes the view afresh, so that the next dialog tries to load it again. */
  const viewKey = ref(0)

  // A dialog whose window cannot be loaded would keep the page locked, and the queue waiting, with nothing to tap.
  onErrorCaptured((error, source) => {
    if (!(error instanceof ChunkLoadError) || !currentModal.value || !standsForWindow(source?.$el)) return true
    dialogs.closeDialog(currentModal.value.id)
    viewKey.value += 1
    return false
  })

  return {
    currentModal,
    viewKey,
    currentModalSelector: computed(
      () => fullscreen.coveringElement ?? (hasDesktopModal.value ? desktopModalSelector : defaultModalSelector),
    ),
    onCurrentModalClose: () => onButtonClick({ action: DialogAction.MODAL_CLOSE }),
    onButtonClick,
    hasTooltip: computed(() => !!tooltip.value),
    tooltipProps: computed(() => ({
      text: tooltip.value?.notificationText,
      isProfileModalTooltip: tooltip.value?.isProfileModalTooltip,
    })),
    hasDesktopModal,
    isProfileLayout,
  }
}
