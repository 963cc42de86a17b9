import { nextTick } from 'vue'
import { useCookies } from '@/stores/cookies/useCookies'
import { DialogAction, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'

export function useClearCacheDialog() {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()
  const cookies = useCookies()
  const storage = useStorageManagerStore()

  async function clearCache() {
    await cookies.clear()
    storage.clearCache()
    await nextTick()
    showDialog({
      presetName: PresetName.ALERT_SUCCESS_NO_BUTTONS,
      options: { title: $t('TOVU_CLEAR_CACHE_SUCCESS'), dataTestId: 'clear-cache-success' },
    })
  }

  function askToClearCache() {
    showDialog({
      presetName: PresetName.CONFIRM,
      options: {
        title: $t('TOVU_CLEAR_CACHE'),
        confirmMessage: $t('TOVU_CLEAR_CACHE_MESSAGE'),
        buttons: [{ label: $t('TOVU_CLEAR') }, { label: $t('TOVU_MOBILE_CANCEL') }],
        dataTestId: 'clear-cache',
      },
    }).subscribe({ [DialogAction.CONFIRM]: clearCache })
  }

  return { askToClearCache }
}
