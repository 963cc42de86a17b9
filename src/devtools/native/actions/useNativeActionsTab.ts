import { computed, ref, shallowRef } from 'vue'
import { HttpClient } from '@/api/http/HttpClient'
import { showResult } from '@/devtools/shared/showResult'
import type { FormOutput } from '@/forms/schema/FormOutput'
import { reloadLocation } from '@/kernel/dom/pageNavigation'
import { isString } from '@/kernel/guards/guards'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { BackupFileType, getStorageFileUrl, loadBackupStorageUrls } from '@/native/backup-domains/backupStorage'
import { clearFirstLaunch } from '@/native/identity/firstLaunch'
import { isAppInstalled } from '@/payments/provider/paymentApps'
import { useRootStore } from '@/stores/root/useRootStore'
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
      showResult(false, { title: 'Emulate first launch', message: String(error) })
    }
  }

  async function checkIsAppInstalled(): Promise<void> {
    const title = 'Is App Installed'
    try {
      showResult(true, { title, message: String(await isAppInstalled(appId.value)) })
    } catch (error) {
      showResult(false, { title, message: String(error) })
    }
  }

  async function doHttpGetRequest(): Promise<void> {
    const title = 'URL Data'
    try {
      const { data } = await HttpClient.get(requestedUrl.value)
      showResult(true, { title, message: data })
    } catch (error) {
      showResult(false, { title, message: `Http request error: ${String(error)}` })
    }
  }

  function onApiFormSubmit({ formData, errors, customErrors }: FormOutput): void {
    if (errors || customErrors) return
    const read = (name: string) => (isString(formData[name]) ? formData[name] : '')
    const urls = { api1Url: read('api1Url'), api2Url: read('api2Url'), api3Url: read('api3Url') }
    // A developer can switch the form's own check off.
    if (root.updateApiSettings(urls)) uiSchema.value = getUiSchema()
    else showResult(false, { title: 'API URLs', message: 'Each must be a path that begins with one "/"' })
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
