/*
 * Asks for confirmation, then clears the cookies and the stored cache and reports that it is done;
 * a refusal leaves both untouched.
 */
import { nextTick } from 'vue'
import { showCacheCleared, showClearCacheQuestion } from '@/profile/settings/clearCacheDialogs'
import { useCookies } from '@/stores/cookies/useCookies'
import { isConfirmed } from '@/stores/dialogs/askDialog'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'

export function useClearCacheDialog() {
  const cookies = useCookies()
  const storage = useStorageManagerStore()

  async function askToClearCache() {
    if (!(await isConfirmed(showClearCacheQuestion()))) return
    // If this rejects, neither the storage is cleared nor success shown.
    await cookies.clear()
    storage.clearCache()
    await nextTick()
    showCacheCleared()
  }

  return { askToClearCache }
}
