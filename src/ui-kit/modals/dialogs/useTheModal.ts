import { storeToRefs } from 'pinia'
import { computed, markRaw } from 'vue'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import type { DialogRecord } from '@/stores/dialogs/dialogRecord'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { defaultModalSelector, desktopModalSelector } from '@/ui-kit/modals/modalOptions'
import { useTooltipStore } from '@/ui-kit/tooltip/useTooltipStore'
import type { ModalButtonClick } from './useBaseModalActions'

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

  return {
    currentModal,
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
