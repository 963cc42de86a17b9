import { nextTick } from 'vue'
import { showCacheCleared, showClearCacheQuestion } from '@/profile/settings/clearCacheDialogs'
import { useCookies } from '@/stores/cookies/useCookies'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'

export function useClearCacheDialog() {
  const cookies = useCookies()
  const storage = useStorageManagerStore()

  async function clearCache() {
    await cookies.clear()
    storage.clearCache()
    await nextTick()
    showCacheCleared()
  }

  function askToClearCache() {
    showClearCacheQuestion().subscribe({ [DialogAction.CONFIRM]: clearCache })
  }

  return { askToClearCache }
}
