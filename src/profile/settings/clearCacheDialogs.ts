/*
 * Builds the two dialogs around clearing the cache: the question and the notice of success. The
 * question hands back its handle, so the caller decides what each answer does; the notice has no
 * buttons and returns nothing. Neither clears anything itself.
 */
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogHandle } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'

export function showClearCacheQuestion(): DialogHandle {
  const { $t } = useI18n()
  return useDialogs().showDialog({
    presetName: PresetName.CONFIRM,
    options: {
      title: $t('TOVU_CLEAR_CACHE'),
      confirmMessage: $t('TOVU_CLEAR_CACHE_MESSAGE'),
      buttons: [
        { label: $t('TOVU_CLEAR'), action: DialogAction.CONFIRM },
        { label: $t('TOVU_MOBILE_CANCEL'), action: DialogAction.SECONDARY_CLICK },
      ],
      dataTestId: 'clear-cache',
    },
  })
}

export function showCacheCleared(): void {
  useDialogs().showDialog({
    presetName: PresetName.ALERT_SUCCESS_NO_BUTTONS,
    options: { title: useI18n().$t('TOVU_CLEAR_CACHE_SUCCESS'), dataTestId: 'clear-cache-success' },
  })
}
