import type { DailyComboSlipResponse } from '@/sportline/data/wire/dailyComboResponse'
import { DialogComponent, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { getAsyncDialog } from '@/stores/snackbars/getAsyncDialog'
import { useDailyComboStore } from './useDailyComboStore'

const ModalComboItem = getAsyncDialog(() => import('./ModalComboItem.vue'))

export function useComboItemModal() {
  const { showDialog } = useDialogs()
  const store = useDailyComboStore()

  function showModal(combo: DailyComboSlipResponse): void {
    showDialog({
      // The body loads on demand. With one id, a window queued by a second tap meanwhile closes with the first.
      id: 'daily-combo-preview',
      presetName: PresetName.CUSTOM,
      options: {
        modalComponent: DialogComponent.CustomModal,
        customComponent: ModalComboItem,
        fullHeight: false,
        dataTestId: 'daily-combo-preview',
        props: { comboItemProps: { data: combo, isWinBoost: store.isWinBoost } },
      },
    })
  }

  return { showModal }
}
