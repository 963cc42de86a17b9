import { computed, ref, shallowRef } from 'vue'
import { makeHttpGetRequest } from '@/api/http/HttpClient'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { reloadLocation } from '@/kernel/dom/pageNavigation'
import { isString } from '@/kernel/guards/guards'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { BackupFileType, getStorageFileUrl, loadBackupStorageUrls } from '@/native/backup-domains/backupStorage'
import { clearFirstLaunch } from '@/native/identity/firstLaunch'
import { isAppInstalled } from '@/payments/provider/paymentApps'
import { useRootStore } from '@/stores/root/useRootStore'
import { showResult } from '@/devtools/native/showResult'
import { getSchema, getUiSchema } from './apiUrlForm'

/** The file with the version of this build's newest package; empty without a backup storage. */
async function findVersionFile(): Promise<string> {
  const [storageUrl] = await loadBackupStorageUrls()
  return storageUrl ? getStorageFileUrl(storageUrl, BackupFileType.APKVERSION) : ''
}

export function useNativeActionsTab() {
  const root = useRootStore()
  const appId = ref('')
  const defaultUrl = ref('')
  const typedUrl = ref<string>()
  /** An emptied field means the default too. */
  const requestedUrl = computed(() => typedUrl.value || defaultUrl.value)
  const uiSchema = shallowRef(getUiSchema())

  /** The next start runs as a first launch. */
  async function emulateFirstLaunch(): Promise<void> {
    try {
      // The page must not go before the key store has deleted the mark.
      await clearFirstLaunch()
      reloadLocation()
    } catch (error) {
      showResult(false, 'Emulate first launch', String(error))
    }
  }

  async function checkIsAppInstalled(): Promise<void> {
    const title = 'Is App Installed'
    try {
      showResult(true, title, String(await isAppInstalled(appId.value)))
    } catch (error) {
      showResult(false, title, String(error))
    }
  }

  async function doHttpGetRequest(): Promise<void> {
    showResult(true, 'URL Data', await makeHttpGetRequest(requestedUrl.value))
  }

  function onApiFormSubmit({ formData, errors, customErrors }: FormOutput): void {
    if (errors || customErrors) return
    const read = (name: string) => (isString(formData[name]) ? formData[name] : '')
    const urls = { api1Url: read('api1Url'), api2Url: read('api2Url'), api3Url: read('api3Url') }
    // A developer can switch the form's own check off.
    if (!root.updateApiSettings(urls)) showResult(false, 'API URLs', 'Each must be a path that begins with one "/"')
    else uiSchema.value = getUiSchema()
  }

  void findVersionFile().then((url) => (defaultUrl.value = url))

  return {
    appId,
    typedUrl,
    defaultUrl,
    requestedUrl,
    schema: getSchema(),
    uiSchema,
    clearLocalStorage: () => useLocalStorageManager().clear(),
    emulateFirstLaunch,
    checkIsAppInstalled,
    doHttpGetRequest,
    onApiFormSubmit,
  }
}
